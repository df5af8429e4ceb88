/*
 * Joins conveyor tiles into roads and moves the stones of each unblocked road one cell along the
 * arrows. createRoads() follows the arrows from tile to tile and keeps only chains that form one
 * open line or one ring. activateRoads() needs both of its flags, uses them up and moves the roads
 * first in the grid, then through the action handler, which gets the finished moves.
 */
#include "play/idle/MovingPlatformManager.h"

#include <algorithm>

#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

namespace {

using Tile = Ref<BackTileBase>;
using Tiles = std::vector<Tile>;

// The back tile that many steps along the arrow.
Tile along(const Tile& tile, int steps) {
  const Cell dir = tile->getPlatformDirection();
  return Solver::getInstance().getBackTile(tile->col + steps * dir.col, tile->row + steps * dir.row);
}

Tile nextOf(const Tile& tile) {
  const Tile ahead = along(tile, 1);
  return ahead && ahead->isMovingPlatform() ? ahead : nullptr;
}

// The conveyor tiles that point into this one.
Tiles feedersOf(const Tile& tile) {
  Tiles feeders;
  for (const Cell side : {Cell{-1, 0}, {0, -1}, {1, 0}, {0, 1}}) {
    const Tile beside = Solver::getInstance().getBackTile(tile->col + side.col, tile->row + side.row);
    if (beside && beside->isMovingPlatform() && nextOf(beside) == tile) feeders.push_back(beside);
  }
  return feeders;
}

// All tiles that hang together with this one by their arrows.
Tiles chainOf(const Tile& start) {
  Tiles chain{start};
  // The list grows while it is walked, hence the index. The count check keeps tiles unique, which
  // also ends the walk on a ring. Tiles come in order of discovery, not of travel.
  for (std::size_t i = 0; i < chain.size(); ++i) {
    Tiles linked = feedersOf(chain[i]);
    linked.push_back(nextOf(chain[i]));
    for (const Tile& tile : linked) {
      if (tile && std::ranges::count(chain, tile) == 0) chain.push_back(tile);
    }
  }
  return chain;
}

// Finds the ends; false if the chain is no road.
bool complete(RoadObject& road) {
  for (const Tile& tile : road.bkTiles) {
    const Tiles feeders = feedersOf(tile);
    // Two arrows into one tile would send two stones to the same cell.
    if (feeders.size() > 1) return false;
    if (feeders.empty()) road.startTile = tile;
    if (!nextOf(tile)) road.endTile = tile;
  }
  road.isCycle = !road.endTile;
  // An open road also needs to have no back tile right behind its start or right after its end.
  return road.isCycle || (!along(road.startTile, -1) && !along(road.endTile, 1));
}

// What cannot move stops its road. The end of an open one lifts all that is no part of the board itself.
bool isBlocked(const RoadObject& road) {
  return std::ranges::any_of(road.bkTiles, [&](const Tile& tile) {
    const auto stone = Solver::getInstance().getStone(tile->col, tile->row);
    if (!stone) return false;
    // A ring has no endTile, so there every stone must be movable.
    return tile == road.endTile ? stone->isHole() || TilesInfo::isObjectCell(stone->type)
                                : !stone->isTileMovable();
  });
}

void moveRoad(const Ref<RoadObject>& road) {
  Solver& solver = Solver::getInstance();
  std::vector<MovedTile> moves;
  std::optional<MovedTile> endMove;
  // All stones leave the grid before one is put back, or a stone moved ahead would overwrite one
  // not yet picked up. On a road from (0,0) to (2,0) pointing right, stones a, b, c become c, a,
  // b.
  for (const Tile& tile : road->bkTiles) {
    const MovedTile move{
        tile->getPlatformDirection(), solver.getStone(tile->col, tile->row), {tile->col, tile->row}};
    solver.putStone(tile->col, tile->row, nullptr);
    if (tile == road->endTile) {
      // Kept even if the end cell is empty; a ring leaves endMove unset.
      endMove = move;
    } else if (move.tile) {
      moves.push_back(move);
    }
  }
  for (const auto& [dir, stone, from] : moves) {
    solver.setTileInNewPlace(stone, from.col + dir.col, from.row + dir.row);
  }
  if (endMove) solver.setTileInNewPlace(endMove->tile, road->startTile->col, road->startTile->row);
  Controller::loc()->actionHandler->roadMoveAction(road, std::move(moves), endMove);
}

}  // namespace

std::vector<Ref<RoadObject>> MovingPlatformManager::createRoads() {
  const Solver& solver = Solver::getInstance();
  std::vector<Ref<RoadObject>> roads;
  for (int row = 0; row < solver.vertLen(); ++row) {
    for (int col = 0; col < solver.horLen(); ++col) {
      const Tile tile = solver.getBackTile(col, row);
      if (!tile || !tile->isMovingPlatform()) continue;
      if (std::ranges::any_of(roads, [&](const auto& road) { return road->isHaveTile(col, row); })) continue;
      roads.push_back(
          std::make_shared<RoadObject>(RoadObject{.id = int(roads.size()), .bkTiles = chainOf(tile)}));
    }
  }
  // Chains that are no road go only after the scan, so that their tiles are not gathered again
  // from the next one. Ids can then have gaps: if 1 is dropped from 0, 1 and 2, the others keep
  // theirs.
  std::erase_if(roads, [](const auto& road) { return !complete(*road); });
  return roads;
}

bool MovingPlatformManager::activateRoads() {
  if (!isCanMove || !isUserMove) return false;
  isCanMove = isUserMove = false;
  bool isMoving = false;
  for (const Ref<RoadObject>& road : Solver::getInstance().roadsVec) {
    if (isBlocked(*road)) continue;
    moveRoad(road);
    isMoving = true;
  }
  return isMoving;
}
