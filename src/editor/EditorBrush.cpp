/*
 * Applies the chosen editor tool to the tapped cell. If the cell belongs to an object, the
 * object's own tool selects it, and another tool removes it whole before painting. Then the
 * painters for objects, backs and stones are tried in that order, and the first one that knows the
 * tool ends the search. Placing an object changes several things together: the list of records,
 * the stones' types and ids, and the view.
 */
#include "editor/EditorBrush.h"

#include "app/screens/Screen.h"
#include "board/objects/SockObject.h"
#include "editor/EditorLocation.h"
#include "editor/EditorTilesCreator.h"
#include "editor/dialogs/SpecialPlatformTaskDialog.h"
#include "editor/palettes/ToolTiles.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditorOtherTilesManager.h"

namespace {

using T = TilesInfo;

constexpr SpecialElemsTask::Dimensions BASKET{3, 1}, SOCKS[] = {{1, 1}, {2, 2}, {2, 3}};
constexpr int NEW_SOCK_COUNT = 5;

Solver& solver() { return Solver::getInstance(); }
void askForBasketGoals() { Controller::currentScreen()->addDialog(make<SpecialPlatformTaskDialog>()); }

}  // namespace

void EditorBrush::apply() {
  if (T::isObjectCell(tapped_->type)) {
    if (tool_.tileId() == tapped_->type) return selectObject();
    editor_._multiTMan.remMultyTilesObjByTile(tapped_);
  }
  if (!paintObject() && !paintBack()) paintStone();
}

void EditorBrush::selectObject() {
  const bool isBasket = tapped_->type == T::TILE_SPEC_PLATF;
  // exchange sets the flag and returns its old value, so a second tap does nothing while the flag
  // is still set.
  if (isBasket && std::exchange(editor_._isDialogShowed, true)) return;
  // Set before the dialog opens, because the editor finds the basket whose goals are edited by
  // this id.
  editor_._lastCreatedPlatformId = tapped_->specialID;
  if (isBasket) askForBasketGoals();
  const auto object = editor_._multiTMan.getViewMultyTileObjByStone(tapped_);
  if (const auto sock = std::dynamic_pointer_cast<SockObject>(object)) sock->showCounterView();
}

bool EditorBrush::paintObject() {
  if (const auto* soda = toolAs<SodaElementPanel>()) {
    // Type 0 makes a machine of 1 x 1, type 1 one of 2 x 2.
    const int side = soda->getSodaType() + 1;
    if (tapped_->type != T::TILE_SODA_MACHINE) place(T::TILE_SODA_MACHINE, {side, side});
  } else if (const auto* sock = toolAs<SockElementPanel>()) {
    // Sock types count from 1, so type 3 takes SOCKS[2], which is 2 x 3.
    place(T::TILE_SOCK, SOCKS[sock->sockType() - 1], {{.count = NEW_SOCK_COUNT}});
  } else if (tool_.tileId() == T::TILE_SPEC_PLATF) {
    if (place(T::TILE_SPEC_PLATF, BASKET)) askForBasketGoals();
  } else {
    return false;
  }
  // True even if the object didn't fit: the tool belongs here, and the other painters must not try
  // it.
  return true;
}

bool EditorBrush::place(int type, SpecialElemsTask::Dimensions size, std::vector<ElementTask> tasks) {
  const auto [col, row] = cell_;
  // The tapped cell is the corner with the lowest column and row. A basket put at column 4 reaches
  // column 4 + 3 - 1 = 6, which must still be in the grid.
  if (!solver().isInGrid(col + size.width - 1, row + size.height - 1)) return false;
  const SpecialElemsTask object{.id = editor_._multiTilesID++,
                                .type = type,
                                .pos = cell_,
                                .dimensions = size,
                                .elementTasks = std::move(tasks)};
  EditorMulTitilesManager& objects = editor_._multiTMan;
  // Every object that the new one would overlap goes first and as a whole, since levelFault
  // accepts just one record over a cell.
  solver().forEachStone([&](const Ref<StoneBase>& stone) {
    if (object.covers(stone->coordinats())) objects.remMultyTilesObjByTile(stone);
  });
  editor_.multiTilesInfo.push_back(object);
  objects.switchTilesByDimensions(col, row, size.width, size.height, type);
  EditorTilesCreator::createOneVisualPlatform(editor_, object);
  objects.addToTilesSpecId(object.id, cell_, size, type);
  editor_._lastCreatedPlatformId = object.id;
  return true;
}

bool EditorBrush::paintBack() {
  const auto* conveyor = toolAs<MovingPlatformElementPanel>();
  const auto* ring = toolAs<BackColorChangeElementPanel>();
  const auto* chocolate = toolAs<BackBreakeElementPanel>();
  if (!conveyor && !ring && !chocolate) return false;
  const auto [col, row] = cell_;
  const auto back = solver().getBackTile(col, row);
  // There is nothing to paint on here, but the tool has been recognised, so paintStone must not
  // run.
  if (!back) return true;

  if (conveyor) {
    editor_.switchBackElement(col, row, conveyor->getTypeByDirection());
    return true;
  }
  // Only one of the three is saved, so only one may be seen.
  if (back->isMovingPlatform() || (ring ? back->breakeCount() : back->colorToChange()) > 0)
    editor_.switchBackElement(col, row, 0);
  if (ring) {
    EditorOtherTilesManager().addOtherTile(T::BACK_COLOR_CHANGE, col, row, ring->colorChangeType());
    // Looked up again, because `back` may be the tile from before switchBackElement.
    solver().getBackTile(col, row)->setColorToChange(ring->colorChangeType());
  } else {
    solver().getBackTile(col, row)->setBreakeCount(chocolate->getBreakeCount());
  }
  return true;
}

void EditorBrush::paintStone() {
  // The returns below pass on a void result, which ends the function after the first tool that
  // fits.
  const auto put = [&](int type, bool fixed = false, int locks = -1) {
    editor_.switchToElement(tapped_, type, fixed, locks);
  };
  if (tool_.tileId() == T::BACK_BUBBLE) return tapped_->setBubbleCount(1);
  if (const auto* lock = toolAs<LockElementPanel>()) return tapped_->setLockCount(lock->getLockCount());
  if (toolAs<OtherTilesElementPanel>()) return put(tool_.tileId(), true);
  if (const auto* arrow = toolAs<ArrowBombElementPanel>()) return put(arrow->getArrowId());
  if (toolAs<BombElementPanel>()) return put(T::TILE_NOCOLOR_BOMB);
  if (const auto* cookie = toolAs<CookiesElementPanel>()) return put(cookie->getCookiesId());
  if (toolAs<HoleElementPanel>()) return put(T::TILE_HOLE);
  // A fixed candy keeps the lock count that the cell had; one that isn't fixed gets its kind from
  // the solver.
  if (const auto* candy = toolAs<TilesElementPanel>())
    return candy->isFixed() ? put(tool_.tileId(), true, tapped_->lockCount()) : put(solver().getStoneType());
  if (toolAs<EmptyElementPanel>()) put(T::TILE_EMPTY);
}
