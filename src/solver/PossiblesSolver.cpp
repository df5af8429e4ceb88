/*
 * Finds the neighbouring places where a stone would complete a line of three or more or a two by
 * two square. Places are plain indexes, a step is an offset added to one, and the board is only
 * read. getCombinationFromPos collects the matches with their stones, while lookForPossibles asks
 * completesMatch for a yes or no and stops at the first. Both paths test the same shapes, so a new
 * shape has to go into both.
 */
#include "solver/PossiblesSolver.h"

#include <algorithm>

namespace {

constexpr int RIGHT = 1, DOWN = BoardCells::DOWN;

struct Way {
  PossibleMatchInfo::Direction dir;
  int forward;
  int side;  // across the way; the other side is its negative
};
constexpr Way WAYS[] = {{PossibleMatchInfo::DIR_UP, -DOWN, RIGHT},
                        {PossibleMatchInfo::DIR_DOWN, DOWN, RIGHT},
                        {PossibleMatchInfo::DIR_LEFT, -RIGHT, DOWN},
                        {PossibleMatchInfo::DIR_RIGHT, RIGHT, DOWN}};

}  // namespace

// A locked stone cannot make room, and a candy in an empty jar's place would fill the jar.
bool PossiblesSolver::isTarget(int place, int kind) const {
  return board_.isMovable(place) &&
         !((board_.state[place] & BoardCells::EMPTY_JAR) && TilesInfo::isColor(kind));
}

PossibleMoves PossiblesSolver::getCombinationFromPos(int col, int row) const {
  using Info = PossibleMatchInfo;
  PossibleMoves moves;
  const int from = BoardCells::placeOf(col, row);
  if (!board_.isMovable(from)) return moves;

  // The moved stone comes first in places and counts in len, so a plain line of three has len 3;
  // the place it moves to is not recorded.
  const auto start = [&](Info::Direction dir, Info::Type type) -> Info& {
    Info& move = moves.add();
    move.dir = dir;
    move.type = type;
    move.len = 0;
    move.places[move.len++] = std::uint8_t(from);
    return move;
  };
  if (board_.state[from] & BoardCells::BOOSTER) start(Info::DIR_NONE, Info::TYPE_BOOSTER);
  const int kind = board_.kind[from];
  // Places of kind 0 would otherwise match one another as equals.
  if (kind == 0) return moves;

  // Adds the stones of this kind from a place on, at most `most` of them.
  const auto addRun = [&](Info& move, int place, int step, int most = BoardCells::MAX_COLUMNS) {
    // Stops at the first other kind. A step of 0 needs a most of 1, or the same place would be
    // added repeatedly.
    for (; most > 0 && same(place, kind); place += step, --most)
      move.places[move.len++] = std::uint8_t(place);
  };

  for (const Way& way : WAYS) {
    const int to = from + way.forward;
    if (!isTarget(to, kind)) continue;
    const int beyond = to + way.forward;
    const Info::Type across = way.side == RIGHT ? Info::TYPE_HOR : Info::TYPE_VER;

    for (const int side : {way.side, -way.side}) {
      // The target is one corner of the square and these are the other three. Stones further along
      // its lines are taken too, at most two each way.
      if (same(to + side, kind) && same(beyond + side, kind) && same(beyond, kind)) {
        Info& move = start(way.dir, Info::TYPE_QUAD);
        addRun(move, to + side, side, 2);
        addRun(move, beyond, way.forward, 2);
        addRun(move, beyond + side, 0, 1);
        addRun(move, to - side, -side, 2);
      }
      if (same(to + side, kind) && (same(to + 2 * side, kind) || same(to - side, kind))) {
        Info& move = start(way.dir, across);
        addRun(move, to + side, side);
        addRun(move, to - side, -side);
        // One stone ahead would make only two in that direction, so a cross needs both.
        if (same(beyond, kind) && same(beyond + way.forward, kind)) {
          addRun(move, beyond, way.forward);
          move.type = Info::TYPE_CROSS;
        }
      }
    }
    if (same(beyond, kind) && same(beyond + way.forward, kind)) {
      Info& move = start(way.dir, across == Info::TYPE_HOR ? Info::TYPE_VER : Info::TYPE_HOR);
      addRun(move, beyond, way.forward);
    }
  }
  // A booster entry has len 1 and a match at least 3, so the booster comes last; equal lengths
  // have no fixed order.
  std::sort(moves.begin(), moves.end(), [](const Info& a, const Info& b) { return a.len > b.len; });
  return moves;
}

// Expects a kind other than 0, which the caller checks. Going right from place p, the target is p
// + 1 and the line ahead needs p + 2 and p + 3.
bool PossiblesSolver::completesMatch(int from, int forward) const {
  const int kind = board_.kind[from], to = from + forward, beyond = to + forward;
  if (!isTarget(to, kind)) return false;
  const int side = forward == RIGHT || forward == -RIGHT ? DOWN : RIGHT;
  const bool ahead = same(beyond, kind), left = same(to - side, kind), right = same(to + side, kind);
  return (ahead && same(beyond + forward, kind)) || (left && right) || (left && same(to - 2 * side, kind)) ||
         (right && same(to + 2 * side, kind)) || (ahead && left && same(beyond - side, kind)) ||
         (ahead && right && same(beyond + side, kind));
}

bool PossiblesSolver::lookForPossibles() const {
  for (int row = 0; row < board_.rows; ++row) {
    for (int col = 0; col < board_.columns; ++col) {
      const int from = BoardCells::placeOf(col, row);
      if (!board_.isMovable(from)) continue;
      // A movable booster counts as a possible move whatever its neighbours are.
      if (board_.state[from] & BoardCells::BOOSTER) return true;
      if (board_.kind[from] == 0) continue;
      for (const Way& way : WAYS) {
        if (completesMatch(from, way.forward)) return true;
      }
    }
  }
  return false;
}
