/*
 * Turns the solver's plain grid models into pieces with pictures, listeners and a place in the
 * engine. Whole boards and single stones go through the same steps: create the piece, copy its
 * state, init() it at the cell's position, then put it in the grid over the model it replaces. The
 * stored click listener and start position are shared by these calls, so the listener has to be
 * set before the first stone or object is made.
 */
#include "play/TileCreator.h"

#include <algorithm>

#include "basics/SimpleCache.h"
#include "board/BackTile.h"
#include "board/NutsTube.h"
#include "board/objects/SockObject.h"
#include "board/stones/Stone.h"
#include "board/stones/StoneZephyr.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

using T = TilesInfo;

Solver& solver() { return Solver::getInstance(); }

template <class F>
void forEachCell(F&& use) {
  for (int row = 0; row < solver().vertLen(); ++row)
    for (int col = 0; col < solver().horLen(); ++col) use(col, row);
}

// None outside a played level.
Callback swipeListener() {
  const auto level = GameLocation::instance();
  return level && level->_level ? bind(level->_level, &LevelBase::tilesSwipeHandler) : nullptr;
}

// The entry of a FramePattern for one side of a tile.
int edgeOf(int col, int row, Cell side) {
  const auto hasTile = [&](int right, int down) {
    return solver().getBackTile(col + side.col + right, row + side.row + down) != nullptr;
  };
  // 0 means that the neighbour on this side has a tile. Otherwise the two cells diagonal to the
  // tile on this side decide: 1 for neither, 2 for only the first, 3 for both, 4 for only the
  // second. For the left side of (2,2) with (1,2) empty, first is (1,1) and second is (1,3); a
  // tile at (1,1) alone gives 2.
  if (hasTile(0, 0)) return 0;
  const Cell along{std::abs(side.row), std::abs(side.col)};
  const bool first = hasTile(-along.col, -along.row), second = hasTile(along.col, along.row);
  return first ? (second ? 3 : 2) : (second ? 4 : 1);
}

Ref<MultiTile> showObject(const SpecialElemsTask& record) {
  // Unlike stones, objects are placed from blockSize alone; startPosX and startPosY do not shift
  // them.
  const int size = Controller::config()->blockSize;
  const auto object = MultiTile::create(record);
  if (object) object->init(record.pos.col * size, record.pos.row * size);
  return object;
}

}  // namespace

TileCreator& TileCreator::getInstance() {
  static TileCreator creator;
  return creator;
}

void TileCreator::createStonesAfterSetup(Callback clickListener) {
  _tileClickListener = std::move(clickListener);
  solver().forEachStone([&](const Ref<StoneBase>& model) {
    // The state is copied before addStone(), because the new stone takes the model's cell in the
    // grid.
    const StoneInfo info = StoneInfo::of(*model);
    addStone(model->type, model->col, model->row, &info);
  });
}

Cell TileCreator::solveTilesGridWidth() const {
  // A board with nothing on it still counts as 1 by 1. Cells come row by row from the top, so the
  // latest used row is also the lowest and needs no max: pieces at (4,0) and (2,3) give {5,1},
  // then {5,4}.
  Cell size{1, 1};
  forEachCell([&](int col, int row) {
    if (solver().getStone(col, row) || solver().getBackTile(col, row))
      size = {std::max(size.col, col + 1), row + 1};
  });
  return size;
}

void TileCreator::createAfrerSetupBack() {
  forEachCell([&](int col, int row) {
    if (const auto tile = solver().getBackTile(col, row)) addBackTile(tile->type, col, row);
  });
}

void TileCreator::createFrameBack() {
  forEachCell([](int col, int row) {
    // Only tiles that already have a picture get a frame, so createAfrerSetupBack() has to run
    // first.
    const auto tile = shown(solver().getBackTile(col, row));
    if (!tile) return;
    // Indexed by row, then column: left lands in [1][0], top in [0][1], right in [1][2], bottom in
    // [2][1]. Corners and middle stay 0.
    FramePattern pattern{};
    for (const Cell side : {Cell{-1, 0}, Cell{0, -1}, Cell{1, 0}, Cell{0, 1}})
      pattern[1 + side.row][1 + side.col] = edgeOf(col, row, side);
    tile->setFrame(pattern);
  });
}

std::vector<Ref<MultiTile>> TileCreator::createPlatforms(const std::vector<SpecialElemsTask>& records) {
  return createObjects(records, T::TILE_SPEC_PLATF);
}

std::vector<Ref<MultiTile>> TileCreator::createSocks(const std::vector<SpecialElemsTask>& records) {
  return createObjects(records, T::TILE_SOCK);
}

std::vector<Ref<MultiTile>> TileCreator::createSodas(const std::vector<SpecialElemsTask>& records) {
  return createObjects(records, T::TILE_SODA_MACHINE);
}

std::vector<Ref<MultiTile>> TileCreator::createObjects(const std::vector<SpecialElemsTask>& records,
                                                       int type) {
  std::vector<Ref<MultiTile>> objects;
  for (const SpecialElemsTask& record : records) {
    if (record.type != type) continue;
    objects.push_back(showObject(record));
    if (_tileClickListener) objects.back()->onClickStoneEvent.addListener(_tileClickListener);
  }
  return objects;
}

Ref<MultiTile> TileCreator::createOnePlatform(const SpecialElemsTask& record) {
  const auto object = showObject(record);
  if (const auto sock = std::dynamic_pointer_cast<SockObject>(object)) sock->showCounterView();
  return object;
}

std::vector<Ref<NutsTube>> TileCreator::createDropDownPlace() {
  std::vector<Ref<NutsTube>> tubes;
  const int below = solver().vertLen();
  for (int col = 0; col < solver().horLen(); ++col) {
    const auto stone = solver().getStone(col, below - 1);
    // A column gets a tube unless its bottom cell is out of use: no stone or just a hole, and no
    // back tile either. With nine rows, row 8 is checked and the tube stands at row 9.
    if ((!stone || stone->isHole()) && !solver().getBackTile(col, below - 1)) continue;
    const Point place = getPositionByColRow(col, below);
    tubes.push_back(make<NutsTube>(col, below));
    tubes.back()->init(int(place.x), int(place.y));
  }
  return tubes;
}

Ref<Stone> TileCreator::addStone(int type, int col, int row, const StoneInfo* info, bool isAdd) {
  const auto stone = Stone::create(type, col, row);
  if (!stone) return nullptr;
  if (info) StoneInfo::addInfoToTile(*stone, *info);
  const Point place = getPositionByColRow(col, row);
  stone->init(int(place.x), int(place.y), isAdd);
  addTileToGridEngine(stone);
  return stone;
}

Ref<Stone> TileCreator::createSpecStone(const StoneInfo& info, bool addToGrid) {
  const auto stone = Stone::create(info.type, info.col, info.row);
  if (!stone) return nullptr;
  StoneInfo::addInfoToTile(*stone, info);
  stone->isNeedAnimAppear = info.isNeedAnimateAppearance;
  if (const auto zephyr = shown<StoneZephyr>(stone)) zephyr->dirAppear = info.appearDir;
  const Point place = getPositionByColRow(info.col, info.row);
  stone->init(int(place.x), int(place.y));
  if (addToGrid) addTileToGridEngine(stone);
  return stone;
}

std::vector<Ref<Stone>> TileCreator::createNewStones(const Stones& models) {
  std::vector<Ref<Stone>> stones;
  for (const Ref<StoneBase>& model : models) {
    const auto stone = addStone(model->type, model->col, model->row);
    if (!stone) continue;
    // However many bubbles the model has, the shown stone starts with one.
    if (model->bubbleCount() > 0) stone->setBubbleCount(1);
    // Only the picture is raised; the grid already holds the stone in its real cell, and the fall
    // brings the picture down to it. For row 0 that is the height of row -1.
    stone->displayObj()->setY(getPositionByColRow(model->col, model->row - 1).y);
    stones.push_back(stone);
  }
  return stones;
}

void TileCreator::addTileToGridEngine(const Ref<StoneBase>& piece) {
  const auto stone = shown(piece);
  if (_tileClickListener) EventSender::addLis(stone->onClickStoneEvent, _tileClickListener);
  if (const Callback listener = swipeListener()) EventSender::addLis(stone->onSwipe, listener);
  // A stone whose cell lies outside the grid still gets its listeners, but takes no cell.
  if (solver().isInGrid(stone->col, stone->row)) solver().setTileInNewPlace(piece, stone->col, stone->row);
  if (const auto engine = Controller::engine()) engine->addElement(stone);
}

void TileCreator::removeStone(int col, int row) {
  const auto stone = solver().getStone(col, row);
  if (!stone) return;
  removeClickListeners(stone);
  stone->remFromNeighbour();
  stone->destroy();
  solver().putStone(col, row, nullptr);
}

void TileCreator::removeClickListeners(const Ref<StoneBase>& piece) {
  const auto stone = shown(piece);
  if (!stone) return;
  // Takes off the listener that is stored now, so it must still be the one the stone was given.
  EventSender::remLis(stone->onClickStoneEvent, _tileClickListener);
  EventSender::remLis(stone->onSwipe, swipeListener());
}

Ref<BackTile> TileCreator::addBackTile(int type, int col, int row, bool isAdd, bool isCreateNew) {
  // Normally the cell's own tile is shown and `type` is ignored, with nothing done for a cell
  // without one. With isCreateNew the present tile is passed over and a new one of `type` takes
  // its cell.
  const auto present = isCreateNew ? nullptr : solver().getBackTile(col, row);
  if (!present && !isCreateNew) return nullptr;
  auto tile = shown(present);
  // A tile that already has a picture is only initialised again at its place. A plain model gives
  // way to a shown tile that takes over its type, break count and colour.
  if (!tile) {
    const auto level = GameLocation::instance();
    tile = level ? level->_bkTilesCache->get() : make<BackTile>();
    tile->setParams(present ? present->type : type, col, row);
    if (present && present->breakeCount() > 0) tile->setBreakeCount(present->breakeCount());
    if (present && present->colorToChange() > 0) tile->setColorToChange(present->colorToChange());
    solver().putBackTile(col, row, tile);
  }
  const Point place = getPositionByColRow(col, row);
  tile->batchOffset = Point{};
  tile->init(int(place.x), int(place.y), isAdd);
  return tile;
}

void TileCreator::setBackTileOnPlace(BackTile& tile, int col, int row) const {
  const Point place = getPositionByColRow(col, row);
  tile.displayObj()->setPosition(place.x, place.y);
}

void TileCreator::removeBackTile(int col, int row) {
  const auto tile = solver().getBackTile(col, row);
  if (!tile) return;
  tile->destroy();
  solver().putBackTile(col, row, nullptr);
}

Point TileCreator::getPositionByColRow(int col, int row) const {
  const double size = Controller::config()->blockSize;
  // There is no bounds check, so the rows just above and below the board work too: with a start of
  // 0 and a blockSize of 50, (2,3) gives (100,150) and (2,-1) gives (100,-50).
  return {startPosX + col * size, startPosY + row * size};
}

Point TileCreator::getPositionByColRowGlobal(int col, int row) const {
  return adaptTileLayer(getPositionByColRow(col, row));
}

Point TileCreator::getPosByColRowGlobOffset(int col, int row) const {
  const Point middle = getPositionByColRowGlobal(col, row);
  const GamePlayConfig& cells = *Controller::config();
  return {middle.x - cells.TILE_OFFSET_X, middle.y - cells.TILE_OFFSET_Y};
}

Point TileCreator::adaptTileLayer(Point point) {
  const Container& layer = *Controller::layers()->tile;
  return {point.x + layer.x(), point.y + layer.y()};
}
