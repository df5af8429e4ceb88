#pragma once
#include <set>

#include "platform/device/Program.h"
#include "play/GameLocation.h"
#include "support/Traveller.h"

// Watches whether a player gets on. Going round in circles does not count; a long cascade, which scores,
// does.
class WayOn {
 public:
  static constexpr double PATIENCE = 60'000;  // ms of the game's time; a purchase alone may wait for 30 s

  // After every step of the player.
  void look() {
    const int score = GameLocation::instance() ? GameLocation::instance()->levelScore() : 0;
    const bool isNew = seen_.insert(Traveller::situation()).second;
    if (std::exchange(score_, score) < score || isNew) since_ = program().ticks();
  }
  bool isBlocked() const { return program().ticks() - since_ > PATIENCE; }
  int steps() const { return int(seen_.size()) - 1; }

 private:
  std::set<std::string> seen_{Traveller::situation()};
  int score_ = 0;
  double since_ = program().ticks();
};
