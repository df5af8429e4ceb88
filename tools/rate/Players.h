#pragma once
#include <sys/types.h>

#include <array>
#include <vector>

#include "player/Simulation.h"

// What the rating needs of a game; plain bytes, which can go through a pipe.
struct Played {
  unsigned long long seed = 0;
  bool won = false, ranOutOfBoard = false;
  int moves = 0, dial = 0;
  std::optional<int> firstShuffle;
  std::array<int, 4> movesOfGoals{};
  std::array<char, 120> stuck{};  // the first line of what went wrong, if anything did

  bool isWonIn(int budget) const { return won && moves <= budget; }
};

// Processes that play games side by side, for a process can hold only one game.
class Players {
 public:
  struct Order {
    int level;  // its number
    Simulation::Game game;
  };

  Players(const std::vector<LevelData>& levels, int count);
  ~Players();
  Players(const Players&) = delete;
  Players& operator=(const Players&) = delete;

  // In the order of the orders. A game that takes its process down is a stuck one.
  std::vector<Played> play(const std::vector<Order>& orders);

 private:
  struct Process {
    pid_t id = 0;
    int socket = -1;
    int order = -1;  // that it is busy with
  };
  void start(Process& process);
  static void stop(Process& process);
  void serve(int socket) const;

  const std::vector<LevelData>& levels_;
  std::vector<Process> processes_;
};
