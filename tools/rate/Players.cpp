/*
 * Plays games in forked child processes and gathers the results. Players::play hands each idle
 * process one order over its socket, waits in poll, and stores each answer at the place of its
 * order. A child loops in serve until its socket closes, while stop closes that socket and then
 * waits for the child. Processes start when first needed, and are replaced after a stuck game.
 */
#include "rate/Players.h"

#include <poll.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <utility>

namespace {

template <class T>
bool sendWhole(int socket, const T& value) {
  static_assert(std::is_trivially_copyable_v<T>);
  // Without MSG_NOSIGNAL, writing to a dead child would end this process by SIGPIPE.
  return send(socket, &value, sizeof value, MSG_NOSIGNAL) == sizeof value;
}

template <class T>
bool receiveWhole(int socket, T& value) {
  return recv(socket, &value, sizeof value, MSG_WAITALL) == sizeof value;
}

Played playedOf(const Simulation::Game& game, const Simulation::Outcome& outcome) {
  Played played{.seed = game.seed,
                .won = outcome.won,
                .ranOutOfBoard = outcome.ranOutOfBoard,
                .moves = outcome.movesUsed,
                .dial = outcome.dialTotal,
                .firstShuffle = outcome.firstShuffle};
  std::copy_n(outcome.movesOfGoals.begin(), std::min(outcome.movesOfGoals.size(), played.movesOfGoals.size()),
              played.movesOfGoals.begin());
  // Copies at most 119 characters, so the zeroed array keeps its closing zero.
  outcome.stuck.copy(played.stuck.data(), std::min(outcome.stuck.find('\n'), played.stuck.size() - 1));
  return played;
}

}  // namespace

Players::Players(const std::vector<LevelData>& levels, int count) : levels_(levels), processes_(count) {}

Players::~Players() { std::ranges::for_each(processes_, stop); }

void Players::start(Process& process) {
  int ends[2];
  // Otherwise output still in the buffers would be copied by the fork and could appear twice.
  std::fflush(nullptr);
  if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0 || (process.id = fork()) < 0)
    throw Error("Cannot start a player");
  if (process.id > 0) {
    close(ends[1]);
    process.socket = ends[0];
    return;
  }
  close(ends[0]);
  // An inherited copy of the parent's end would keep a sibling's connection open. That sibling
  // would miss the end of its orders, and stop would wait for it forever.
  for (const Process& other : processes_) close(other.socket);
  try {
    // The game's log is of no use here; its errors are part of the outcome.
    if (std::freopen("/dev/null", "w", stdout) && std::freopen("/dev/null", "w", stderr)) serve(ends[1]);
  } catch (const std::exception& error) {
    sendWhole(ends[1], playedOf({}, {.stuck = error.what()}));
  }
  // Leaves without the destructors and exit handlers that the child inherited from its parent.
  _exit(0);
}

void Players::stop(Process& process) {
  if (process.socket < 0) return;
  close(process.socket);
  waitpid(process.id, nullptr, 0);
  process = {};
}

void Players::serve(int socket) const {
  Simulation simulation;
  for (Order order; receiveWhole(socket, order);) {
    // A child sees the levels as they were at its fork, so later changes have to travel in the
    // order's game. The number must be among them.
    const LevelData& level = *std::ranges::find(levels_, order.level, &LevelData::num);
    sendWhole(socket, playedOf(order.game, simulation.play(level, order.game)));
  }
}

std::vector<Played> Players::play(const std::vector<Order>& orders) {
  std::vector<Played> games(orders.size());
  for (std::size_t given = 0, done = 0; done < orders.size();) {
    std::vector<pollfd> awaited;
    for (Process& process : processes_) {
      if (process.order < 0 && given < orders.size()) {
        if (process.socket < 0) start(process);
        process.order = int(given++);
        sendWhole(process.socket, orders[process.order]);
      }
      // Idle processes get an entry too, so that indexes match processes_; poll ignores a negative
      // descriptor.
      awaited.push_back({.fd = process.order < 0 ? -1 : process.socket, .events = POLLIN});
    }
    poll(awaited.data(), awaited.size(), -1);
    for (std::size_t i = 0; i < awaited.size(); ++i) {
      if (!awaited[i].revents) continue;
      Process& process = processes_[i];
      const int order = std::exchange(process.order, -1);
      Played& game = games[order];
      // A failed send shows up here as well, since no complete answer follows it.
      if (!receiveWhole(process.socket, game)) game = playedOf({}, {.stuck = "the game crashes"});
      // An answer made from an error carries no seed, so it is put back from the order.
      game.seed = orders[order].game.seed;
      if (game.stuck[0]) stop(process);  // the next game gets a fresh one
      ++done;
    }
  }
  return games;
}
