/*
 * Builds the played level from the editor's data and takes it down again. loadL() sets up the
 * solver's grid first, then has TileCreator make the stones and the objects they belong to, and
 * ends with the stones invisible and onDoneSet dispatched, so that the opening can bring them in.
 * The lists of platforms, socks, soda machines and tubes filled there serve the lookups from a
 * stone to its object until destroy() empties them.
 */
#include "play/LevelBase.h"

#include <ranges>

#include "actions/effects/StonesAnimator.h"
#include "app/Application.h"
#include "app/screens/Screen.h"
#include "basics/MMath.h"
#include "board/NutsTube.h"
#include "board/objects/SockObject.h"
#include "board/objects/SodaMachineObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "board/stones/Stone.h"
#include "hud/GameMenu.h"
#include "hud/goals/TaskPanel.h"
#include "hud/tutorial/TipFactory.h"
#include "play/BoardLayout.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/LevelShower.h"
#include "play/SpriteFilter.h"
#include "play/TileChanger.h"
#include "play/TileCreator.h"
#include "play/gravity/TileManagerSec.h"
#include "play/idle/MovingPlatformManager.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditorContiniusTilesManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

namespace {

using T = TilesInfo;

// An object and the stones that are its cells share both type and id; the first object that agrees
// in both is taken. The cast is unchecked, so the list handed in must hold nothing but objects of
// Kind, which is why each kind has a list of its own.
template <class Kind>
Ref<Kind> objectOf(const Ref<StoneBase>& stone, const std::vector<Ref<BaseMultiTile>>& objects) {
  if (!stone) return nullptr;
  for (const auto& object : objects)
    if (object->type == stone->type && object->id == stone->specialID)
      return std::static_pointer_cast<Kind>(object);
  return nullptr;
}

// Vectors of different Ref types do not convert into each other, so the list is rebuilt with the
// base type. The objects are shared, not copied.
std::vector<Ref<BaseMultiTile>> plain(const std::vector<Ref<MultiTile>>& objects) {
  return {objects.begin(), objects.end()};
}

template <class Piece>
void destroyAll(std::vector<Ref<Piece>>& pieces) {
  // The member is empty before the first destroy() runs, so a lookup made from inside one finds
  // nothing instead of an object half taken down, and a second call has nothing to do. The pieces
  // go in reverse order, the last made first.
  const auto ending = std::exchange(pieces, {});
  for (const auto& piece : ending | std::views::reverse) piece->destroy();
}

}  // namespace

void LevelBase::loadL() {
  GameLocation& level = *loc();
  const EditingLevelData& data = appData()->editingLevelData;
  Solver& solver = Solver::getInstance();
  TileCreator& creator = TileCreator::getInstance();

  level.createExternalBlurTexture();
  level.oneStarPoints = data.pointsToOneStar;
  level.starsPercents = data.percents;
  level.gameMenu = make<GameMenu>();
  level.engine->addElement(level.gameMenu);

  level.tileChanger = make<TileChanger>();
  level.tileManager = make<TileManagerSec>();
  level.actionHandler = make<ActionHandlerNew>();
  level.engine->addElement(level.tileManager);
  level.engine->addElement(level.actionHandler);
  // Has to exist before alignLayers() below, which positions its content and passes it over while
  // it is null.
  backGraphicsContainer = make<SpriteFilter>();

  solver.level = shared(this);
  solver.init(data);
  solver.setupGrid(data.platforms, level.isTipCanOrNow()
                                       ? TipFactory::getTileNumByLevelNum(appData()->levelNum)
                                       : std::vector<int>());

  creator.createStonesAfterSetup(bind(this, &LevelBase::pressStoneHandler));
  alignLayers();
  creator.createAfrerSetupBack();
  creator.createFrameBack();
  platforms_ = plain(creator.createPlatforms(data.platforms));
  _socks = plain(creator.createSocks(data.platforms));
  _sodaMachines = plain(creator.createSodas(data.platforms));
  // Without an open nut goal the list stays empty, and getNutTubeObj() then gives null for every
  // column.
  if (level.taskPanel->isColorInNonFinishedTasks(T::TILE_NUTS_DOWN))
    _dropTubes = creator.createDropDownPlace();
  solver.roadsVec = MovingPlatformManager::createRoads();
  level.tilesAnim = make<StonesAnimator>();

  level.layers->background->addChild(backGraphicsContainer->content);
  level.doReAlignLayers();
  if (const auto screen = currentScreen(); screen && !screen->isScreenReady()) screen->screenReady();

  // Comes after the creator's work, because it can hide just those pictures that the stones
  // already have.
  setAllTilesNonVisible();
  level.stopHintTimer();
  level.levelShower->prepareLevelShow();
  onDoneSet.dispatch();
}

// The tile changer and the tile manager are taken out of the level before they are destroyed, so
// code that runs meanwhile finds null there. The solver is one shared instance that outlives the
// level; its tiles and its reference to this level must therefore be dropped by hand.
void LevelBase::destroy() {
  GameLocation& level = *loc();
  if (backGraphicsContainer) backGraphicsContainer->destroy();
  destroyAll(platforms_);
  destroyAll(_socks);
  destroyAll(_sodaMachines);
  destroyAll(_dropTubes);
  onDoMove.destroy();
  if (const auto changer = std::exchange(level.tileChanger, nullptr)) changer->destroy();
  if (const auto gravity = std::exchange(level.tileManager, nullptr)) gravity->destroy();
  Solver::getInstance().destroyTiles();
  Solver::getInstance().level.reset();
  Controller::destroy();
}

// The stone layers are moved on from the corner by the tile offsets, while the back stays on the
// corner itself. With a corner at (20, 100) and offsets of 35, the two layers stand at (55, 135)
// and the back at (20, 100).
Point LevelBase::alignLayers() {
  const GamePlayConfig& cells = *config();
  const auto [columns, rows] = TileCreator::getInstance().solveTilesGridWidth();
  const Point corner =
      BoardLayout::corner(columns * cells.blockSize, rows * cells.blockSize, app()->isBottomAdsShow());
  for (const auto& layer : {layers()->tile, layers()->tileBack})
    layer->setPosition(corner.x + cells.TILE_OFFSET_X, corner.y + cells.TILE_OFFSET_Y);
  if (backGraphicsContainer) backGraphicsContainer->content->setPosition(corner.x, corner.y);
  return corner;
}

// Changes the alpha alone: the pictures keep their places in the layers. A stone without a picture
// is skipped.
void LevelBase::setAllTilesNonVisible() {
  Solver::getInstance().forEachStone([](const Ref<StoneBase>& stone) {
    if (const auto picture = shown(stone)->displayObj()) picture->setAlpha(0);
  });
}

Ref<SpecialPlatformObject> LevelBase::getPlatfByStone(const Ref<StoneBase>& stone) const {
  return objectOf<SpecialPlatformObject>(stone, platforms_);
}

// Looks one stone further down and asks for the platform of that one; if dnSt() gives null,
// objectOf() turns it into no platform.
Ref<SpecialPlatformObject> LevelBase::getPlatformByUpperStone(const Ref<StoneBase>& stone) const {
  return stone ? getPlatfByStone(stone->dnSt()) : nullptr;
}

Ref<SockObject> LevelBase::getSock(const Ref<StoneBase>& stone) const {
  return objectOf<SockObject>(stone, _socks);
}

Ref<SodaMachineObject> LevelBase::getSodaObject(const Ref<StoneBase>& stone) const {
  return objectOf<SodaMachineObject>(stone, _sodaMachines);
}

Ref<NutsTube> LevelBase::getNutTubeObj(int col) const {
  for (const auto& tube : _dropTubes)
    if (tube->col == col) return tube;
  return nullptr;
}

// For slot 1 a draw above 5 gives the horizontal arrow, so 6 is horizontal and 5 vertical. Keep
// the result of one call if the type is needed twice. Callers must test for -1 before they use it
// as a type.
int LevelBase::getBoosterTypeByIndex(int index) {
  switch (index) {
    case 0:
      return T::TILE_NOCOLOR_BOMB;
    case 1:
      return MMath::randomInt(1, 11) > 5 ? T::TILE_NOCOLOR_HOR_ARROW : T::TILE_NOCOLOR_VERT_ARROW;
    case 2:
      return T::TILE_NOCOLOR_CROSS_ARROW;
    case 3:
      return T::TILE_COLOR_KILLER;
    default:
      return -1;
  }
}

bool LevelBase::isCompletedLevel() const { return loc()->isCompleted; }

int LevelBase::bubblesActived() const { return loc()->_continTilesMan->bubblesActived; }

void LevelBase::sendDefeatEvnt() { loc()->sendDefeatEvnt(); }
