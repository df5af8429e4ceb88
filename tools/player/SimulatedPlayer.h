#pragma once
#include <optional>
#include <random>

#include "player/Move.h"

class Driver;
struct TipData;

// Plays whatever level is running, through its input handlers, and follows its lessons:
//
//   SimulatedPlayer player(driver, SimulatedPlayer::CAREFUL, seed);
//   while (player.waitForTurn()) player.makeMove();
//
// It uses no panel booster unless a lesson tells it to. Simulation plays whole games with it.
class SimulatedPlayer {
 public:
  // Skills: the share of turns on which it takes the best move that it can see, and not just any match.
  static constexpr double AVERAGE = 0.5, CAREFUL = 0.9;
  static constexpr int PATIENCE = 120 * 60;  // frames; with few colours a sound cascade can take a minute

  // Its own chance is apart from the game's.
  SimulatedPlayer(Driver& driver, double skill, unsigned long long seed)
      : driver_(driver), skill_(skill), chance_(seed) {}

  // Lets the game run, skipping the level's opening, until it waits for the player. False when the level is
  // won, out of moves or lost instead, or when PATIENCE has run out.
  bool waitForTurn();
  int longestWait() const { return longestWait_; }  // frames
  // One move, or one step of the lesson that is shown. False if it finds none, or the game does not take it.
  bool makeMove();
  std::optional<Move> chooseMove();
  static bool play(Move move);  // whether the game takes it

  static bool isItsTurn();
  static bool isDecided();

 private:
  bool followLesson(const TipData& tip);
  static void press(Cell cell);

  Driver& driver_;
  int longestWait_ = 0;
  double skill_;
  std::mt19937_64 chance_;
};
