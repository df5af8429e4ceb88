/*
 * Turns a list of paths into AssetFile records. Folders are first expanded to the files in them,
 * then each file is treated by its ending: JSON and XML are parsed, pictures are only named. A
 * file that fails becomes a lost record and doesn't stop the others. At the end the pictures that
 * belong to an atlas of the same list are dropped, so that they don't also turn up as single
 * textures.
 */
#include "platform/device/AssetFiles.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "platform/base/Errors.h"
#include "platform/data/ContentList.h"
#include "platform/data/Json.h"
#include "platform/data/Log.h"
#include "platform/data/Storage.h"
#include "platform/device/Program.h"

namespace fs = std::filesystem;

namespace {

std::vector<std::string> expand(const std::vector<std::string>& paths) {
  std::vector<std::string> files;
  const fs::path top = installed::folder();
  for (const std::string& path : paths) {
    std::error_code error;
    // A path that doesn't exist is no folder either, so it passes through as a file and is found
    // to be lost later.
    if (!fs::is_directory(top / path, error)) {
      files.push_back(path);
      continue;
    }
    // The set gives a fixed order, which directory_iterator doesn't promise, and holds a file once
    // that is both on the disk and in the content list.
    std::set<std::string> inside;
    for (const auto& entry : fs::directory_iterator(top / path, error))
      if (entry.is_regular_file(error)) inside.insert((fs::path(path) / entry.path().filename()).string());
    // A lost atlas must be missed; its picture is asked for by its description.
    for (const ContentList::File& made : ContentList::read().files)
      if (made.path.ends_with(".xml") && fs::path(made.path).parent_path() / "" == fs::path(path) / "")
        inside.insert(made.path);
    files.insert(files.end(), inside.begin(), inside.end());
  }
  return files;
}

// Throws when a JSON or XML file can't be read or parsed; readAssetFiles turns that into a lost
// record.
AssetFile read(const std::string& path) {
  const fs::path file(path);
  AssetFile asset{.path = path, .name = file.stem().string()};
  const std::string ending = file.extension().string();
  if (ending == ".png" || ending == ".jpg") {
    asset.picture = path;
    return asset;
  }
  if (ending != ".json" && ending != ".xml") return asset;
  const auto bytes = installed::read(path);
  if (!bytes) throw Error(path + " can't be read");
  const std::string_view text = asText(*bytes);
  if (ending == ".json") {
    asset.value = parseJson(text);
    return asset;
  }
  asset.document = XmlDocument::parse(text);
  const XmlElement root = asset.document->root();
  if (root.name() == "atlas")
    asset.picture = (file.parent_path() / root.attribute("picture").value_or("")).string();
  return asset;
}

}  // namespace

std::vector<AssetFile> readAssetFiles(const std::vector<std::string>& paths) {
  std::vector<AssetFile> files;
  std::set<std::string> ofAtlases;
  for (const std::string& path : expand(paths)) {
    if (!installed::exists(path)) {
      logLine("No file " + path);
      files.push_back({.path = path, .isLost = true});
      continue;
    }
    try {
      files.push_back(read(path));
      if (files.back().isAtlas()) ofAtlases.insert(files.back().picture);
    } catch (const std::exception& error) {
      files.push_back({.path = path, .isLost = true});
      // The error is raised in a turn, not on the worker. Its text is copied because the exception
      // is gone by then.
      program().queueTurn([fault = path + ": " + error.what()] { guarded([&] { throw Error(fault); }); });
    }
  }
  // Only now are all atlases known: in a folder "a.png" sorts before "a.xml" and is read first.
  // Lost files name no picture and stay.
  std::erase_if(files,
                [&](const AssetFile& file) { return !file.isAtlas() && ofAtlases.contains(file.picture); });
  return files;
}
