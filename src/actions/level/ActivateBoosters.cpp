/*
 * Hands all boosters found on the board to the tile changer as tiles to delete. If there are none,
 * it picks random stones, one for each move left, and converts them one by one; run() then comes
 * again and finds the new boosters.
 */
#include "actions/level/ActivateBoosters.h"

#include "actions/level/BoosterPlacement.h"
#include "basics/MMath.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/TileChanger.h"
#include "rules/grid/Solver.h"

namespace {
// The middle one comes as often as the two others together.
constexpr int KINDS[] = {TilesInfo::TILE_NOCOLOR_BOMB, TilesInfo::TILE_NOCOLOR_HOR_ARROW,
                         TilesInfo::TILE_NOCOLOR_VERT_ARROW};
constexpr double SPACING = 0.15, FUSE = 1;
}  // namespace

void ActivateBoosters::run() {
  Solver& solver = Solver::getInstance();
  Stones boosters;
  solver.forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->isBoosterTile()) boosters.push_back(stone);
  });
  if (!boosters.empty()) {
    solver.additionTilesToDelete = std::move(boosters);
    return loc()->tileChanger->removeTilesCreateNewCheck();
  }
  toConvert_ = solver.gridToRandomizedVec();
  // Bounded by the stones there are: 10 moves and 6 stones give 6. The lower bound keeps a
  // negative number from becoming a huge size.
  toConvert_.resize(std::clamp(loc()->movesLeft(), 0, int(toConvert_.size())));
  toConvert_.empty() ? onFinishDelay() : convertNext();
}

void ActivateBoosters::convertNext() {
  placeBooster(toConvert_.back()->coordinats(), KINDS[MMath::randomInt(0, 2)]);
  toConvert_.pop_back();
  // Each conversion counts as a move made, and listeners hear of it one at a time.
  ++loc()->_level->_moveCount;
  loc()->_level->onDoMove.dispatch();
  // The longer wait is for the movies: a booster is on the grid only after its movie has ended,
  // and run() searches the grid.
  if (toConvert_.empty()) return continueAfter(FUSE, bind(this, &ActivateBoosters::run));
  continueAfter(SPACING, bind(this, &ActivateBoosters::convertNext));
}
