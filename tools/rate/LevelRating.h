#pragma once
#include "board/Plan.h"
#include "rate/Players.h"

// What a level's band asks for. All shares are percentages.
struct Target {
  explicit Target(const PlannedLevel& level);

  double least, most;  // of the average player's games are won
  double aim;          // what the moves are set for, so that other seeds stay inside as well
  double threeStars;   // of its wins
  int games;           // that tell so narrow a band well enough
};

// What games have shown about a level, and what follows from it. All shares are percentages.
struct LevelRating {
  static constexpr int FEWEST_MOVES = 10, MOST_MOVES = 35;
  static constexpr int BOUGHT_MOVES = 5;
  static constexpr double CAREFUL_WINS = 60, SAVED = 50, SHUFFLED = 5;

  LevelData level;
  PlannedLevel plan;
  std::vector<Played> average;  // with moves to spare, so they tell about every budget
  std::vector<Played> careful;  // with the level's moves
  std::vector<Played> wins;     // of the average player with the level's moves, bonus included
  std::vector<Played> endless;  // those of `average` that were not won, with all the moves they want

  double wonIn(int moves) const;
  double won() const { return wonIn(level.moves); }
  double offBand() const;  // points
  double carefulWon() const;
  double movesLeft() const;  // in the mean of the wins
  double saved() const;      // of the lost games, by bought moves
  double shuffled() const;
  double withStars(int stars) const;  // of the wins
  int movesOfGoal(int place) const;   // in the middle game

  // Also outside of what a level may have; none if the spare moves were not enough.
  std::optional<int> neededMoves() const;
  int proposedMoves() const;
  int proposedPercents() const;  // for the level's moves

  std::vector<std::string> faults() const;   // what must not be, besides a pass rate outside the band
  std::vector<std::string> remarks() const;  // what could be better
};
