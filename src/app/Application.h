#pragma once
#include <memory>
#include <optional>
#include <string>

#include "basics/EventSender.h"
#include "platform/data/Value.h"
#include "platform/display/Atlas.h"

class AppData;
class AppLayers;
class AppLooper;
class AssetSet;
class Cheats;
class CloudEvents;
class CommonLoad;
class CurrencyAddMenu;
class DataBaseManager;
class FacebookConManager;
class Game;
class GameBlocker;
class GamePlayConfig;
class Gate;
class HttpHandle;
class LibraryBrisel;
class MusicManager;
class NoInternetBlocker;
class ObjectsCreator;
class ResourceManager;
class Screen;
class ScreenManager;
class SoundManager;
class ThinkProcessor;
class TipManager;
struct KeyPress;
struct TipData;

// The one object that owns the managers, the saved state, the layers and the shared art. A restart
// tears it down and initialises it again.
class Application : public Object {
 public:
  static constexpr double MAX_ALPHA = 0.999;  // of the root
  static Ref<Application> instance();
  ~Application() override;

  void initialize(const Ref<Game>& root);
  void destroyApp();
  void update();  // once a frame
  void changeScreen(const Ref<Screen>& screen, bool withGate = true);
  void disableAds();
  void enableAds();
  bool isBottomAdsShow();  // sets isBottomAds anew: the device has ads, and the account does not pay
  std::string getErrorDescription() const;

  // --- tutorial tips: which one comes next, and the one on display
  void resetTips();
  void checkOnTip(int levelNum = -1);
  Ref<TipData> getTipDataByLevel(int levelNum) const;
  void destroyCurrentTip();  // and looks for the next
  void simplyDeleteTip();
  void checkOnDeleteTip();
  Ref<TipManager> tipManager;
  int _tipNum = 1;
  bool skipTips = false;

  // --- daily bonus and the warning that nothing could be saved
  void getParseDateForSmDaBo();
  bool checkOnSmartDailyBonus();  // a due one counts as taken
  bool showCantSaveDialog();
  std::optional<double> parseDateSmDaBo;  // ms since 1970

  // --- every buy button ends here: the pack is granted, at once or when the player is back
  void itemPurchased(const std::string& product);
  void itemPurchasedMethod(const std::string& product);
  std::string defineIAPLocation() const;  // for the log

  // --- what it owns
  Ref<Game> appRoot;
  Ref<SoundManager> snd;
  Ref<MusicManager> mus;
  Ref<AppData> data;
  Ref<GamePlayConfig> gameConfig;
  std::shared_ptr<AppLayers> layers;
  std::shared_ptr<AppLooper> looper;
  Ref<ScreenManager> screenManager;
  Ref<Gate> gate;
  Ref<ResourceManager> resourceManager;
  Ref<CommonLoad> commonLoad;
  Ref<GameBlocker> gameBlocker;
  Ref<NoInternetBlocker> noInternet;
  Ref<FacebookConManager> facebookMan;
  Ref<CloudEvents> cloudEvents;
  Ref<ObjectsCreator> dispCreator;
  Ref<DataBaseManager> dataBaseManager;

  // --- art, filled by the loaders
  Ref<AssetSet> commonAssets, assets;
  Ref<Atlas> commonAtlas, menuAtlas, backAtlas, charactersAtlas;
  Ref<Texture> bgTexture;
  Ref<LibraryBrisel> animLib, menuAnimLib, animMainMenu, animLevelMap, animLevelMap_01, animLevelMap_02;

  bool isBottomAds = true;  // layouts keep the banner's height free

  // --- the diamond counter of the current screen, and the flight of coins to it
  Ref<CurrencyAddMenu> currencyCount;
  std::optional<Point> pointStartCoins;  // as localToStage gives it

  bool isIAPPromoActive = false;  // an offer opened of its own accord

  // --- developer builds
  int startLevelNumFromLevels = 1;  // first level of the page that the browser shows
  double buildDate = 0;             // ms since 1970; 0: unknown

  EventSender onActivatedEvent{this};

 private:
  void releaseArt();
  void startCommonLoad();
  void onCommonLoaded();
  void doOnStartGame();
  bool chooseFirstLevel();  // false: there is none
  void onChangeScreen(Object* manager, const Ref<Screen>& screen);
  void menuHandler(KeyPress& key);
  void onDeActivate();
  void onActivate();
  void sendActivated();
  void onRemoteConfig(const Value& answer);
  void createTip(const Ref<TipData>& tip);
  void onSaveFailed(Object* data, const std::string& message);
  void onAccountLocked();

  Ref<ThinkProcessor> _schedulesProc;
  Ref<Cheats> _cheats;  // developer builds
  Ref<HttpHandle> configRequest_;
  bool _isFirstLaunch = false;
  bool warningNoSave = false;
  bool isActive_ = true;
  bool _shouldBeMusic = true, _shouldBeSound = true;  // to switch on again after an absence
  std::optional<double> deactivateTimeStamp;          // ms since 1970
};
