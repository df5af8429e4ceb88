// What the level editor does to its board: single cells, rows and columns.
#include "app/Main.h"
#include "editor/EditorBrush.h"
#include "editor/EditorLocation.h"
#include "editor/EditorTouchManager.h"
#include "editor/panels/EditorBigPanel.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditorOtherTilesManager.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

using T = TilesInfo;

// The highest tile count; a fixed stone that already has it starts again as a single one.
constexpr int TRIPLE = 3;
constexpr double BOARD_LIFT = 30;  // design units: the lower band is the higher one

Solver& solver() { return Solver::getInstance(); }
TileCreator& creator() { return TileCreator::getInstance(); }

bool canBeDoubled(int type) {
  return T::isColor(type) || T::isJamBottleTile(type) || type == T::TILE_SPEC_ONE ||
         type == T::TILE_SPEC_FROM_ONE;
}

}  // namespace

// Each selected cell gets a brush of its own, made from the panel that is active at that moment.
// The flag is set first, so that goals are derived from the board again after the change.
void EditorLocation::onNewSelectedTile(Object*, const Ref<StoneBase>& stone) {
  _isUseDefaultTaskSorting = true;
  EditorBrush(*this, *editorBigPanel->activePanel, stone).apply();
}

void EditorLocation::switchToElement(const Ref<StoneBase>& stone, int tileType, bool fixed, int lockCount,
                                     bool onlyForChangeColor) {
  const auto [col, row] = stone->coordinats();
  // With `fixed`, placing the same type again counts up: a stone with counter 2 yields isDouble
  // and counter 3, while one with counter 3 yields isDouble false. A change of colour is marked
  // too, and is the one case that takes over the old bubble count. A lockCount of -1 becomes 0
  // locks.
  const StoneInfo info{
      .lockNum = std::max(lockCount, 0),
      .zephyrNum = tileType == T::BACK_ZEPHYR,
      .bubleNum = onlyForChangeColor ? stone->bubbleCount() : 0,
      .marked = fixed || onlyForChangeColor,
      .isDouble = fixed && stone->type == tileType && canBeDoubled(tileType) && stone->tileCounter() < TRIPLE,
      .doubleCounter = stone->tileCounter() + 1};
  // Place, type, bubbles and counter have been read by now, so the old stone can go before the new
  // one takes its cell.
  creator().removeStone(col, row);
  creator().addStone(tileType, col, row, &info);
  if (!info.marked) switchBackElement(col, row, tileType);
}

// Both the old back tile and the other tile of the cell go first. The solver then decides whether
// this type brings a back tile, and a picture is added only if it does.
void EditorLocation::switchBackElement(int col, int row, int tileType) {
  creator().removeBackTile(col, row);
  EditorOtherTilesManager().removeOtherTile(col, row);
  if (solver().createBackTile(tileType, col, row)) creator().addBackTile(tileType, col, row);
}

void EditorLocation::addRandomCell(int col, int row) {
  creator().addStone(solver().getStoneType(), col, row);
  creator().addBackTile(0, col, row, true, true);
}

void EditorLocation::removeCell(int col, int row) {
  _isUseDefaultTaskSorting = true;  // the goals of what stood here must go with it
  // The object that covers this cell is looked up through its stone, so this comes before the
  // stone is removed.
  _multiTMan.remMultyTilesObjByTile(solver().getStone(col, row));
  creator().removeStone(col, row);
  creator().removeBackTile(col, row);
}

// The solver grows first, which makes vertLen() - 1 the index of the new row while the cells are
// filled.
void EditorLocation::addRow() {
  solver().addRow();
  for (int col = 0; col < solver().horLen(); ++col) addRandomCell(col, solver().vertLen() - 1);
  centreBoard();
}

// The reverse order of `addRow`: the cells are emptied while the solver still counts the row,
// since they are reached through it.
void EditorLocation::removeRow() {
  for (int col = 0; col < solver().horLen(); ++col) removeCell(col, solver().vertLen() - 1);
  solver().removeRow();
  centreBoard();
}

void EditorLocation::addCol() {
  // The old length is the index of the new column: with 7 columns it is 7, and the length becomes
  // 8.
  const int col = solver().horLen();
  solver().setHorLen(col + 1);
  for (int row = 0; row < solver().vertLen(); ++row) addRandomCell(col, row);
  _colColorsMan.addSelColorElem(col);
  centreBoard();
}

void EditorLocation::removeCol() {
  const int col = solver().horLen() - 1;
  for (int row = 0; row < solver().vertLen(); ++row) removeCell(col, row);
  _colColorsMan.remSelColorElem(col);
  solver().setHorLen(col);
  centreBoard();
}

// A cell's position is its centre, hence the added cell before halving: on a stage 800 wide, 7
// columns of 100 start at (800 - 700 + 100) / 2 = 100, which leaves 50 free on both sides. Both
// layers move together to keep back tiles under their stones. The touch area is fitted here too,
// so each change of size must end with this call.
void EditorLocation::centreBoard() {
  const double cell = Controller::config()->blockSize;
  const double width = solver().horLen() * cell;
  const double height = (solver().vertLen() + 0.5) * cell;  // with the buttons of the columns
  for (const auto& layer : {layers->tile, layers->tileBack}) {
    layer->setPosition((Main::stageWidth - width + cell) / 2,
                       (Main::stageHeight - height + cell) / 2 - DeviceAdapt::adaptSize(BOARD_LIFT));
  }
  touchManager_->fitToBoard();
}
