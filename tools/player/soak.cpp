// Plays many games and tells every one in which the board got stuck or broke:
//
//   soak GAMES [FIRST [PROCESSES]]
//
// The number of a game decides all of it, so `soak 1 NUMBER` plays it again; that also prints its level.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>

#include "board/LevelList.h"
#include "player/RandomLevel.h"
#include "player/Simulation.h"
#include "rules/levels/EditingLevelDataManager.h"

namespace {

// A board is to be still within half a minute. A lucky cascade may take longer, but only as a rare thing.
constexpr int LONG_MOVE = 30 * 60;  // frames
constexpr int GAMES_FOR_A_LONG_MOVE = 100;

// One game in three is on a shipped level. Most wait for the pictures after every move; a hasty player, who
// moves while stones still bounce, finds other faults.
int playGames(long first, long end) {
  const std::vector<LevelData> shipped = shippedLevels();
  Simulation simulation;
  int played = 0, won = 0, moves = 0, slow = 0, stuck = 0;
  for (long number = first; number < end; ++number) {
    const LevelData level = number % 3 == 0 ? shipped[number / 3 % shipped.size()] : randomLevel(number);
    if (end - first == 1) std::puts(EditingLevelDataManager::createLevelXML(EditingLevelData(level)).c_str());
    const auto outcome =
        simulation.play(level, {.seed = static_cast<unsigned long long>(number),
                                .skill = number % 2 ? SimulatedPlayer::AVERAGE : SimulatedPlayer::CAREFUL,
                                .looksEvery = number % 7 == 0 ? 4 : 1});
    ++played;
    won += outcome.won;
    moves += outcome.movesUsed;
    if (outcome.longestMove > LONG_MOVE) {
      ++slow;
      std::printf("game %ld, level %d: a move of %d s\n", number, level.num, outcome.longestMove / 60);
    }
    if (outcome.stuck.empty()) continue;
    ++stuck;
    std::printf("game %ld, level %d, move %d: %s\n", number, level.num, outcome.movesUsed,
                outcome.stuck.c_str());
    std::fflush(stdout);
  }
  std::printf("%d games, %d won, %d moves, %d slow, %d stuck\n", played, won, moves, slow, stuck);
  return stuck > 0 || slow > played / GAMES_FOR_A_LONG_MOVE;
}

}  // namespace

int main(int count, char** arguments) {
  const auto number = [&](int place, long missing) {
    return place < count ? std::atol(arguments[place]) : missing;
  };
  const long games = number(1, 0), first = number(2, 1);
  const int processes = int(number(3, 1));
  if (games < 1 || first < 0 || processes < 1) {
    std::fputs("usage: soak GAMES [FIRST [PROCESSES]]\n", stderr);
    return 2;
  }
  if (processes == 1) return playGames(first, first + games);
  for (int process = 0; process < processes; ++process) {
    const pid_t child = fork();
    if (child == 0)
      return playGames(first + games * process / processes, first + games * (process + 1) / processes);
    if (child < 0) return 2;
  }
  int failed = 0;
  for (int status = 0; wait(&status) > 0;) failed |= status != 0;
  return failed;
}
