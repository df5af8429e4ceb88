#pragma once
#include <memory>
#include <string>
#include <unordered_map>

#include "platform/base/Signal.h"
#include "platform/display/Touch.h"

class Container;
class Program;
enum class Key;

// Fingers, the mouse and keys: each report becomes a turn, in order of arrival.
class Input {
 public:
  Input(Program& program, Container& stage, Container& overlay);

  void down(int finger, Point place);
  void moved(int finger, Point place);  // once a finger and pass, with the newest place
  void up(int finger, Point place);
  void hovered(Point place);  // the mouse without a button
  void wheel(Point place,
             double notches);  // for the scroll area under the mouse; positive: away from the hand
  void pressed(Key key, int code);
  void typed(std::string text);

  Signal onDown;  // the Point of every finger that goes down, before anything is touched

  void endTouches();
  void setScreenWidth(double width);

 private:
  // Whose finger that is, and the place in its coordinates.
  TouchRouter& routerOf(int finger);
  Point inside(const TouchRouter& router, Point place) const;

  Program& program_;
  Container &stage_, &overlay_;
  TouchRouter game_, above_;
  std::unordered_map<int, std::shared_ptr<Point>> moves_;  // that wait for their turn
  std::shared_ptr<Point> hover_;
};
