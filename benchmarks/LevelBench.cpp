/*
 * Measures one crowded level in several states: at rest, in cascades, in the wave of two swapped
 * colour killers, while it is built, and in whole simulated games. The "level" benchmark passes a
 * single Simulation through its stages, and each stage opens the level afresh. The "simulated"
 * benchmark has a Simulation of its own and counts games for each second of processor time.
 */
#include <algorithm>
#include <numeric>

#include "Bench.h"
#include "player/Simulation.h"
#include "rules/grid/StoneGrid.h"

using T = TilesInfo;

namespace {

constexpr int GAMES = 100, DRAWN_GAMES = 5, BUILDS = 30;
// Allocations of the still board are counted from frame 90 to frame 180 of the turn, so over 90
// frames.
constexpr int PICTURES_REST = 90, BEFORE_THE_HINT = 180;  // frames
constexpr Cell MIDDLE{4, 4}, BESIDE_IT{5, 4};

// A full board of 9 x 8 with some of what most levels have. The average player wins two games of three.
LevelData fullLevel() {
  LevelData level{.num = 200,
                  .moves = 25,
                  .colors = {1, 2, 3, 4, 5},
                  .percents = {100, 100},
                  .pointsToOneStar = 300,
                  .elementTasks = {{1, 45, 0}, {4, 45, 1}, {T::BACK_BREAKABLE_ONE, 9, 2}}};
  level.tilesArr_LD = level.backTilesArr_LD = level.specTilesArr_LD = StoneGrid::createEmptyArr(9, 8);
  // The nine cells of this row are exactly as many as the third goal asks for.
  std::ranges::fill(level.backTilesArr_LD[5], T::BACK_BREAKABLE_ONE);
  level.tilesArr_LD[7][0] = level.tilesArr_LD[7][8] = T::TILE_COOKIES_TWO;
  level.specTilesArr_LD[6][4] = T::BACK_LOCK_TWO;
  level.specTilesArr_LD[2][2] = 2;
  return level;
}

// The frames of moves, drawn.
class MoveFrames {
 public:
  // Steps the game until the player may move again or the game is decided, and notes the processor
  // time of each frame. Calls add up, so one object can gather the frames of many moves and games.
  void watch(Driver& driver) {
    while (!SimulatedPlayer::isItsTurn() && !SimulatedPlayer::isDecided()) {
      const double start = cpuNanoseconds();
      driver.step();
      times_.push_back((cpuNanoseconds() - start) / 1e6);
      drawCalls_ = std::max(drawCalls_, driver.counters().drawCalls);
    }
  }
  // Needs at least one watched frame, because the mean divides by their number and the last figure
  // reads an element.
  void tell(const std::string& drawCallsName, const std::string& cpuName) {
    std::ranges::sort(times_);
    figure(drawCallsName, drawCalls_, "calls");
    figure(cpuName, std::reduce(times_.begin(), times_.end()) / double(times_.size()), "ms");
    // Works because the times were sorted above: of 1000 frames this takes index 990, which leaves
    // nine slower ones.
    figure(cpuName + " among the slowest", times_[times_.size() * 99 / 100], "ms");
  }

 private:
  std::vector<double> times_;
  int drawCalls_ = 0;  // the most of one frame
};

void stillBoard(Simulation& simulation) {
  Driver& driver = simulation.driver;
  simulation.open(fullLevel(), {});
  SimulatedPlayer(driver, 1, 1).waitForTurn();
  driver.step(PICTURES_REST);
  const long before = Driver::allocations();
  driver.step(BEFORE_THE_HINT - PICTURES_REST);
  const long taken = Driver::allocations() - before;
  figure("draw calls of the board", driver.counters().drawCalls, "calls");
  figure("heap allocations of a still board", double(taken) / (BEFORE_THE_HINT - PICTURES_REST),
         "allocations");
}

void cascades(Simulation& simulation) {
  MoveFrames frames;
  // Fixed seeds from 1 to 5 for both the board and the player. A game ends when no turn comes or
  // no move is made, and the frames of the five games go into the same figures.
  for (int seed = 1; seed <= DRAWN_GAMES; ++seed) {
    simulation.open(fullLevel(), {.seed = unsigned(seed)});
    SimulatedPlayer player(simulation.driver, SimulatedPlayer::CAREFUL, seed);
    while (player.waitForTurn() && player.makeMove()) frames.watch(simulation.driver);
  }
  frames.tell("draw calls of the board in a cascade", "cpu of a board frame");
}

void largestWave(Simulation& simulation) {
  LevelData level = fullLevel();
  for (const Cell cell : {MIDDLE, BESIDE_IT}) level.tilesArr_LD[cell.row][cell.col] = T::TILE_COLOR_KILLER;
  simulation.open(level, {});
  // The move may only be played once the opened board has come to the player's turn.
  SimulatedPlayer(simulation.driver, 1, 1).waitForTurn();
  SimulatedPlayer::play({MIDDLE, BESIDE_IT});
  MoveFrames frames;
  frames.watch(simulation.driver);
  frames.tell("draw calls of the largest wave", "cpu of a frame of the largest wave");
}

const Bench drawn("level", [] {
  Simulation simulation({.drawing = true});
  drawWithoutPixels(simulation.driver);
  stillBoard(simulation);
  cascades(simulation);
  largestWave(simulation);

  // With the end of the level before it.
  const LevelData level = fullLevel();
  std::vector<double> builds;
  for (int i = 0; i < BUILDS; ++i) builds.push_back(milliseconds([&] { simulation.open(level, {}); }));
  std::ranges::sort(builds);
  // The median of the 30 sorted builds, at index 15, so a few disturbed ones don't shift the
  // figure.
  figure("level build", builds[BUILDS / 2], "ms");
});

const Bench games("simulated", [] {
  Simulation simulation;
  const LevelData level = fullLevel();
  const double start = cpuNanoseconds();
  for (int seed = 1; seed <= GAMES; ++seed) {
    const auto outcome = simulation.play(level, {.seed = unsigned(seed)});
    // A stuck game ends the benchmark with an error instead of entering the figure.
    if (!outcome.stuck.empty()) throw Error(outcome.stuck);
  }
  // 100 games in 4 seconds of processor time give 25 games a second.
  figure("simulated games", GAMES * 1e9 / (cpuNanoseconds() - start), "games/s");
});

}  // namespace
