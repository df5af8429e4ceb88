/*
 * Swaps the assets that belong to a single screen. loadResource() compares the new screen's folder
 * with the remembered one and either signals at once or releases the old set and loads another.
 * When that is complete, onProgress() moves it to the application, builds the libraries the screen
 * needs and signals loadedEvent.
 */
#include "app/loading/ResourceManager.h"

#include "app/Application.h"
#include "app/loading/Art.h"
#include "app/loading/ResourceMapper.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenNames.h"
#include "basics/Build.h"
#include "framework/text/TextUtil.h"
#include "platform/device/AssetSet.h"
#include "platform/display/Font.h"

void ResourceManager::loadResource(const Ref<Screen>& screen) {
  const std::string folder(ResourceMapper::getPathByClassRef(screen->name));
  if (remembers_ && folder == rememberedFolder_) {
    // A folder is kept for one change only. Going from one editor screen to the other loads
    // nothing, but clears this flag, so a further change within the same folder loads it again.
    remembers_ = false;
    loadedEvent.dispatch();
    return;
  }
  remembers_ = true;
  rememberedFolder_ = folder;
  releaseAssets();

  loadingFor_ = screen->name;
  loading_ = make<AssetSet>();
  // A screen without a folder still gets a set and a load, since loadedEvent goes out from
  // onProgress().
  if (!folder.empty()) loading_->queue(Art::scaledPath(folder));
  if (loadingFor_ == ScreenNames::LEVEL_PACK) {
    loading_->queue("assets/levelMapLibs/map_01/map_01.json");
    loading_->queue(Art::scaledPath("/levelMap_01"));
    loading_->queue("assets/levelMapLibs/map_02/map_02.json");
    loading_->queue(Art::scaledPath("/levelMap_02"));
    loading_->queue("assets/levelMapLibs/map_03/map_03.json");
  }
  if (loadingFor_ == ScreenNames::MAIN_MENU) loading_->queue("assets/main_menu/library.json");
  // onProgress() empties loading_, so this local reference keeps the set alive for as long as
  // load() runs.
  const auto set = loading_;
  set->load(bind(this, &ResourceManager::onProgress));
}

// Whatever still shows their pictures would keep them in memory.
void ResourceManager::releaseAssets() {
  const auto game = app();
  // The field is cleared before the set is disposed, so nobody finds a disposed set there.
  if (const auto released = std::exchange(game->assets, nullptr)) released->dispose();
  if (Build::isDeveloper) return;  // a test screen draws with the map's art
  game->animMainMenu = game->animLevelMap = game->animLevelMap_01 = game->animLevelMap_02 = nullptr;
  for (const char* font :
       {TextUtil::VIVAVIZER_DIGITS, TextUtil::VIVAVIZER_DIGITS_SEC, TextUtil::VIVAVIZER_DIGITS_THIRD})
    Font::forget(font);
}

void ResourceManager::onProgress(double ratio) {
  if (ratio < 1) return;
  // Moved before the libraries are built, because buildLibraries() reads the set from the
  // application.
  app()->assets = std::exchange(loading_, nullptr);
  if (Art::takeOrEnd(*app()->assets, [this] { buildLibraries(); })) loadedEvent.dispatch();
}

void ResourceManager::buildLibraries() {
  const auto game = app();
  const auto set = game->assets;
  if (loadingFor_ == ScreenNames::LEVEL_PACK) {
    // The numbers are shifted: map_01 uses the atlas "levelMap", map_02 uses "levelMap_01" and
    // map_03 uses "levelMap_02". `built` is a reference, so assigning to it in the loop sets the
    // application's own field.
    const struct {
      const char *library, *atlas, *font;
      Ref<LibraryBrisel>& built;
    } maps[] = {
        {"map_01", "levelMap", TextUtil::VIVAVIZER_DIGITS, game->animLevelMap},
        {"map_02", "levelMap_01", TextUtil::VIVAVIZER_DIGITS_SEC, game->animLevelMap_01},
        {"map_03", "levelMap_02", TextUtil::VIVAVIZER_DIGITS_THIRD, game->animLevelMap_02},
    };
    for (const auto& map : maps) {
      const auto atlas = set->atlas(map.atlas);
      // Each of the three atlases has a texture of this name, and each is registered as a font of
      // its own.
      Art::registerFont(map.font, *atlas, "VIVavizer_digits", "VIVAVIZER_DIGITS_XML");
      map.built = Art::buildLibrary(*set, map.library, atlas);
    }
  }
  if (loadingFor_ == ScreenNames::MAIN_MENU)
    game->animMainMenu = Art::buildLibrary(*set, "library", set->atlas("main_menu"));
}

void ResourceManager::destroy() {
  // Set only while a load is under way; a finished set belongs to the application and goes with
  // releaseAssets().
  if (loading_) loading_->dispose();
  loading_ = nullptr;
  releaseAssets();
  loadedEvent.destroy();
  Controller::destroy();
}
