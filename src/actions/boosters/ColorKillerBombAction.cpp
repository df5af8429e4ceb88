/*
 * Starts the sweep of one colour by a colour killer. run() checks that the killer may fire, picks
 * the colour and the cells into oneColorKill, uses the booster up and then begins the sweep. The
 * colour depends on what the killer was swapped with.
 */
#include "actions/boosters/ColorKillerBombAction.h"

#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr int NO_COLOR = -1;

// Of the level's colours, by the stones that nothing covers. Empty jars only when nothing else is left.
int mostFrequentColor(Solver& grid) {
  grid.calculateTilesCountForChange();
  int best = NO_COLOR, most = 0;
  for (const int color : grid.colors) {
    const int count = grid.frontElemsCount[color];
    // On a tie the colour that comes earlier in the list wins: counts of 7, 9 and 9 choose the
    // second. A colour without free stones never wins, since the count must exceed 0.
    if (color != TilesInfo::TILE_SPEC_BOTTLE && count > most) best = color, most = count;
  }
  const bool hasJars = grid.isHaveTypeInColorsArr(TilesInfo::TILE_SPEC_BOTTLE) &&
                       grid.frontElemsCount[TilesInfo::TILE_SPEC_BOTTLE] > 0;
  return best == NO_COLOR && hasJars ? TilesInfo::TILE_SPEC_BOTTLE : best;
}

}  // namespace

void ColorKillerBombAction::run() {
  loc()->boosterColorKiller->playSound();
  const auto stone = Solver::getInstance().getStonePnt(cell_);
  // Even when nothing fires the action ends after a wait, because the wave can't settle before
  // that.
  if (!stone || !(stone->isCanBoosterActivated || areBoosters(firstStone_, secStone_)))
    return endAfter(GamePlayConfig::SIMPLE_BOMB_WAITE_TIME);
  oneColorKill->killerTile = stone;
  chooseTargets();
  useUpBooster(stone);
  sweep();
}

Ref<StoneBase> ColorKillerBombAction::partner() const {
  if (!firstStone_ || !secStone_ || firstStone_ == secStone_) return nullptr;
  // If both stones are killers, the second one is the partner.
  const auto other = firstStone_->killer() ? secStone_ : secStone_->killer() ? firstStone_ : nullptr;
  return other && !other->downMovable() && other->type != TilesInfo::TILE_SPEC_BOTTLE ? other : nullptr;
}

void ColorKillerBombAction::chooseTargets() {
  Solver& grid = Solver::getInstance();
  ColorKillerData& sweep = *oneColorKill;
  const auto other = partner();
  sweep.needCreateSomefing = other && other->isBoosterTile();
  sweep.creationType = sweep.needCreateSomefing ? other->type : 0;
  // A plain partner gives its own colour. With a booster as partner, or none, the most frequent
  // colour is swept, and a booster's type is kept in creationType.
  const int color = other && !other->isBoosterTile() ? other->type : mostFrequentColor(grid);
  grid.forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->type != color || !stone->isTileCanColorKiller()) return;
    sweep.killCoords.push_back(stone->coordinats());
    // Set only along with a target, so it keeps its former value when no stone fits.
    sweep.killType = color;
  });
}
