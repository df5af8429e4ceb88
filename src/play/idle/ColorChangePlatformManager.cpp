/*
 * Looks over the board once after a counted move and starts a repaint for each paintable stone
 * whose back tile asks for another colour. Both flags must be set from outside, and the result
 * tells the caller whether repaints are running.
 */
#include "play/idle/ColorChangePlatformManager.h"

#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

using T = TilesInfo;

namespace {

bool takesPaint(const StoneBase& stone) {
  return !stone.isBoosterTile() && !stone.downMovable() && !stone.isHole() && !T::isObjectCell(stone.type) &&
         stone.type != T::TILE_SPEC_BOTTLE && stone.type != T::TILE_SPEC_FROM_ONE;
}

// Jam stays jam, except on the egg's platform.
int getTileChangeColor(int color, const StoneBase& stone) {
  // Keeps the colour's offset: on a jam stone TILE_ONE + 2 becomes TILE_SPEC_JAM_ONE + 2, so both
  // ranges must keep the same order.
  return T::isJamBottleTile(stone.type) && T::isColor(color) ? T::TILE_SPEC_JAM_ONE + color - T::TILE_ONE
                                                             : color;
}

}  // namespace

bool ColorChangePlatformManager::isHaveColorChangePlatform() {
  if (!_isCanColorChange || !_isUserTurn) return false;
  // Cleared even if no stone turns out to need paint, so further calls return false until both are
  // set again.
  _isCanColorChange = _isUserTurn = false;

  bool isRepainting = false;
  const Solver& solver = Solver::getInstance();
  solver.forEachStone([&](const Ref<StoneBase>& stone) {
    const auto tile = solver.getBackTile(stone->col, stone->row);
    if (!tile || tile->colorToChange() <= 0 || !takesPaint(*stone)) return;
    const int type = getTileChangeColor(tile->colorToChange(), *stone);
    // A stone that already has the colour starts no action and does not count as a repaint.
    if (type == stone->type) return;
    loc()->actionHandler->startColorChangeAction(stone, {.col = stone->col,
                                                         .row = stone->row,
                                                         .type = type,
                                                         .isDouble = stone->tileCounter() > 1,
                                                         .doubleCounter = stone->tileCounter()});
    isRepainting = true;
  });
  return isRepainting;
}
