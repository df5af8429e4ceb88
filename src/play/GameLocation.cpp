/*
 * Holds the one played level and runs it from creation to teardown. create() makes the engine, the
 * clock, the pools and the managers, then loads the board, whose onDoneSet event starts the
 * opening; the end of the opening leads to onLevelShowEnded(), which sets the game going.
 * destroy() takes it all apart in an order that lets ending parts still reach the level through
 * instance(). Score calls are passed on to the score manager.
 */
#include "play/GameLocation.h"

#include "actions/effects/EffectBasicBombExplosion.h"
#include "app/Application.h"
#include "basics/SimpleCache.h"
#include "board/BackTile.h"
#include "framework/ImageUtil.h"
#include "hud/BottomPanel.h"
#include "hud/GameMenu.h"
#include "hud/goals/CharacterPanel.h"
#include "hud/score/ScoreManager.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tools/ForeBomb.h"
#include "hud/tools/SecBomb.h"
#include "hud/tools/ThirdBomb.h"
#include "hud/tutorial/TipManager.h"
#include "platform/device/Program.h"
#include "platform/display/RenderTexture.h"
#include "play/BoardLayout.h"
#include "play/Engine.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/LevelShower.h"
#include "play/TileChanger.h"
#include "play/gravity/TileManagerSec.h"
#include "play/idle/ColorChangePlatformManager.h"
#include "play/idle/MovingPlatformManager.h"
#include "play/idle/ZephyrTilesManager.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/EditorContiniusTilesManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

namespace {

constexpr int POOLED_BACK_TILES = 81, POOLED_EXPLOSIONS = 10;
constexpr double INPUT_DELAY = 1;  // seconds from the end of the opening to the first move
constexpr double SHADOW_ALPHA = 0.3;
constexpr double SHADOW_INSET = 6;    // stage units
constexpr double SHADOW_MARGIN = 12;  // design units

Ref<GameLocation>& holder() {
  static Ref<GameLocation> level;
  return level;
}

template <class T>
void fill(Ref<SimpleCache<T>>& pool, int count) {
  // Replaces the whole pool, so nothing kept in a former one is carried over.
  pool = std::make_shared<SimpleCache<T>>(count);
}

// It stays in its field while it ends: what it releases may still ask for it.
template <class T>
void release(Ref<T>& part) {
  // The local reference keeps the part alive through its own destroy(), even if the field is
  // cleared meanwhile. An empty field is skipped.
  if (const auto ending = part) ending->destroy();
  part = nullptr;
}

}  // namespace

Ref<GameLocation> GameLocation::instance() { return holder(); }

// The holder is set only after the constructor has finished, so instance() does not give the new
// level while it is being constructed.
Ref<GameLocation> GameLocation::createInstance() { return holder() = make<GameLocation>(); }

void GameLocation::destroyInstance() { release(holder()); }

GameLocation::GameLocation() = default;
GameLocation::~GameLocation() = default;

void GameLocation::create(bool needCreateLevel) {
  const EditingLevelData& data = appData()->editingLevelData;
  _movesCount = data.moves;

  engine = make<Engine>();
  // Takes the engine by reference, so the engine has to be made first.
  createSounds(*engine);
  gameJuggler = make<Clock>();
  mainClock().add(gameJuggler);

  // Before the pools: explosions take their scale when they are made.
  BoardLayout::setCellSize(
      *config(),
      BoardLayout::cellSize(columnsOf(data.tilesArr), int(data.tilesArr.size()), app()->isBottomAdsShow()));
  fill(_bkTilesCache, POOLED_BACK_TILES);
  fill(_bombExplosion, POOLED_EXPLOSIONS);
  fill(_crossBombExplosion, POOLED_EXPLOSIONS);
  fill(_vertiBombExplosion, POOLED_EXPLOSIONS);
  fill(_horizBombExplosion, POOLED_EXPLOSIONS);

  _movePlatMan = make<MovingPlatformManager>();
  _colorChangeMan = make<ColorChangePlatformManager>();
  _zephyrMan = make<ZephyrTilesManager>();
  _continTilesMan = std::make_shared<EditorContiniusTilesManager>();
  _scoreManager = make<ScoreManager>();
  if (!needCreateLevel) return;

  levelShower = make<LevelShower>();
  _level = make<LevelBase>();
  // Subscribed before loadL(), so that the event is not missed if loading itself sends it.
  _level->onDoneSet.addListener(bind(levelShower, &LevelShower::startShow));
  _level->loadL();
  appData()->hintsAreChanged.addListener(bind(this, &GameLocation::onHintsAreChanged));
  levelShower->showingEndedEvent.addListener(bind(this, &GameLocation::onLevelShowEnded));
  // From here the engine steps the opening, and also destroys it when the level ends.
  engine->addElement(levelShower);
}

void GameLocation::onLevelShowEnded() {
  // The listener removes itself, so play is set going once for this subscription.
  levelShower->showingEndedEvent.removeListener(bind(this, &GameLocation::onLevelShowEnded));
  tileChanger->addListenerOnEndMove();
  tileManager->dropDownTiles();
  bottomPanel->boostersEnabled(true);
  startHintTimer();
  characterPanel->setCharsImmediately();
  // Runs on the main clock, not on gameJuggler, which is off the main clock while the level is
  // paused. destroy() cancels the call through removeAllDelayedCalls().
  addDelayedCall(mainClock(), INPUT_DELAY, bind(gameMenu, &GameMenu::setAllAnimDone));
}

void GameLocation::destroy() {
  // A second call would otherwise take apart what has already ended.
  if (isDisposed()) return;
  if (const auto data = appData())
    EventSender::remLis(data->hintsAreChanged, bind(this, &GameLocation::onHintsAreChanged));
  release(buttonFirstBooster);
  release(buttonSecondBooster);
  release(buttonThirdBooster);
  release(buttonForeBooster);
  // Stops the running tweens before the objects they move are destroyed; the clock itself stays in
  // its field for parts that still ask for it.
  if (gameJuggler) gameJuggler->purge();
  removeAllDelayedCalls();
  release(actionHandler);
  release(_level);
  // Unlike the parts above, engine and layers stay in their fields. The engine may be in the
  // middle of a step, in which case it also keeps its list of elements until that step is over.
  if (engine) engine->destroy();
  if (layers) layers->destroy();
  // Last, so that nothing that ends above can leave a tween or the hint's time-out behind.
  if (const auto clock = std::exchange(gameJuggler, nullptr)) {
    clock->purge();
    clock->leaveClock();
  }
  stopHintTimer();
  GameLocationBase::destroy();
}

void GameLocation::createExternalBlurTexture() {
  const auto stone =
      ImageUtil::createImage(commonAtlas(), TileFactory::getTextureByType(TilesInfo::TILE_ONE));
  stone->setAlpha(SHADOW_ALPHA);
  stone->setBrightness(-1);
  stone->setPosition(SHADOW_INSET, SHADOW_INSET);
  const auto shadow = make<Container>();
  shadow->addChild(stone);

  // The texture is larger than a cell to leave room around the stone: a cell of 107 and an adapted
  // margin of 12 give a side of 119.
  const double side = config()->blockSize + adaptSize(SHADOW_MARGIN);
  const auto target = make<RenderTexture>(side, side);
  texturesRend = {target->texture()};
  // The texture is handed out before it is drawn. Both references are captured so that target and
  // shadow live until the drawing can take place.
  program().whenActive([target, shadow] { target->draw(*shadow, {}, true); });
}

void GameLocation::doReAlignLayers() {
  if (!_level) return;
  _level->alignLayers();
  bottomPanel->alignContent();
}

bool GameLocation::isTipCanOrNow(int levelNum) const {
  const auto game = app();
  // Goes before the other checks, so with skipTips set the answer is false even while a tip is
  // shown.
  if (game->skipTips) return false;
  if (game->tipManager && game->tipManager->isTip) return true;
  return game->getTipDataByLevel(levelNum == -1 ? appData()->levelNum : levelNum) != nullptr;
}

void GameLocation::checkChildIndex(const Ref<Container>& container, const Ref<Node>& lower,
                                   const Ref<Node>& upper) {
  const int upperIndex = container->indexOf(upper);
  // Both must be in the container: a negative index for the lower one is never above upperIndex.
  // With lower at 5 and upper at 2 they swap, and the children between them keep their places.
  if (upperIndex >= 0 && container->indexOf(lower) > upperIndex) container->swapChildren(lower, upper);
}

// Without a board this is false, so it does not tell whether a level is loaded.
bool GameLocation::moveProgress() const { return _level && !_level->isCanPlayNow(); }

void GameLocation::addScore(const OneMatchData& match, const Ref<StoneBase>& firstStone,
                            const Ref<StoneBase>& secondStone) {
  // Needs create() to have run; create(false) is enough, as the score manager is made before its
  // early return.
  _scoreManager->addScore(match, firstStone, secondStone);
}

int GameLocation::levelScore() const { return _scoreManager->levelScore; }
