#include "play/waves/MatchRules.h"

#include <algorithm>

#include "rules/grid/Solver.h"

using M = OneMatchData;
using T = TilesInfo;

namespace {

// How many stones make which booster; a double stone counts twice.
constexpr int ARROW_WEIGHT = 4, CROSS_WEIGHT = 5, KILLER_WEIGHT = 6;

// The arrow points along the swap; in a cascade, across the line.
int arrowOf(const Stones& stones, const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  bool isVertical = MatchesManager::isHorizontalMatch(stones);
  if (stones.size() == 2) {
    isVertical = stones[0]->col == stones[1]->col;
  } else if (first && second) {
    isVertical = first->col == second->col;
  }
  return isVertical ? T::TILE_NOCOLOR_VERT_ARROW : T::TILE_NOCOLOR_HOR_ARROW;
}

std::optional<int> boosterOf(const M& match, const Stones& stones, const Ref<StoneBase>& first,
                             const Ref<StoneBase>& second) {
  const auto& shape = match.matchForm;
  if (!shape && stones.size() != 2) return std::nullopt;
  const int weight = shape ? shape->count : MatchesManager::getMatchCount(stones);
  const bool isPlain = !stones[0]->isBoosterTile();
  if (weight >= KILLER_WEIGHT && isPlain) return T::TILE_COLOR_KILLER;
  if (weight == CROSS_WEIGHT && isPlain) return T::TILE_NOCOLOR_CROSS_ARROW;
  if (shape && shape->form == MatchFormData::FORM_QUAD) return T::TILE_NOCOLOR_BOMB;
  if (weight == ARROW_WEIGHT && (shape || isPlain)) return arrowOf(stones, first, second);
  return std::nullopt;
}

}  // namespace

void MatchRules::formatMatchByJamBottle(std::vector<M>& matches) {
  const auto filling = std::ranges::find(matches, M::TYPE_BOTTLE, &M::type);
  if (filling == matches.end()) return;
  for (const Ref<StoneBase>& stone : filling->getVecTilesFromCoords()) {
    if (stone->type == T::TILE_SPEC_BOTTLE) continue;
    std::erase_if(matches, [&](const M& match) {
      return match.type != M::TYPE_BOTTLE && std::ranges::count(match.coordinates, stone->coordinats()) > 0;
    });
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
  if (const auto booster = boosterOf(match, stones, first, second)) {
    match.type = M::FOR_BOOSTER_CREATE;
    match.typeForCreate = *booster;
  }
}

void MatchRules::findTwoBoostersMatch(M& match, const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  if (match.matchLen() != 1 || !first || !second || first == second) return;
  if (!first->isBoosterTile() || !second->isBoosterTile()) return;
  first->isCanBoosterActivated = second->isCanBoosterActivated = false;
  match.type = M::TYPE_MEGA_BOOSTER;
  match.megaBoosterType = MatchesManager::getTwoBoostersAction(*first, *second);
}
