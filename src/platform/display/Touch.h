#pragma once
#include <vector>

#include "platform/base/Geometry.h"
#include "platform/base/Object.h"

class Node;

enum class TouchPhase { hover, began, moved, ended };

struct Touch {
  int id = 0;  // the finger; the mouse is one
  TouchPhase phase = TouchPhase::began;
  int tapCount = 1;
  Ref<Node> target;
  Point position() const { return place; }  // device pixels
  Point position(const Node& space) const;
  Point place, start;  // now, and where the finger went down
  double windowWidth = 1080;
};

class TouchEvent {
 public:
  TouchEvent(const Touch* touch, const std::vector<Ref<Node>>* path) : touch_(touch), path_(path) {}
  // The touch when it concerns that node or something in it, else none: the pointer has left.
  const Touch* touch(const Node& node) const;
  const Touch* touch(const Node* node) const { return touch(*node); }

 private:
  const Touch* touch_;
  const std::vector<Ref<Node>>* path_;
};

// Turns fingers on the window into touch events on the tree below `root`. The path from the target
// upward is fixed when a finger goes down and gets every later phase.
class TouchRouter {
 public:
  explicit TouchRouter(Node& root) : root_(root) {}
  // False when nothing was hit.
  bool down(int finger, Point place, double seconds);
  void move(int finger, Point place);
  void up(int finger, Point place, double seconds);
  void hover(Point place);
  // Ends all touches at once; inside a touch event, as soon as everybody has got that one.
  void endTouches();
  bool hasTouch(int finger) const;
  void setWindowWidth(double width) { windowWidth_ = width; }

 private:
  using Path = std::vector<Ref<Node>>;  // from the target upward
  struct Finger {
    Touch touch;
    Path path;
  };
  Path pathAt(Point place) const;
  Finger* find(int finger);
  void end(int finger);
  void send(const Touch& touch, const Path& path);

  Node& root_;
  std::vector<Finger> fingers_;
  std::vector<WeakRef<Node>> hovered_;
  double windowWidth_ = 1080;
  int sending_ = 0;
  bool ending_ = false;
  // The last release, for the tap count.
  Point released_;
  double releasedAt_ = -1e9;
  int taps_ = 0;
};
