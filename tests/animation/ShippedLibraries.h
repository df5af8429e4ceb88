/*
 * Loads the descriptions and atlases of the shipped libraries once and builds libraries from them
 * on demand. The constructor starts the program, then finishes one load before it queues the next,
 * and keeps the results as sources. `build` turns these into `libraries`, which is empty until
 * then; calling it again replaces the earlier results.
 */
#pragma once
#include <map>

#include "animation/LibraryLoaderSeparetly.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Driver.h"

// The six animation libraries of the game with their own pictures, for one scale factor.
class ShippedLibraries {
 public:
  // A scale factor of 2 gives a multiplier of 0.5, and 4 gives 1.
  ShippedLibraries(Driver& driver, int scaleFactor) : multiplier_(scaleFactor / 4.0) {
    program().start();
    const std::string folder = "assets/" + std::to_string(scaleFactor) + "x/";
    const std::array<std::string, 3> all[] = {
        {"common", "assets/library.json", "common"},
        {"menu", "assets/menu_ui/menu_ui_lib.json", "menu_ui"},
        {"main", "assets/main_menu/library.json", "main_menu"},
        {"map_01", "assets/levelMapLibs/map_01/map_01.json", "levelMap"},
        {"map_02", "assets/levelMapLibs/map_02/map_02.json", "levelMap_01"},
        {"map_03", "assets/levelMapLibs/map_03/map_03.json", "levelMap_02"}};
    for (const auto& [name, description, atlas] : all) {
      // Each library gets a set of its own: descriptions are looked up by bare file name, and
      // "common" and "main" both have a library.json.
      const auto set = make<AssetSet>();
      set->queue(description);
      set->queue(folder + atlas);
      set->load([](double) {});
      driver.finishLoading();
      // "assets/menu_ui/menu_ui_lib.json" becomes "menu_ui_lib".
      const std::size_t start = description.rfind('/') + 1;
      sources_[name] = {*set->json(description.substr(start, description.rfind('.') - start)),
                        set->atlas(atlas)};
    }
  }

  void build() {
    for (const auto& [name, source] : sources_)
      LibraryLoaderSeparetly::loadLibrary(
          source.description, source.atlas, multiplier_,
          [&built = libraries[name]](Object*, const Ref<LibraryBrisel>& library) { built = library; });
  }

  std::map<std::string, Ref<LibraryBrisel>> libraries;
  Value description(const std::string& name) const { return sources_.at(name).description; }

 private:
  struct Source {
    Value description;
    Ref<Atlas> atlas;
  };
  std::map<std::string, Source> sources_;
  double multiplier_;
};
