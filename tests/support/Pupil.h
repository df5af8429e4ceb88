#pragma once
#include "animation/Movie.h"
#include "hud/tutorial/TipHandView.h"
#include "hud/tutorial/TipManager.h"
#include "support/PlayedBoard.h"

// A player who knows nothing of the game and does what the hand on the screen shows.
class Pupil {
 public:
  explicit Pupil(PlayedBoard& board) : board_(board) {}

  static Ref<TipManager> tip() {
    const auto manager = PlayedBoard::game()->tipManager;
    return manager && manager->isTip ? manager : nullptr;
  }
  static Ref<Movie> hand() {
    const auto hands = all<Movie>(*tip()->tipHandView()->content);
    return hands.empty() ? nullptr : hands.front();
  }

  // Waits until the board is still and a tip stands whole; false when none comes.
  bool read() {
    if (!board_.driver.until([] { return tip() != nullptr; }, 30)) board_.settle();
    if (!board_.driver.until([] { return tip() != nullptr; }, 5)) return false;
    board_.driver.step(100);
    return true;
  }

  void follow() { follow(board_.driver); }
  static void follow(Driver& driver) {
    if (!hand()) return driver.tap(program().screenWidth() / 2, program().screenHeight() / 2);
    const Point at = hand()->localToStage({});
    const std::string sign = hand()->name();
    if (!PlayedBoard::level()) return driver.tap(at.x, at.y);  // before a level
    const double cell = PlayedBoard::placeOf({1, 0}).x - PlayedBoard::placeOf({0, 0}).x;
    if (sign == "hand_tip_down_up") return driver.swipe(at, {at.x, at.y - cell});
    if (sign == "hand_tip_up_down") return driver.swipe(at, {at.x, at.y + cell});
    if (sign == "hand_tip_right_left") return driver.swipe(at, {at.x - cell, at.y});
    if (sign == "hand_tip_left_right") return driver.swipe(at, {at.x + cell, at.y});
    driver.tap(at.x, at.y);
    if (sign != "hand_anim3") return;
    driver.step(12);
    driver.tap(at.x, at.y);
  }

 private:
  PlayedBoard& board_;
};
