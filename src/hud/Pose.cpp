/*
 * Applies a pose to a node, at once or as a tween, turning design units into stage units on the
 * way.
 */
#include "hud/Pose.h"

#include "basics/DeviceAdapt.h"
#include "platform/display/Tween.h"

void Pose::set(Node& node) const {
  node.setPosition(DeviceAdapt::adaptSize(x), DeviceAdapt::adaptSize(y));
  node.setScaleX(scaleX);
  node.setScaleY(scaleY);
}

// Moves the same four properties that set writes, so both end in the same pose.
Ref<Tween> Pose::reach(const Ref<Node>& node, double seconds) const {
  return make<Tween>(node, seconds)
      ->to(Prop::x, DeviceAdapt::adaptSize(x))
      ->to(Prop::y, DeviceAdapt::adaptSize(y))
      ->to(Prop::scaleX, scaleX)
      ->to(Prop::scaleY, scaleY);
}
