#pragma once
#include "platform/base/Object.h"

class AppData;
class AppLayers;
class AssetSet;
class Atlas;
class GamePlayConfig;
class LibraryBrisel;
class MusicManager;
class ScreenManager;
class SoundManager;

// Owns what lives as long as the game runs.
class Application : public Object {
 public:
  static Ref<Application> instance();

  Ref<SoundManager> snd;
  Ref<MusicManager> mus;
  Ref<AppData> data;
  Ref<GamePlayConfig> gameConfig;
  Ref<AppLayers> layers;
  Ref<ScreenManager> screenManager;
  Ref<AssetSet> commonAssets, assets;  // for good; of the current screen
  Ref<Atlas> commonAtlas, menuAtlas, backAtlas, charactersAtlas;
  Ref<LibraryBrisel> animLib, menuAnimLib, animMainMenu, animLevelMap, animLevelMap_01, animLevelMap_02;
};
