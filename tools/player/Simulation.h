#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/device/Driver.h"
#include "player/SimulatedPlayer.h"
#include "rules/levels/LevelData.h"

class Main;

// The real game without a window, in which a simulated player plays one level after the other:
//
//   Simulation simulation;
//   const Outcome outcome = simulation.play(level, {.seed = 7, .skill = SimulatedPlayer::AVERAGE});
//
// Level, seed and skill decide the game, whatever was played before. The level's number brings its lessons.
// No dialog opens at the end and no progress is saved. One to a process; for more cores, more processes.
class Simulation {
 public:
  struct Game {
    unsigned long long seed = 1;
    double skill = SimulatedPlayer::AVERAGE;
    std::optional<int> moves;  // in place of the level's own
    int spareMoves = 0;        // more of them, which the bonus does not get
    bool playsBonus = true;    // false: ends with the win, which is faster but leaves score and stars short
    int looksEvery = 0;        // so many turns it waits for the pictures to rest, and checks them; 0: never
  };
  struct Outcome {
    bool won = false;
    int movesUsed = 0;  // by the player, not by the bonus
    int score = 0, dialTotal = 0, stars = 0;
    int longestMove = 0;  // frames until the board was still again
    int shuffles = 0;
    std::optional<int> firstShuffle;     // after so many moves
    std::vector<int> movesOfGoals;       // how many were made while each goal of the level was open
    bool ranOutOfBoard = false;          // lost, because no shuffle gave a move
    std::vector<ElementTask> goalsLeft;  // with the number that is still missing
    std::string stuck;                   // what went wrong with the game itself, if anything did
    bool operator==(const Outcome&) const = default;
  };

  explicit Simulation(Driver::Options options = {.width = 640, .height = 1136, .drawing = false});
  ~Simulation();

  Outcome play(const LevelData& level, const Game& game);
  // Only opens the level, for those who want to play or look themselves.
  void open(const LevelData& level, const Game& game);

  Driver driver;

 private:
  class Screen;
  std::string playMoves(const LevelData& level, const Game& game, Outcome& outcome);
  void noteTurn(const LevelData& level, Outcome& outcome) const;
  std::string playBonus();

  Ref<Main> entry_;
  Ref<Screen> screen_;
};
