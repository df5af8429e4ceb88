#pragma once
#include "rate/LevelRating.h"

// Decides which games a level needs, and has them played.
class Rater {
 public:
  static constexpr int GLANCE = 24;  // games that show what is far off

  // The proof has seeds of its own, on which nothing may be tuned. Without `games`: what the band needs.
  Rater(Players& players, bool isProof, std::optional<int> games)
      : players_(players), isProof_(isProof), games_(games) {}

  LevelRating rate(const LevelData& level, const PlannedLevel& plan);    // as it stands
  LevelRating glance(const LevelData& level, const PlannedLevel& plan);  // a few games of the average player
  // With the moves and stars that it should have. One that is far off gets a glance only, and no `wins`.
  LevelRating tune(const LevelData& level, const PlannedLevel& plan);
  LevelData proposal(LevelRating rating);  // the moves and stars for a rated level

  // Those that the careful player does not win in many tries, each with the reason.
  std::vector<std::string> neverWon(std::vector<int> levels);

 private:
  int gamesOf(const PlannedLevel& plan) const;
  void playUpTo(int count, std::vector<Played>& games, const LevelData& level, Simulation::Game game);
  template <class Test>
  std::vector<Played> playAgain(const LevelRating& rating, Test isWanted, int most, Simulation::Game game);
  void setMovesAndStars(LevelRating& rating);
  void lookCloser(LevelRating& rating);

  Players& players_;
  const bool isProof_;
  const std::optional<int> games_;
};
