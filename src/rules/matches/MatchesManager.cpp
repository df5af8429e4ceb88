/*
 * Turns the raw matches of the solver and the two swapped stones into typed records of what a move
 * sets off, and answers the questions that follow. `getMatchesData` builds the list: simple
 * matches first, then baskets, nuts, a bottle or double swap, and last a fired booster. Further
 * methods work on such records: they retype matches beside a sock, find the shape of a match, pick
 * the cell for a new booster and combine two boosters. Sock marks and the doubled flag are kept on
 * the stones themselves, so they outlast the call that sets them.
 */
#include "rules/matches/MatchesManager.h"

#include <algorithm>
#include <ranges>

#include "rules/grid/Solver.h"
#include "rules/matches/MatchShape.h"

namespace {

OneMatchData record(OneMatchData::Type type, Stones stones) {
  OneMatchData match;
  match.type = type;
  match.tiles = std::move(stones);
  match.needCreateSomething = type == OneMatchData::TYPE_BOTTLE || type == OneMatchData::TYPE_DOUBLE;
  return match;
}

bool isInAny(const Ref<StoneBase>& stone, const std::vector<OneMatchData>& matches) {
  return std::ranges::any_of(matches, [&](const OneMatchData& match) {
    return MatchesManager::isHaveTileInMatch(stone, match.tiles);
  });
}

}  // namespace

// Either stone may be null, as when matches are sought without a swap. The call changes state: it
// empties the solver's additional tiles and may set `doubled` on both stones.
MatchesNewData MatchesManager::getMatchesData(const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  MatchesNewData data{.matches = {}, .firstStone = first, .secondStone = second};
  auto& matches = data.matches;
  for (const Match& match : solver_.lookForMatches()) {
    Stones stones;
    for (int i = 0; i < match.size(); ++i) stones.push_back(solver_.getStonePnt(match.cell(i)));
    matches.push_back(record(OneMatchData::TYPE_SIMPLE, std::move(stones)));
  }
  if (!solver_.additionTilesToDelete.empty()) {
    matches.push_back(record(OneMatchData::TYPE_END_LVL, std::move(solver_.additionTilesToDelete)));
    // A moved-from vector has no promised content; clearing it makes sure the next call does not
    // record these tiles again.
    solver_.additionTilesToDelete.clear();
  }
  // Runs before the nuts and the swap are recorded, so it can only break up the simple and
  // end-of-level matches.
  formatMatchesByPlatform(matches);
  if (Stones nuts = solver_.findDownMovableStone(); !nuts.empty()) {
    matches.push_back(record(OneMatchData::TYPE_DOWN, std::move(nuts)));
  }

  if (first && second && first != second) {
    if (Solver::isThisBottleMatch(*first, *second)) {
      matches.push_back(record(OneMatchData::TYPE_BOTTLE, {second, first}));
    } else if (first->type == second->type && !first->isBoosterTile() && !first->downMovable()) {
      // Two stones of one type become a double even if the swap lines up nothing;
      // `formatMatchesBySock` later passes over doubled stones when it looks for contact.
      first->doubled = second->doubled = true;
      matches.push_back(record(OneMatchData::TYPE_DOUBLE, {second, first}));
    }
  }

  // A swapped booster fires when its partner is resolved, or when the swap did nothing else.
  const auto isBooster = [](const Ref<StoneBase>& stone) { return stone && stone->isBoosterTile(); };
  Ref<StoneBase> fired;
  // With nothing else recorded, the first stone has precedence if both are boosters. Otherwise a
  // booster needs its partner in some record, and the second stone is asked first.
  if (matches.empty()) {
    fired = isBooster(first) ? first : isBooster(second) ? second : nullptr;
  } else if (isBooster(second) && isInAny(first, matches)) {
    fired = second;
  } else if (isBooster(first) && isInAny(second, matches)) {
    fired = first;
  }
  if (fired) matches.push_back(record(OneMatchData::TYPE_BOOSTER, {fired}));

  // Done last so that it reaches every record, the booster's included; `getMaxSimpleForm` and
  // `formatMatchesBySock` work from the coordinates.
  for (OneMatchData& match : matches) match.convertToCoord();
  return data;
}

// Whatever stands on a basket that wants it goes in; the rest of its match stays on the board.
void MatchesManager::formatMatchesByPlatform(std::vector<OneMatchData>& matches) const {
  const auto goesIn = [this](const Ref<StoneBase>& stone) {
    return stone->lockCount() == 0 && solver_.isWantedByPlatform(*stone);
  };
  Stones taken;
  // Checks for duplicates because a stone can come both from a match and from the solver's own
  // list of basket tiles.
  const auto take = [&](const Ref<StoneBase>& stone) {
    if (goesIn(stone) && !isHaveTileInMatch(stone, taken)) taken.push_back(stone);
  };
  // Walking backwards makes erasing simple: `erase` returns the match behind the removed one, and
  // the decrement then leads to the one before it.
  for (auto match = matches.end(); match != matches.begin();) {
    --match;
    if (std::ranges::none_of(match->tiles, goesIn)) continue;
    std::ranges::for_each(match->tiles, take);
    // The whole match goes, even if only some stones go in: of five stones with two on a basket,
    // two are taken and three are no longer matched.
    match = matches.erase(match);
  }
  // Adds the stones the solver reports for baskets without any match; all that go in end up in a
  // single record.
  std::ranges::for_each(solver_.lookForPlatformTiles(), take);
  if (!taken.empty()) matches.push_back(record(OneMatchData::TYPE_PLATFORM, std::move(taken)));
}

// One stone beside a sock is enough to turn its whole match into a sock match, and then all its
// stones are marked, including those that touch nothing. Boosters, nuts, doubled stones, zephyr,
// empty bottles and immovable stones do not count as contact. The marks stay until
// `clearSockMarks`.
void MatchesManager::formatMatchesBySock(std::vector<OneMatchData>& matches) const {
  const auto touchesSock = [](const Ref<StoneBase>& stone) {
    if (stone->isBoosterTile() || !stone->isTileMovable() || stone->downMovable() || stone->doubled ||
        stone->type == TilesInfo::BACK_ZEPHYR || stone->type == TilesInfo::TILE_SPEC_BOTTLE) {
      return false;
    }
    return std::ranges::any_of(stone->neighbourArr(),
                               [](const auto& neighbour) { return neighbour->type == TilesInfo::TILE_SOCK; });
  };
  for (OneMatchData& match : matches) {
    if (match.isPanelBooster() || match.type == OneMatchData::TYPE_BOTTLE ||
        match.type == OneMatchData::TYPE_PLATFORM) {
      continue;
    }
    const Stones stones = match.getVecTilesFromCoords();
    if (std::ranges::none_of(stones, touchesSock)) continue;
    match.type = OneMatchData::TYPE_SOCK;
    for (const Ref<StoneBase>& stone : stones) stone->marked = true;
  }
}

void MatchesManager::clearSockMarks() const {
  solver_.forEachStone([](const Ref<StoneBase>& stone) { stone->marked = false; });
}

// Needs the coordinates filled in, and reads the board as it is now: stones whose weight is
// already gone add nothing.
void MatchesManager::getMaxSimpleForm(OneMatchData& match) const {
  match.matchForm = findShape(solver_.cells(), match.coordinates);
}

// First looks for the preferred cell, then settles for any movable stone whose cell is not yet
// promised in `toCreate`. The result is empty when neither exists, so callers must be ready to
// create nothing.
std::optional<StoneInfo> MatchesManager::getBoosterCreationInfo(const Stones& stones,
                                                                const Ref<StoneBase>& first,
                                                                const Ref<StoneBase>& second,
                                                                const std::vector<StoneInfo>& toCreate,
                                                                int typeForCreate) const {
  int index = 0;
  auto place = std::ranges::find_if(stones, [&](const Ref<StoneBase>& stone) {
    // `index` counts refused stones too, because the rule depends on the position within the
    // match.
    return canCreateSomefingTileInThis(first, second, stone, index++, true, toCreate, stones);
  });
  if (place == stones.end()) {
    place = std::ranges::find_if(stones, [&](const Ref<StoneBase>& stone) {
      return stone->isTileMovable() && !isHaveInExtended(*stone, toCreate);
    });
  }
  if (place == stones.end()) return std::nullopt;
  return StoneInfo{
      .col = (*place)->col, .row = (*place)->row, .type = typeForCreate, .isNeedAnimateAppearance = true};
}

bool MatchesManager::canCreateSomefingTileInThis(const Ref<StoneBase>& first, const Ref<StoneBase>& second,
                                                 const Ref<StoneBase>& stone, int index, bool needCreate,
                                                 const std::vector<StoneInfo>& toCreate,
                                                 const Stones& stones) {
  if (!needCreate || isHaveInExtended(*stone, toCreate) || !stone->isTileMovable()) return false;
  // Without a swap the first stone is passed over: in a match of four the booster goes to the
  // second stone, or to the third if the second cannot move.
  if (!first && !second) return index >= 1;
  if (!first || !second) return false;
  // A pair creates on the cell of `first` only; larger matches accept whichever swapped stone
  // comes earlier in the list.
  if (stones.size() == 2 && stone == first) return true;
  if (stones.size() > 2 && (stone == first || stone == second)) return true;
  // Neither swapped stone belongs to this match, so it is a side effect of the move and uses its
  // second stone.
  return index == 1 && !isHaveTileInMatch(first, stones) && !isHaveTileInMatch(second, stones);
}

OneMatchData::MegaBooster MatchesManager::getTwoBoostersAction(const StoneBase& a, const StoneBase& b) {
  using M = OneMatchData;
  // Rows and columns run bomb, horizontal arrow, vertical arrow, cross, colour killer. The table
  // is symmetric, so the order of the boosters does not matter: a horizontal arrow with a killer
  // reads [1][4], the reverse [4][1], and both give MEGA_BOOSTER_COLOR_PL_HORIZ. A new kind needs
  // a row and a column as well as a case in `kindOf`.
  static constexpr M::MegaBooster TABLE[5][5] = {
      {M::MEGA_BOOSTER_MEGABOMB, M::MEGA_BOOSTER_MBOMB_HORIZ, M::MEGA_BOOSTER_MBOMB_VERTIC,
       M::MEGA_BOOSTER_MBOMB_CROSS, M::MEGA_BOOSTER_COLOR_PL_BOMB},
      {M::MEGA_BOOSTER_MBOMB_HORIZ, M::MEGA_BOOSTER_CROSS, M::MEGA_BOOSTER_CROSS,
       M::MEGA_BOOSTER_HOR_PL_CROSS, M::MEGA_BOOSTER_COLOR_PL_HORIZ},
      {M::MEGA_BOOSTER_MBOMB_VERTIC, M::MEGA_BOOSTER_CROSS, M::MEGA_BOOSTER_CROSS,
       M::MEGA_BOOSTER_VERT_PL_CROSS, M::MEGA_BOOSTER_COLOR_PL_VERT},
      {M::MEGA_BOOSTER_MBOMB_CROSS, M::MEGA_BOOSTER_HOR_PL_CROSS, M::MEGA_BOOSTER_VERT_PL_CROSS,
       M::MEGA_BOOSTER_MEGACROSS, M::MEGA_BOOSTER_COLOR_PL_CROSS},
      {M::MEGA_BOOSTER_COLOR_PL_BOMB, M::MEGA_BOOSTER_COLOR_PL_HORIZ, M::MEGA_BOOSTER_COLOR_PL_VERT,
       M::MEGA_BOOSTER_COLOR_PL_CROSS, M::MEGA_BOOSTER_MEGACOLOR}};
  const auto kindOf = [](const StoneBase& stone) {
    if (stone.bomb()) return 0;
    if (stone.arrowHorizBomb()) return 1;
    if (stone.arrowVertiBomb()) return 2;
    if (stone.arrowCrossBomb()) return 3;
    return stone.killer() ? 4 : -1;
  };
  const int row = kindOf(a), column = kindOf(b);
  // The -1 of a stone that is no such booster must be caught before it is used as an index.
  return row < 0 || column < 0 ? M::MEGA_BOOSTER_NONE : TABLE[row][column];
}

// Cells without a stone are skipped, so the result can be shorter than `cells` and its indices
// need not agree with theirs.
Stones MatchesManager::getVecStonesByCoord(const std::vector<Cell>& cells) {
  Stones stones;
  for (const Cell cell : cells) {
    if (auto stone = Solver::getInstance().getStonePnt(cell)) stones.push_back(std::move(stone));
  }
  return stones;
}

int MatchesManager::getMatchCount(const Stones& stones) {
  int weight = 0;
  for (const Ref<StoneBase>& stone : stones) weight += stone ? stone->tileCounter() : 0;
  return weight;
}

// Only the first three stones are compared, so a bent match is judged by how its list begins. An
// empty list counts as vertical, and as horizontal too.
bool MatchesManager::isVerticalMatch(const Stones& stones) {
  return std::ranges::all_of(stones | std::views::take(3),
                             [&](const auto& stone) { return stone->col == stones[0]->col; });
}

bool MatchesManager::isHorizontalMatch(const Stones& stones) {
  return std::ranges::all_of(stones | std::views::take(3),
                             [&](const auto& stone) { return stone->row == stones[0]->row; });
}

bool MatchesManager::isHaveTileInMatch(const Ref<StoneBase>& stone, const Stones& stones) {
  return std::ranges::find(stones, stone) != stones.end();
}

// Compares cells, not stones, so that two new tiles are never placed on the same cell.
bool MatchesManager::isHaveInExtended(const StoneBase& stone, const std::vector<StoneInfo>& toCreate) {
  return std::ranges::any_of(
      toCreate, [&](const StoneInfo& info) { return info.col == stone.col && info.row == stone.row; });
}
