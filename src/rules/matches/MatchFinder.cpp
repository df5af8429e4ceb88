/*
 * Finds the matches of a board in two passes that share one list of matches and one set of taken
 * stones. The first pass collects runs of three or more, joins those that cross, adds squares
 * unless parallel lines forbid it, drops what weighs 3 and sorts the rest by weight. The second
 * pass marks the stones of these heavy matches as taken and gathers free ones into squares, rows
 * and columns behind them. The order of the steps in `run` therefore decides which match gets a
 * stone.
 */
#include "rules/matches/MatchFinder.h"

#include <algorithm>
#include <cstdlib>

namespace {

constexpr int RIGHT = 1, DOWN = BoardCells::DOWN;

class Search {
 public:
  // `PlaceSet` has no initial values, so the set must be cleared before its first use.
  Search(const BoardCells& board, MatchList& found) : board_(board), found_(found) { taken_.clear(); }

  void run() {
    findLines(RIGHT);
    findLines(DOWN);
    const int lines = found_.size();
    merge([](const Match& a, const Match& b) { return a.form && b.form; });
    // Squares would weld parallel twins together: two rows of four, one above the other, would
    // become one match of 8 instead of two of 4. A shorter list means that lines have already been
    // joined, and then squares are let in regardless.
    if (found_.size() < lines || !hasParallelTwins()) {
      findSquares();
      merge([](const Match&, const Match&) { return true; });
    }
    keepHeavy();

    // What is still free, the plain lines of three among it, is found again behind the heavy ones.
    for (const Match& match : found_) taken_.add(match.set);
    // From here on `finish` marks stones as taken, so a row found now keeps its stones from the
    // columns searched after it.
    isRescan_ = true;
    findLooseSquares();
    findLines(RIGHT);
    findLines(DOWN);
  }

 private:
  // A taken stone reads as kind 0, which ends a run just as a place without a kind does.
  int freeKind(int place) const { return taken_.has(place) ? 0 : board_.kind[place]; }

  Match& start(int kind) {
    Match& match = found_.add();
    match.kind = std::uint8_t(kind);
    match.weight = match.count = 0;
    match.set.clear();
    return match;
  }
  // Does not look for duplicates; callers must not add a place twice, or its weight counts double
  // and `places` may overflow.
  void append(Match& match, int place) const {
    match.places[match.count++] = std::uint8_t(place);
    match.weight = std::uint8_t(match.weight + board_.weight[place]);
    match.set.add(place);
  }
  void finish(Match& match) {
    match.form = formOf(match);
    if (isRescan_) taken_.add(match.set);
  }

  // A match is a line where a movable stone of it stands between two others.
  Match::Form formOf(const Match& match) const {
    for (int i = 0; i < match.count; ++i) {
      const int place = match.places[i];
      if (!board_.isMovable(place)) continue;
      if (match.set.has(place - DOWN) && match.set.has(place + DOWN)) return Match::VERTICAL;
      if (match.set.has(place - RIGHT) && match.set.has(place + RIGHT)) return Match::HORIZONTAL;
    }
    return Match::NO_LINE;
  }

  void findLines(int step) {
    const int across = step == RIGHT ? DOWN : RIGHT;
    const int lines = step == RIGHT ? board_.rows : board_.columns;
    const int length = step == RIGHT ? board_.columns : board_.rows;
    for (int line = 0; line < lines; ++line) {
      int place = BoardCells::placeOf(0, 0) + line * across;
      const int end = place + length * step;
      while (place < end) {
        const int kind = freeKind(place);
        // The run is not checked against `end`: it stops at the first different kind, so the place
        // just past a row or column must not continue it.
        int next = place + step;
        while (kind && freeKind(next) == kind) next += step;
        // Distances are in steps, so a column of three spans 3 * DOWN places.
        if (next - place >= 3 * step) {
          Match& match = start(kind);
          for (int at = place; at < next; at += step) append(match, at);
          finish(match);
        }
        place = next;
      }
    }
  }

  bool isSquare(int place) const {
    const int kind = board_.kind[place];
    return kind && board_.kind[place + RIGHT] == kind && board_.kind[place + DOWN] == kind &&
           board_.kind[place + DOWN + RIGHT] == kind;
  }

  void findSquares() {
    for (int row = 0; row < board_.rows; ++row) {
      for (int col = 0; col < board_.columns; ++col) {
        const int place = BoardCells::placeOf(col, row);
        if (!isSquare(place)) continue;
        Match& match = start(board_.kind[place]);
        for (const int step : {0, RIGHT, DOWN, DOWN + RIGHT}) append(match, place + step);
        finish(match);
      }
    }
  }

  void findLooseSquares() {
    for (int row = 0; row < board_.rows; ++row) {
      for (int col = 0; col < board_.columns; ++col) {
        const int place = BoardCells::placeOf(col, row);
        // Only the top left stone has to be free; the square itself is judged by the whole board,
        // and its taken stones are left out below.
        if (taken_.has(place) || !isSquare(place)) continue;
        Match& match = start(board_.kind[place]);
        for (const int step : {0, RIGHT, DOWN, DOWN + RIGHT}) {
          if (!taken_.has(place + step)) append(match, place + step);
        }
        // Four free single stones weigh 4 and pass. With one of them taken, the other three pass
        // only if a double or triple stone is among them.
        if (match.weight > 3) {
          finish(match);
          ++col;
        } else {
          found_.resize(found_.size() - 1);
        }
      }
    }
  }

  // Joins matches of one kind that share a stone. Every ordered pair is looked at once.
  template <class Condition>
  void merge(Condition isAllowed) {
    // A match grows while it absorbs others, so pairs are tried in both directions: if A misses B
    // but then takes in C, which touches B, B absorbs A on its own turn.
    for (Match& match : found_) {
      if (match.count == 0) continue;
      for (Match& other : found_) {
        if (&other == &match || other.count == 0 || other.kind != match.kind || !isAllowed(match, other) ||
            !match.set.meets(other.set)) {
          continue;
        }
        for (int i = 0; i < other.count; ++i) {
          if (!match.set.has(other.places[i])) append(match, other.places[i]);
        }
        match.form = formOf(match);
        // Only emptied here and removed after the loops, since removing it now would shift the
        // matches being walked over.
        other.count = 0;
      }
    }
    drop([](const Match& match) { return match.count == 0; });
  }

  // Two long lines of one kind side by side stay two lines.
  bool hasParallelTwins() const {
    for (const Match& a : found_) {
      if (a.weight < 4 || !a.form) continue;
      for (const Match& b : found_) {
        if (&a == &b || a.kind != b.kind || a.weight != b.weight || a.form != b.form) continue;
        const Cell first = a.cell(0), second = b.cell(0);
        const int distance = a.form == Match::VERTICAL ? first.col - second.col : first.row - second.row;
        if (std::abs(distance) == 1) return true;
      }
    }
    return false;
  }

  void keepHeavy() {
    // Their stones become free for the second pass, where a loose square may claim them before a
    // line does.
    drop([](const Match& match) { return match.weight == 3; });
    for (Match* match = found_.begin(); match != found_.end(); ++match) {
      // An insertion sort that puts a match before the first lighter one, so equals keep their
      // order: weights 4, 6, 4 become 6, 4, 4 with the earlier 4 still ahead.
      const auto place = std::upper_bound(found_.begin(), match, *match,
                                          [](const Match& a, const Match& b) { return a.weight > b.weight; });
      std::rotate(place, match, match + 1);
    }
  }

  template <class Condition>
  void drop(Condition condition) {
    found_.resize(int(std::remove_if(found_.begin(), found_.end(), condition) - found_.begin()));
  }

  const BoardCells& board_;
  MatchList& found_;
  PlaceSet taken_;
  bool isRescan_ = false;
};

}  // namespace

MatchList findMatches(const BoardCells& board) {
  MatchList found;
  Search(board, found).run();
  return found;
}
