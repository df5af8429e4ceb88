#pragma once
#include "basics/EventSender.h"
#include "support/PlayedBoard.h"

// A board on which nothing happens by itself. Its one kind of move clears three blue candies of the last
// row, leads to no cascade and leaves another move.
struct QuietBoard {
  static constexpr Cell FROM{3, 4}, TO{2, 4};
  static BoardSetup setup() {
    return {.tiles = {"1 2 3 4 5", "3 4 5 1 2", "5 1 2 3 4", "2 3 5 2 1", "4 4 1 4 3"},
            .columns = {1, 2, 3, 4, 5}};
  }
  // With random new stones: boosters empty whole columns.
  static BoardSetup startingWith(int first, int second) {
    BoardSetup board = setup();
    board.tiles[0] = std::to_string(first) + ' ' + std::to_string(second) + " 3 4 5";
    board.columns.clear();
    return board;
  }
  static BoardSetup wonByTheMove(int moves) {
    BoardSetup board = setup();
    board.goals = {{TilesInfo::TILE_FORE, 3}};
    board.moves = moves;
    return board;
  }
};

// Counts how often a signal is sent from now on.
inline std::shared_ptr<const int> countOf(EventSender& signal) {
  const auto count = std::make_shared<int>(0);
  signal.addListener([count] { ++*count; });
  return count;
}
