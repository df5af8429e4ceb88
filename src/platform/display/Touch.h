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
  Point place;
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
  void endTouches();
  bool hasTouch(int finger) const;
  void setWindowWidth(double width) { windowWidth_ = width; }

 private:
  struct Finger {
    Touch touch;
    std::vector<Ref<Node>> path;
  };
  void send(Finger& finger, TouchPhase phase);
  Node& root_;
  std::vector<Finger> fingers_;
  double windowWidth_ = 1080;
};
