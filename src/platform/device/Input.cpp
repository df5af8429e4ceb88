/*
 * Turns reports of fingers, mouse and keys into turns of the program. The overlay is offered each
 * new finger first; one it does not take goes to the game, in coordinates of the stage, and later
 * moves go to the router that has the finger. Moves and hovers that come before their turn has run
 * only overwrite the waiting point.
 */
#include "platform/device/Input.h"

#include "platform/device/Program.h"
#include "platform/display/ScrollArea.h"

namespace {
// Stands in for the mouse's place in the game while the overlay has the mouse.
constexpr Point OUTSIDE{-1e9, -1e9};
}

Input::Input(Program& program, Container& stage, Container& overlay)
    : program_(program), stage_(stage), overlay_(overlay), game_(stage), above_(overlay) {}

void Input::down(int finger, Point place) {
  // The waiting move keeps its turn, but the next move must get its own one behind this turn.
  // Written into the old point, it would reach the router before the finger is down.
  moves_.erase(finger);
  program_.queueTurn([=, this] {
    onDown.emit(place);
    const double seconds = program_.ticks() / 1000;
    if (!above_.down(finger, place, seconds)) game_.down(finger, inside(game_, place), seconds);
  });
}

void Input::moved(int finger, Point place) {
  if (const auto waiting = moves_.find(finger); waiting != moves_.end()) {
    *waiting->second = place;
    return;
  }
  const auto newest = moves_[finger] = std::make_shared<Point>(place);
  program_.queueTurn([=, this] {
    // After an up or a down the finger may already have a newer point waiting. That one stays, so
    // that further moves still find it.
    if (const auto waiting = moves_.find(finger); waiting != moves_.end() && waiting->second == newest)
      moves_.erase(waiting);
    TouchRouter& router = routerOf(finger);
    router.move(finger, inside(router, *newest));
  });
}

void Input::up(int finger, Point place) {
  moves_.erase(finger);
  program_.queueTurn([=, this] {
    TouchRouter& router = routerOf(finger);
    router.up(finger, inside(router, place), program_.ticks() / 1000);
  });
}

void Input::hovered(Point place) {
  if (hover_) {
    *hover_ = place;
    return;
  }
  hover_ = std::make_shared<Point>(place);
  program_.queueTurn([this] {
    // Cleared first, so that a later report queues a new turn.
    const Point newest = *std::exchange(hover_, nullptr);
    const Node* under = overlay_.hitTest(newest);
    above_.hover(newest);
    const Point below = under ? OUTSIDE : inside(game_, newest);
    game_.hover(below);
    if (!under) under = stage_.hitTest(below);
    while (under && !under->handCursor()) under = under->parent();
    program_.showHand(under != nullptr);
  });
}

void Input::wheel(Point place, double notches) {
  program_.queueTurn([=, this] {
    // What lies under the overlay does not scroll.
    if (overlay_.hitTest(place)) return;
    for (Node* under = stage_.hitTest(inside(game_, place)); under; under = under->parent())
      if (auto* area = dynamic_cast<ScrollArea*>(under)) return area->wheel(notches);
  });
}

void Input::pressed(Key key, int code) {
  program_.queueTurn([=, this] {
    KeyPress press{.key = key, .code = code};
    program_.onKeyDown.emit(press);
    // Checked after the listeners had the press, so that it can be suppressed.
    if (key == Key::back && !press.suppressed) program_.quit();
  });
}

void Input::typed(std::string text) {
  program_.queueTurn([this, text = std::move(text)] { program_.onTyped.emit(text); });
}

void Input::endTouches() {
  above_.endTouches();
  game_.endTouches();
}

void Input::setScreenWidth(double width) {
  above_.setWindowWidth(width);
  game_.setWindowWidth(width);
}

TouchRouter& Input::routerOf(int finger) { return above_.hasTouch(finger) ? above_ : game_; }

// Undoes the stage's position and scale for the game: with the stage moved by 100 and scaled by 2,
// x = 300 becomes 100.
Point Input::inside(const TouchRouter& router, Point place) const {
  return &router == &game_ ? stage_.matrix().inverted()(place) : place;
}
