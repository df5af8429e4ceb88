/*
 * Works out what each possible move does at once, on its own copy of the sight of the board. The
 * constructor swaps the two stones, then play() picks the one case that fits the pair and notes
 * the outcome in fates, hits and made; moves that it refuses are dropped from the list. Nothing is
 * taken off the board: a stone that goes is only marked in fates, so later steps still find it
 * there and use the mark to avoid handling it twice.
 */
#include "player/Forecast.h"

#include <algorithm>

#include "play/waves/MatchRules.h"
#include "rules/grid/Solver.h"
#include "rules/matches/MatchFinder.h"
#include "rules/matches/MatchShape.h"

using M = OneMatchData;
using T = TilesInfo;

namespace {

constexpr int FAR = BoardCells::MAX_COLUMNS;  // reaches the edge from any cell
constexpr int HEAVIEST_STONE = 3;

// In a line or a square. Spares the whole search for the many swaps that do nothing.
bool isAmongItsLike(const BoardCells& board, Cell cell) {
  // Works with offsets into the array, so it may read one place past the edge of the board, where
  // no kind may stand. Kind 0 is like nothing, itself included.
  const int place = BoardCells::placeOf(cell.col, cell.row), kind = board.kind[place];
  const auto same = [&](int step) { return kind != 0 && board.kind[place + step] == kind; };
  // The first step is repeated at the end, so that each direction has the next one as its side:
  // right with down, down with left, and so on round all four squares.
  constexpr int STEPS[] = {1, BoardCells::DOWN, -1, -BoardCells::DOWN, 1};
  for (int i = 0; i < 4; ++i) {
    const int ahead = STEPS[i], aside = STEPS[i + 1];
    // Three in a line with this cell at the end or in the middle, or this cell as the corner of a
    // square.
    if (same(ahead) && (same(2 * ahead) || same(-ahead) || (same(aside) && same(ahead + aside)))) return true;
  }
  return false;
}

}  // namespace

Forecast::Forecast(const Sight& sight, Move move) : move(move), board(sight) {
  board.swap(move.from, move.to);
}

std::vector<Forecast> Forecast::ofAllMoves(const Sight& sight) {
  const auto isMovable = [&](Cell cell) { return sight.stone(cell) && sight.stone(cell)->isTileMovable(); };
  std::vector<Forecast> all;
  const auto consider = [&](Cell from, Cell to) {
    if (Forecast forecast(sight, {from, to}); forecast.play()) all.push_back(std::move(forecast));
  };
  sight.forEachCell([&](Cell from) {
    if (!isMovable(from)) return;
    const StoneBase& stone = *sight.stone(from);
    if (stone.isBoosterTile()) consider(from, from);
    for (const Cell to : Sight::around(from)) {
      if (!isMovable(to)) continue;
      // The direction matters only where the two become one: on the cell that the finger ends on.
      const StoneBase& other = *sight.stone(to);
      const bool unites = stone.type == other.type || Solver::isThisBottleMatch(stone, other) ||
                          (stone.isBoosterTile() && other.isBoosterTile());
      // Any other pair is tried once, rightward or downward: (2,3) with (3,3), but not (3,3) with
      // (2,3).
      if (unites || to.col > from.col || to.row > from.row) consider(from, to);
    }
  });
  return all;
}

bool Forecast::play() {
  // The stones have been swapped already, so first is the one that the finger moved.
  const StoneBase &first = *board.stone(move.to), &second = *board.stone(move.from);
  // Has to come before the pairs: on a double tap both references are the same booster, which
  // would pass for two.
  if (move.isDoubleTap()) {
    fire(move.to);
  } else if (first.isBoosterTile() && second.isBoosterTile()) {
    firePair(first, second);
  } else if (Solver::isThisBottleMatch(first, second)) {
    made.push_back(
        {Solver::getJamColor(first, second), move.to, std::max(first.tileCounter(), second.tileCounter())});
  } else if (first.type == second.type) {
    // These do not merge, and a swap of two equal stones changes nothing, so the move does not
    // count.
    if (first.downMovable() || first.type == T::TILE_SPEC_BOTTLE) return false;
    merge();
  } else {
    if (isAmongItsLike(board.searchable(), move.from) || isAmongItsLike(board.searchable(), move.to)) {
      for (const Match& found : findMatches(board.searchable())) match(found);
    }
    const auto fires = [](const StoneBase& stone, const StoneBase& partner) {
      return stone.isBoosterTile() && !(stone.killer() && partner.type == T::TILE_SPEC_BOTTLE);
    };
    // Comes after the matches, so one move can do both: a booster fires even if its partner made
    // no match.
    if (fires(first, second)) {
      fire(move.to, &second);
    } else if (fires(second, first)) {
      fire(move.from, &first);
    } else {
      return isMatch;
    }
  }
  return true;
}

void Forecast::match(const Match& found) {
  isMatch = true;
  std::vector<Cell> cells;
  for (int i = 0; i < found.size(); ++i) cells.push_back(found.cell(i));
  const auto isLocked = [&](Cell cell) { return board.stone(cell)->lockCount() > 0; };

  bool feedsBasket = false;
  for (const Cell cell : cells) {
    // The basket must be right below the stone. Once one is fed, the rest of the match stays and
    // no booster is made.
    if (isLocked(cell) || !board.isWantedByBasket({cell.col, cell.row + 1}, found.kind)) continue;
    fates[cell] = INTO_BASKET;
    feedsBasket = true;
  }
  if (feedsBasket) return;

  // One stone beside a sock is enough to send all unlocked stones of the match into it.
  const bool feedsSock = std::ranges::any_of(cells, [&](Cell cell) { return touchesSock(cell); });
  for (const Cell cell : cells) {
    if (isLocked(cell)) {
      ++hits[cell];
    } else if (feedsSock) {
      fates[cell] = INTO_SOCK;
    } else {
      clear(cell);
    }
  }
  if (feedsSock) return;

  const Cell place = found.has(move.to) ? move.to : move.from;
  if (found.kind == T::TILE_SPEC_ONE) {
    // A match of weight 3 leaves a stone of weight 1, one of weight 4 a stone of weight 2.
    made.push_back({T::TILE_SPEC_FROM_ONE, place, found.weight - 2});
  } else if (const auto shape = findShape(board.searchable(), cells)) {
    const bool isSquare = shape->form == MatchFormData::FORM_QUAD;
    if (const auto booster = MatchRules::boosterFor(shape->count, isSquare, move.from.col == move.to.col)) {
      made.push_back({*booster, place});
    }
  }
}

void Forecast::merge() {
  const int type = board.stone(move.to)->type;
  const int weight = board.stone(move.to)->tileCounter() + board.stone(move.from)->tileCounter();
  // 1 and 2 still make one stone of 3, while 2 and 2 are too heavy and turn into something else.
  if (weight <= HEAVIEST_STONE) {
    made.push_back({type, move.to, weight});
  } else if (type == T::TILE_SPEC_ONE) {
    made.push_back({T::TILE_SPEC_FROM_ONE, move.to, HEAVIEST_STONE});
  } else {
    fates[move.from] = fates[move.to] = CLEARED;
    made.push_back({*MatchRules::boosterFor(weight, false, move.from.col == move.to.col), move.to});
  }
}

void Forecast::clear(Cell cell) {
  fates[cell] = CLEARED;
  for (const Cell beside : Sight::around(cell)) {
    const StoneBase* stone = board.stone(beside);
    // Counts once for each cleared neighbour, so a cookie between two of them is hit twice.
    if (stone && (stone->isCookies() || stone->zephyrCount() > 0)) ++hits[beside];
  }
}

void Forecast::fire(Cell cell, const StoneBase* partner) {
  const StoneBase& booster = *board.stone(cell);
  // The mark below must be set before any shot, or two boosters in reach of each other would fire
  // each other without end.
  fates[cell] = CLEARED;
  if (booster.bomb()) shootArea(cell, 1, 1);
  if (booster.arrowHorizBomb() || booster.arrowCrossBomb()) shootArea(cell, FAR, 0);
  if (booster.arrowVertiBomb() || booster.arrowCrossBomb()) shootArea(cell, 0, FAR);
  // A killer set off by a double tap or another booster has no partner and takes the commonest
  // colour.
  if (booster.killer()) shootType(partner && !partner->downMovable() ? partner->type : commonestColor());
}

void Forecast::firePair(const StoneBase& first, const StoneBase& second) {
  const Cell centre = move.to;
  fates[move.from] = fates[move.to] = CLEARED;
  const auto either = [&](bool (StoneBase::*is)() const) { return (first.*is)() || (second.*is)(); };

  if (first.killer() && second.killer()) {
    shootArea(centre, FAR, FAR);
  } else if (either(&StoneBase::killer)) {
    const int color = commonestColor();
    shootType(color);
    board.forEachCell([&](Cell cell) {
      // Only stones that the shot cleared become boosters, not those that were merely hit or went
      // into a sock.
      if (board.isOfType(cell, color) && fates[cell] == CLEARED) {
        made.push_back({first.killer() ? second.type : first.type, cell});
      }
    });
  } else {
    const bool hasCross = either(&StoneBase::arrowCrossBomb);
    const bool across = either(&StoneBase::arrowHorizBomb), down = either(&StoneBase::arrowVertiBomb);
    if (either(&StoneBase::bomb)) {
      shootArea(centre, 2, 2);
      if (across || hasCross) shootArea(centre, FAR, 0);
      if (down || hasCross) shootArea(centre, 0, FAR);
    } else {
      // A cross widens the line that its partner lacks: with a horizontal arrow it clears one row
      // and three columns, with another cross three of both. Two plain arrows clear one row and
      // one column.
      shootArea(centre, FAR, hasCross && !down ? 1 : 0);
      shootArea(centre, hasCross && !across ? 1 : 0, FAR);
    }
  }
}

void Forecast::shoot(Cell cell) {
  const StoneBase* stone = board.stone(cell);
  // Cells off the board come here too and count as empty. Hits set no fate, so an obstacle where
  // two lines cross is hit by both.
  if (!stone || fates[cell] != STAYS) return;
  if (!stone->canBoosterDeleteTile()) {
    ++hits[cell];
  } else if (stone->isBoosterTile()) {
    fire(cell);
  } else {
    fates[cell] = touchesSock(cell) ? INTO_SOCK : CLEARED;
    if (stone->type == T::TILE_SPEC_ONE) made.push_back({T::TILE_SPEC_FROM_ONE, cell, stone->tileCounter()});
  }
}

void Forecast::shootArea(Cell centre, int columnsAside, int rowsAside) {
  for (int row = centre.row - rowsAside; row <= centre.row + rowsAside; ++row) {
    for (int col = centre.col - columnsAside; col <= centre.col + columnsAside; ++col) shoot({col, row});
  }
}

void Forecast::shootType(int type) {
  board.forEachCell([&](Cell cell) {
    if (board.isOfType(cell, type)) shoot(cell);
  });
}

bool Forecast::touchesSock(Cell cell) const {
  return board.stone(cell)->isTileMovable() && std::ranges::any_of(Sight::around(cell), [&](Cell beside) {
           return board.isOfType(beside, T::TILE_SOCK);
         });
}

int Forecast::commonestColor() const {
  // Bottles count as 0, and of equals the first in the list wins. The list must not be empty.
  return std::ranges::max(Solver::getInstance().colors, {},
                          [&](int type) { return type == T::TILE_SPEC_BOTTLE ? 0 : board.count(type); });
}
