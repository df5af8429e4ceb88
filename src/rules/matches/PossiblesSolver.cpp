/*
 * Finds the swaps that would make a match by comparing kinds around a cell, without moving
 * anything. Cells are flat place numbers, so a neighbour is reached by adding RIGHT or DOWN. The
 * table WAYS feeds both getCombinationFromPos(), which collects whole moves with squares and
 * crosses, and getStoneToTurnFromPos(), which stops at the first line; makesLine() is the test
 * they share.
 */
#include "rules/matches/PossiblesSolver.h"

#include <algorithm>
#include <array>

#include "rules/grid/Solver.h"

namespace {

constexpr int RIGHT = 1, DOWN = BoardCells::DOWN;

// One step forward into a line that runs on to one side (and may begin on the other), or straight ahead.
struct Way {
  PossibleMatchInfo::Direction dir;
  int forward;
  int side;  // 0 for straight ahead
};
// Four directions, each with the line to either side and straight ahead. The order decides which
// neighbour getStoneToTurnFromPos() returns when several fit.
constexpr Way WAYS[] = {
    {PossibleMatchInfo::DIR_DOWN, DOWN, RIGHT},  {PossibleMatchInfo::DIR_RIGHT, RIGHT, 0},
    {PossibleMatchInfo::DIR_UP, -DOWN, RIGHT},   {PossibleMatchInfo::DIR_DOWN, DOWN, -RIGHT},
    {PossibleMatchInfo::DIR_LEFT, -RIGHT, 0},    {PossibleMatchInfo::DIR_UP, -DOWN, -RIGHT},
    {PossibleMatchInfo::DIR_RIGHT, RIGHT, DOWN}, {PossibleMatchInfo::DIR_DOWN, DOWN, 0},
    {PossibleMatchInfo::DIR_LEFT, -RIGHT, DOWN}, {PossibleMatchInfo::DIR_RIGHT, RIGHT, -DOWN},
    {PossibleMatchInfo::DIR_UP, -DOWN, 0},       {PossibleMatchInfo::DIR_LEFT, -RIGHT, -DOWN}};

}  // namespace

// A locked stone cannot make room, and a candy in an empty jar's place would fill the jar.
bool PossiblesSolver::isTarget(int place, int kind) const {
  return board_.isMovable(place) &&
         !((board_.state[place] & BoardCells::EMPTY_JAR) && TilesInfo::isColor(kind));
}

// Only a sideways line may have stones on both sides of the target: straight ahead, the place
// behind it is the one being left. Stepping down in column 2 to a line on the right needs column 3
// and either 4 or 1 of the next row.
bool PossiblesSolver::makesLine(int from, int forward, int side) const {
  const int kind = board_.kind[from], to = from + forward, along = side ? side : forward;
  return kind && isTarget(to, kind) && same(to + along, kind) &&
         (same(to + 2 * along, kind) || (side && same(to - side, kind)));
}

PossibleMoves PossiblesSolver::getCombinationFromPos(int col, int row) const {
  using Info = PossibleMatchInfo;
  PossibleMoves moves;
  const int from = BoardCells::placeOf(col, row);
  if (!board_.isMovable(from)) return moves;

  const auto start = [&](Info::Direction dir, Info::Type type) -> Info& {
    Info& move = moves.add();
    move.dir = dir;
    move.type = type;
    move.len = 0;
    move.places[move.len++] = std::uint8_t(from);
    return move;
  };
  // A booster that also has a kind goes on to the search below, so 1 booster, 8 squares and 12
  // lines can add up to 21 moves.
  if (board_.state[from] & BoardCells::BOOSTER) start(Info::DIR_NONE, Info::TYPE_BOOSTER);
  const int kind = board_.kind[from];
  if (kind == 0) return moves;

  // Adds the stones of this kind from a place on, at most `most` of them.
  const auto addRun = [&](Info& move, int place, int step, int most = BoardCells::MAX_COLUMNS) {
    for (; most > 0 && same(place, kind); place += step, --most)
      move.places[move.len++] = std::uint8_t(place);
  };

  for (const auto [dir, forward, side] : WAYS) {
    const int to = from + forward, beyond = to + forward, along = side ? side : forward;
    if (side && isTarget(to, kind) && same(to + side, kind) && same(beyond + side, kind) &&
        same(beyond, kind)) {
      Info& move = start(dir, Info::TYPE_QUAD);
      // The square needs four stones; up to four more in line with the target are added, so len is
      // 4 to 8.
      addRun(move, to + side, side, 2);
      addRun(move, beyond, forward, 2);
      addRun(move, beyond + side, 0, 1);
      addRun(move, to - side, -side, 2);
    }
    if (!makesLine(from, forward, side)) continue;
    Info& move = start(dir, along == RIGHT || along == -RIGHT ? Info::TYPE_HOR : Info::TYPE_VER);
    addRun(move, to + along, along);
    if (!side) continue;
    addRun(move, to - side, -side);
    // An arm straight ahead counts only with two stones, which make three with the moved one.
    if (same(beyond, kind) && same(beyond + forward, kind)) {
      addRun(move, beyond, forward);
      move.type = Info::TYPE_CROSS;
    }
  }
  // A booster, with len 1, ends up last; equal lengths have no fixed order.
  std::sort(moves.begin(), moves.end(), [](const Info& a, const Info& b) { return a.len > b.len; });
  return moves;
}

bool PossiblesSolver::lookForPossibles() const {
  for (int row = 0; row < board_.rows; ++row) {
    for (int col = 0; col < board_.columns; ++col) {
      if (!getCombinationFromPos(col, row).empty()) return true;
    }
  }
  return false;
}

Ref<StoneBase> PossiblesSolver::getStoneToTurnFromPos(int col, int row) const {
  const int from = BoardCells::placeOf(col, row);
  for (const Way& way : WAYS) {
    if (makesLine(from, way.forward, way.side))
      return Solver::getInstance().getStonePnt(BoardCells::cellOf(from + way.forward));
  }
  return nullptr;
}

bool PossiblesSolver::isPossibleFromPos(int col, int row) const {
  if (getStoneToTurnFromPos(col, row)) return true;
  const int from = BoardCells::placeOf(col, row), kind = board_.kind[from];
  if (kind == 0) return false;
  // A third stone beside the gap that this one and the other leave can step into it.
  const auto canClose = [&](int other, int gap) {
    int third = 0;
    for (const int step : {RIGHT, -RIGHT, DOWN, -DOWN}) {
      const int place = gap + step;
      // The pair itself may touch the gap and must not count as the third stone.
      if (place != from && place != other) third += same(place, kind);
    }
    return third > 0 && same(other, kind) && isTarget(gap, kind);
  };
  // Only right and down are tried, so a pair is found from its left or upper stone. For stones in
  // columns 3 and 4 the gap is 2 or 5; for 3 and 5 it is 4.
  return std::ranges::any_of(std::array{RIGHT, DOWN}, [&](int step) {
    return canClose(from + step, from - step) || canClose(from + step, from + 2 * step) ||
           canClose(from + 2 * step, from + step);
  });
}
