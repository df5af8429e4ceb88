#pragma once
#include "platform/base/Object.h"

class Node;
class Tween;

// Place, in design units, and size of something that hops through a few of them.
struct Pose {
  double x = 0, y = 0;
  double scaleX = 1, scaleY = scaleX;

  void set(Node& node) const;
  // A linear movement to this pose; it is on no clock yet.
  Ref<Tween> reach(const Ref<Node>& node, double seconds) const;
};
