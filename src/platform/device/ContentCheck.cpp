#include "platform/device/ContentCheck.h"

#include <cstdio>
#include <filesystem>
#include <set>

#include "platform/data/Storage.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Driver.h"
#include "platform/device/SilentSounds.h"

namespace fs = std::filesystem;

bool checkContent(Driver& driver) {
  const fs::path top = installed::folder();
  if (!fs::is_directory(top / "assets")) {
    std::printf("No content is installed\n");
    return false;
  }
  std::set<std::string> folders;
  int silent = 0;
  for (const auto& entry : fs::recursive_directory_iterator(top / "assets")) {
    if (!entry.is_regular_file()) continue;
    const std::string path = fs::relative(entry.path(), top).string();
    folders.insert(fs::path(path).parent_path().string());
    if (!path.starts_with("assets/sounds/") || SilentSounds::length(path) > 0) continue;
    std::printf("%s can't be played\n", path.c_str());
    ++silent;
  }
  int unfinished = 0;
  for (const std::string& folder : folders) {
    const auto set = make<AssetSet>();
    bool isLoaded = false;
    set->queue(folder);
    set->load([&isLoaded](double progress) { isLoaded = progress >= 1; });
    driver.finishLoading();
    if (!isLoaded) std::printf("%s does not load\n", folder.c_str());
    unfinished += !isLoaded;
    set->dispose();
  }
  std::printf("%zu folders of content, %zu errors\n", folders.size(),
              driver.errors().size() + silent + unfinished);
  return driver.errors().empty() && silent + unfinished == 0;
}
