/*
 * Rewrites the records of a step in place before actions are made from them. Two rules work on the
 * whole list, dropping lines that share a candy with a jar and moving platforms forward. The
 * others take one record and may turn it into a booster creation or a joint firing; the size and
 * shape of the match decide which booster it becomes.
 */
#include "play/waves/MatchRules.h"

#include <algorithm>

#include "rules/grid/Solver.h"

using M = OneMatchData;
using T = TilesInfo;

namespace {

// How many stones make which booster; a double stone counts twice.
constexpr int ARROW_WEIGHT = 4, CROSS_WEIGHT = 5, KILLER_WEIGHT = 6;

// An arrow points along the swap; in a cascade, across the line.
bool isArrowVertical(const Stones& stones, const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  // Two stones are a merge, and the pair itself gives the direction: (3,4) with (3,5) makes a
  // vertical arrow.
  if (stones.size() == 2) return stones[0]->col == stones[1]->col;
  return first && second ? first->col == second->col : MatchesManager::isHorizontalMatch(stones);
}

}  // namespace

std::optional<int> MatchRules::boosterFor(int weight, bool isSquare, bool isVertical) {
  // The order settles overlaps. A square of weight 4 gives a bomb and not an arrow, but a square
  // of weight 5 gives a cross arrow.
  if (weight >= KILLER_WEIGHT) return T::TILE_COLOR_KILLER;
  if (weight == CROSS_WEIGHT) return T::TILE_NOCOLOR_CROSS_ARROW;
  if (isSquare) return T::TILE_NOCOLOR_BOMB;
  if (weight == ARROW_WEIGHT) return isVertical ? T::TILE_NOCOLOR_VERT_ARROW : T::TILE_NOCOLOR_HOR_ARROW;
  return std::nullopt;
}

void MatchRules::formatMatchByJamBottle(std::vector<M>& matches) {
  const auto filling = std::ranges::find(matches, M::TYPE_BOTTLE, &M::type);
  if (filling == matches.end()) return;
  for (const Ref<StoneBase>& stone : filling->getVecTilesFromCoords()) {
    // The jar is passed over to reach the candy that fills it; other records containing the
    // candy's cell are dropped.
    if (stone->type == T::TILE_SPEC_BOTTLE) continue;
    std::erase_if(matches, [&](const M& match) {
      return match.type != M::TYPE_BOTTLE && std::ranges::count(match.coordinates, stone->coordinats()) > 0;
    });
    // Erasing may have moved the records, so `filling` must not be used after this.
    return;
  }
}

void MatchRules::sortMatchesByPlatform(std::vector<M>& matches) {
  std::ranges::stable_partition(matches, [](const M& match) { return match.type == M::TYPE_PLATFORM; });
}

void MatchRules::formatMatchesForBoosters(M& match, const Ref<StoneBase>& first,
                                          const Ref<StoneBase>& second) {
  if (match.type != M::TYPE_SIMPLE && match.type != M::TYPE_DOUBLE) return;
  const Stones stones = match.getVecTilesFromCoords();
  if (stones.empty() || match.getElemType() == T::TILE_SPEC_ONE) return;
  Solver::getInstance().matchesMan.getMaxSimpleForm(match);
  const auto& shape = match.matchForm;
  // A pair without a shape is a merge and goes on; anything else without a shape creates nothing.
  if (!shape && stones.size() != 2) return;
  const int weight = shape ? shape->count : MatchesManager::getMatchCount(stones);
  // When the first stone is a booster, only a shape of weight 4 or less can still create one.
  if (stones[0]->isBoosterTile() && (!shape || weight > ARROW_WEIGHT)) return;
  const bool isSquare = shape && shape->form == MatchFormData::FORM_QUAD;
  if (const auto booster = boosterFor(weight, isSquare, isArrowVertical(stones, first, second))) {
    match.type = M::FOR_BOOSTER_CREATE;
    match.typeForCreate = *booster;
  }
}

void MatchRules::findTwoBoostersMatch(M& match, const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  if (match.matchLen() != 1 || !first || !second || first == second) return;
  if (!first->isBoosterTile() || !second->isBoosterTile()) return;
  // Neither booster may go off by itself, as the joint action stands for both.
  first->isCanBoosterActivated = second->isCanBoosterActivated = false;
  match.type = M::TYPE_MEGA_BOOSTER;
  match.megaBoosterType = MatchesManager::getTwoBoostersAction(*first, *second);
}
