#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/data/Value.h"
#include "platform/data/Xml.h"

// One file of an asset set. A picture is only named here: it is decoded beside the others.
struct AssetFile {
  std::string path, name;  // the name without folder and ending
  std::string picture;     // path of the picture, of an atlas too
  std::optional<Value> value;
  std::optional<XmlDocument> document;
  bool isLost = false;  // missing or broken
  bool isAtlas() const { return document && !picture.empty(); }
};

// Reads everything but the pixels; folders stand for the files directly in them. A missing or broken
// file is reported. For a worker.
std::vector<AssetFile> readAssetFiles(const std::vector<std::string>& paths);
