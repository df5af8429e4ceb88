/*
 * Finds where a new zephyr can grow and names the way it spreads. The solver's stones are searched
 * for parents with a layer and room beside them; one parent is drawn, then one of its fitting
 * neighbours. Nothing here changes the board.
 */
#include "play/idle/ZephyrTilesManager.h"

#include "basics/MMath.h"
#include "rules/grid/Solver.h"

namespace {

Stones roomAround(const StoneBase& zephyr) {
  Stones room = zephyr.neighbourArr();
  std::erase_if(room, [](const auto& stone) { return !ZephyrTilesManager::isCanCreateZephyr(*stone); });
  return room;
}

// The list must not be empty, or the upper bound would be -1.
Ref<StoneBase> oneOf(const Stones& stones) { return stones[MMath::randomInt(0, int(stones.size()) - 1)]; }

}  // namespace

int ZephyrTilesManager::getZephyrCount() {
  int count = 0;
  Solver::getInstance().forEachStone([&](const Ref<StoneBase>& stone) { count += stone->zephyrCount() > 0; });
  return count;
}

std::optional<ZephyrTilesManager::Growth> ZephyrTilesManager::getTileToCreateNewZephyr() {
  Stones parents;
  Solver::getInstance().forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->zephyrCount() > 0 && !roomAround(*stone).empty()) parents.push_back(stone);
  });
  if (parents.empty()) return std::nullopt;
  const Ref<StoneBase> parent = oneOf(parents);
  // Has at least one stone, because only stones with room became parents.
  return Growth{oneOf(roomAround(*parent)), parent};
}

bool ZephyrTilesManager::isCanCreateZephyr(const StoneBase& stone) {
  const auto tile = Solver::getInstance().getBackTile(stone.col, stone.row);
  // A colour of 0 or the default -1 is no colour platform and leaves the cell open.
  if (tile && (tile->isMovingPlatform() || tile->colorToChange() > 0)) return false;
  return stone.isTileMovable() && stone.isCanEatZephyr();
}

// Up and down name the parent's side, left and right the way it grows: so the movies are named.
std::string ZephyrTilesManager::getCreationDir(const StoneBase& parent, const StoneBase& child) {
  // Rows grow downwards: parent (3,2) with child (3,3) gives "up", since the parent lies above.
  // Parent (3,2) with child (4,2) gives "right".
  if (parent.col == child.col && parent.row != child.row) return parent.row < child.row ? "up" : "down";
  if (parent.row == child.row && parent.col != child.col) return parent.col < child.col ? "right" : "left";
  return "none";
}
