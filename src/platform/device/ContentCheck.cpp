/*
 * Checks the installed content in two stages and prints each fault. The content list is compared
 * first; only if that finds nothing are sounds measured and folders loaded as the game would load
 * them. Errors that the driver has collected count towards the result as well.
 */
#include "platform/device/ContentCheck.h"

#include <cstdio>
#include <filesystem>
#include <set>

#include "platform/data/ContentList.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Driver.h"
#include "platform/device/SilentSounds.h"

bool checkContent(Driver& driver) {
  const ContentList list = ContentList::read();
  std::vector<std::string> faults = list.faults();
  // What is there as it was made must also be of use to the game.
  if (faults.empty()) {
    // A set, so a folder with many files is loaded once. Folders inside others have entries of
    // their own, since queue doesn't descend.
    std::set<std::string> folders;
    for (const ContentList::File& file : list.files) {
      folders.insert(std::filesystem::path(file.path).parent_path().string());
      if (file.path.starts_with("assets/sounds/") && SilentSounds::length(file.path) <= 0)
        faults.push_back(file.path + " can't be played");
    }
    for (const std::string& folder : folders) {
      const auto set = make<AssetSet>();
      bool isLoaded = false;
      set->queue(folder);
      set->load([&isLoaded](double progress) { isLoaded = progress >= 1; });
      driver.finishLoading();
      if (!isLoaded) faults.push_back(folder + " does not load");
      // Releases this folder before the next one is loaded, and with it the callback that refers
      // to isLoaded.
      set->dispose();
    }
  }
  for (const std::string& fault : faults) std::puts(fault.c_str());
  const std::size_t errors = faults.size() + driver.errors().size();
  std::printf("%zu files of content, %zu errors\n", list.files.size(), errors);
  return errors == 0;
}
