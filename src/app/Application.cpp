/*
 * Builds, runs and tears down everything that lives for one run of the game. initialize() creates
 * the managers in dependency order and starts the common load; when that reports back, language
 * and tips are set up and the first screen is chosen. From then on each screen change passes
 * through the screen manager to the resource manager, whose loaded event leads back to the screen
 * manager. update() drives one frame, and the activate and deactivate handlers pause and resume
 * sound, saving and ads. destroyApp() undoes initialize(), so that the same object can be
 * initialised again.
 */
#include "app/Application.h"

#include "app/AppLayers.h"
#include "app/CloudEvents.h"
#include "app/Game.h"
#include "app/Main.h"
#include "app/loading/CommonLoad.h"
#include "app/loading/ResourceManager.h"
#include "app/screens/AppLooper.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/Gate.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/NoInternetBlocker.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "basics/Build.h"
#include "board/ObjectsCreator.h"
#include "cloud/VornCloud.h"
#include "cloud/backend/Parse.h"
#include "cloud/social/FacebookConManager.h"
#include "editor/backend/DataBaseManager.h"
#include "editor/cheats/Cheats.h"
#include "framework/ThinkProcessor.h"
#include "framework/sound/MusicManager.h"
#include "framework/sound/SoundManager.h"
#include "hud/tutorial/TipFactory.h"
#include "map/MainMenu.h"
#include "platform/data/Calendar.h"
#include "platform/data/Log.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Program.h"
#include "platform/display/Font.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"

namespace {

// 300000 ms; onActivate() compares with >=, so an absence of exactly five minutes already counts
// as long.
constexpr double LONG_ABSENCE = 5 * 60 * 1000;  // ms

// A function-local static is constructed on first use, so callers do not depend on the order in
// which global objects are set up. The reference lets instance() fill it and the exit handler
// clear it.
Ref<Application>& holder() {
  static Ref<Application> application;
  return application;
}

}  // namespace

Ref<Application> Application::instance() {
  if (!holder()) {
    holder() = make<Application>();
    // Registered once for each object created. appRoot is set only between initialize() and
    // destroyApp(), so a run that has already ended is not torn down a second time.
    program().atEnd([] {
      if (holder()->appRoot) holder()->destroyApp();
      holder() = nullptr;
    });
  }
  return holder();
}

Application::~Application() = default;

void Application::initialize(const Ref<Game>& root) {
  // The same operation of the same object counts once, also after a restart.
  program().onDeactivated.connect(bind(this, &Application::onDeActivate));
  program().onActivated.connect(bind(this, &Application::onActivate));
  program().onKeyDown.connect(bind(this, &Application::menuHandler));
  appRoot = root;
  warningNoSave = false;
  // Called for its side effect: it sets isBottomAds, which decides below whether the banner is
  // shown.
  isBottomAdsShow();

  snd = make<SoundManager>();
  mus = make<MusicManager>();
  data = make<AppData>();
  // Both listeners are attached before data->initialize(), so events raised during it are already
  // heard. The handlers must therefore cope with a missing cloud client or screen manager.
  data->saveFailedEvent.addListener(bind(this, &Application::onSaveFailed));
  data->accountLockedEvent.addListener(bind(this, &Application::onAccountLocked));
  _isFirstLaunch = !data->sharedObject->has("wasPlay");
  data->initialize();
  snd->setMuted(data->sndMuted());
  mus->setMuted(data->musMuted());
  _schedulesProc = ThinkProcessor::getInstance();
  gameBlocker = make<GameBlocker>();
  noInternet = make<NoInternetBlocker>();
  facebookMan = make<FacebookConManager>();

  cloudEvents = make<CloudEvents>();
  cloudEvents->initCloud();
  // Must follow isBottomAdsShow(): a purchase known to the cloud client overrides the value
  // computed there, and the banner further down stays off.
  if (VornCloud::instance()->wasAnyPurchase()) disableAds();
  getParseDateForSmDaBo();

  dispCreator = make<ObjectsCreator>();
  dataBaseManager = make<DataBaseManager>();
  looper = std::make_shared<AppLooper>();
  layers = std::make_shared<AppLayers>(*root);
  looper->init();
  gameConfig = make<GamePlayConfig>();
  // The chain that starts here ends in changeScreen(), which dereferences screenManager. The load
  // may report back only after the screen manager below has been created.
  startCommonLoad();
  resourceManager = make<ResourceManager>();
  screenManager = make<ScreenManager>();
  // Stays null in other builds; update() and onCommonLoaded() test the pointer, not the build
  // flag.
  if (Build::isDeveloper) _cheats = make<Cheats>();
  screenManager->onChangeEvent.addListener(bind(this, &Application::onChangeScreen));
  resourceManager->loadedEvent.addListener(bind(screenManager, &ScreenManager::onResourceLoaded));
  gameConfig->init(data, &KVMobileUtils::getLevelsXML);
  if (isBottomAds) KVMobileUtils::showNativeBannerAd(KVMobileUtils::BANNERAD_BOTTOM_RECT);
  // Comes last because it does nothing until screenManager exists.
  cloudEvents->resumeWaitingBoosters();
}

void Application::onSaveFailed(Object*, const std::string& message) {
  logLine(message);
  if (VornCloud::exists())
    VornCloud::instance()->saveErrorDATA({.version = Build::version, .message = message});
}

// The screen has to be laid out again because enableAds() may change isBottomAds, and with it the
// height that bannerHeight() reserves.
void Application::onAccountLocked() {
  enableAds();
  if (const auto screen = screenManager ? screenManager->currentScreen : nullptr) screen->alignToBanner();
}

void Application::startCommonLoad() {
  commonLoad = make<CommonLoad>();
  commonLoad->loadedEvent.addListener(bind(this, &Application::onCommonLoaded));
}

void Application::onCommonLoaded() {
  if (_cheats) {
    buildDate = program().programModified();
    _cheats->onCommonLoaded();
  }
  // languageUpdated is saved together with the language, so later starts keep the stored choice
  // instead of asking the device again.
  if (_isFirstLaunch || !data->languageUpdated) {
    data->currLanguage = Language::getDeviceLanguage();
    data->languageUpdated = true;
    data->write();
  }
  Language::initLanguage(data->currLanguage, commonAssets->xml("localization").value());
  TipFactory::initTips(commonAssets->xml("tipsXML").value());
  doOnStartGame();
}

void Application::doOnStartGame() {
  // A first launch alone is not enough: with maxDoneLevel() at 5, for instance, the player gets
  // the main menu.
  const bool isNewPlayer = _isFirstLaunch && data->maxDoneLevel() <= 1;
  // chooseFirstLevel() changes the saved state, so the short circuit matters: it runs for new
  // players only. If it finds no level, the main menu opens instead.
  changeScreen(isNewPlayer && chooseFirstLevel() ? Ref<Screen>(make<LevelScreen>()) : make<MainMenu>());
}

bool Application::chooseFirstLevel() {
  data->levelNum = 1;
  data->arePlayableLevel = true;
  return EditingLevelDataManager(*data).createEditingLvlDataByLvlNum(1);
}

// Screen first, then cheats, then scheduled work. Both checks fail outside the span from
// initialize() to destroyApp(), so frames must be disconnected before the teardown.
void Application::update() {
  if (!looper) throw Error("Test Error; looper == null");
  looper->onEnterFrame();
  if (_cheats) _cheats->step();
  if (!_schedulesProc) throw Error("Test Error; _schedulesProc == null");
  _schedulesProc->update();
}

void Application::changeScreen(const Ref<Screen>& screen, bool withGate) {
  screenManager->changeScreen(screen, withGate);
}

void Application::onChangeScreen(Object*, const Ref<Screen>& screen) {
  // True only for the first screen after a start: the loading view goes away, and later changes
  // skip this block.
  if (commonLoad) {
    commonLoad->remove();
    commonLoad = nullptr;
  }
  resourceManager->loadResource(screen);
}

// Ends the run in a deliberate order: incoming events and requests first, then the managers, and
// last the saved state that they may still use.
void Application::destroyApp() {
  // A start that failed half-way has only some of these.
  const auto end = [](auto& part) {
    if (part) part->destroy();
    part = nullptr;
  };
  const auto release = [](auto& part) {
    if (part) part->dispose();
    part = nullptr;
  };
  program().onDeactivated.disconnect(bind(this, &Application::onDeActivate));
  program().onActivated.disconnect(bind(this, &Application::onActivate));
  // Answers that are still on their way belong to the run that ends here.
  if (configRequest_) configRequest_->cancel();
  configRequest_ = nullptr;
  end(commonLoad);

  // Marks the run as over for the exit handler in instance() and for others that test appRoot.
  appRoot = nullptr;
  release(snd);
  release(mus);
  ThinkProcessor::destroy();
  _schedulesProc = nullptr;
  end(gameBlocker);
  end(noInternet);
  end(facebookMan);
  end(dispCreator);
  end(dataBaseManager);
  end(resourceManager);
  end(_cheats);
  end(gate);
  end(screenManager);
  gameConfig = nullptr;
  // Has to happen while data is still set, since destroy() there pays out the rewards that no
  // screen has shown yet.
  end(cloudEvents);
  release(layers);
  data = nullptr;
  looper = nullptr;
  releaseArt();
}

// The next run loads its own: two sets at once would fill the memory of a phone.
void Application::releaseArt() {
  commonAssets = nullptr;
  commonAtlas = menuAtlas = backAtlas = charactersAtlas = nullptr;
  bgTexture = nullptr;
  animLib = menuAnimLib = nullptr;
  Font::forgetAll();
}

void Application::disableAds() {
  VornCloud::instance()->setWasAnyPurchase(true);
  // isBottomAdsShow() reads this flag, so recomputing isBottomAds later does not bring the banner
  // back.
  Main::CONFIG.set("paid", true);
  isBottomAds = false;
  KVMobileUtils::setPayingUser();
  KVMobileUtils::disableBannerAds();
  KVMobileUtils::disableFSAds();
}

void Application::enableAds() {
  Main::CONFIG.set("paid", false);
  KVMobileUtils::enableAds();
  // Recomputed only after the paid flag is cleared; the other way round the old flag would still
  // keep the banner away.
  if (isBottomAdsShow()) KVMobileUtils::showNativeBannerAd(KVMobileUtils::BANNERAD_BOTTOM_RECT);
}

bool Application::isBottomAdsShow() {
  isBottomAds = KVMobileUtils::hasAds() && !Main::CONFIG["paid"].toFlag();
  return isBottomAds;
}

// The back key toggles the exit question: it opens when absent and closes when shown. While it is
// already closing, a further press does nothing, and neither does one before the screen is ready.
void Application::menuHandler(KeyPress& key) {
  if (key.key != Key::back) return;
  const auto screen = screenManager ? screenManager->currentScreen : nullptr;
  if (!screen || !screen->isScreenReady()) return;
  if (const auto question = screen->getDialog<ExitGameConfirmDialog>()) {
    if (!question->isStartDestroy) question->destroyDialog();
  } else {
    screen->addDialog(make<ExitGameConfirmDialog>());
  }
}

void Application::onDeActivate() {
  // A second call would find the sound already muted and record that as the player's wish, leaving
  // the game silent after the return.
  if (!isActive_) return;
  isActive_ = false;
  _shouldBeMusic = !mus->muted();
  _shouldBeSound = !snd->muted();
  mus->setMuted(true);
  snd->setMuted(true);
  data->onDeactivate();
  // A last try to store what could not be saved before, made before the program stops.
  if (VornCloud::exists() && VornCloud::instance()->hasSaveFailed()) VornCloud::instance()->saveLockalData();
  deactivateTimeStamp = now();
  program().stop();
}

void Application::onActivate() {
  if (isActive_) return;
  isActive_ = true;
  // Only what was audible before the absence is switched on again; a player's own mute survives.
  if (_shouldBeMusic) mus->setMuted(false);
  if (_shouldBeSound) snd->setMuted(false);
  program().start();
  if (isBottomAds) KVMobileUtils::showNativeBannerAd(KVMobileUtils::BANNERAD_BOTTOM_RECT);
  // After 299999 ms nothing more happens; from 300000 ms on an ad, a fresh remote configuration
  // and a sync follow. An absence caused by a Facebook action is exempt, however long it lasts.
  if (deactivateTimeStamp && now() - *deactivateTimeStamp >= LONG_ABSENCE && !facebookMan->isFacebookAction) {
    KVMobileUtils::showFullscreenAd(KVMobileUtils::ADLOCATION_ACTIVATE);
    // The handle is kept so that destroyApp() can cancel the request. A failure is ignored, and
    // the configuration in force stays.
    configRequest_ = Parse::Config(bind(this, &Application::onRemoteConfig), [](const HttpFailure*) {});
    VornCloud::instance()->startSync(true);
  }
  program().whenActive(bind(this, &Application::sendActivated));
}

void Application::sendActivated() { onActivatedEvent.dispatch(); }

void Application::onRemoteConfig(const Value& answer) { Main::applyRemoteConfig(answer); }
