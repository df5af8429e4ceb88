#pragma once
#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "platform/base/Clock.h"
#include "platform/base/Easing.h"
#include "platform/display/Node.h"

enum class Prop { x, y, scaleX, scaleY, scale, rotation, skewX, skewY, alpha, width, height };

// Moves properties of one object. Start values are read when it begins to move, after its delay.
// Keeps its target alive; at the end sets the exact values, leaves its clock, starts what follows,
// and calls onEnd once.
class Tween : public Object, public Animated {
 public:
  Tween(Ref<Object> target, double seconds, Easing easing = Ease::linear)
      : kept_{target}, target_(target), hasTarget_(target != nullptr), seconds_(seconds), easing_(easing) {}

  Ref<Tween> to(Prop property, double value);  // the target must be a Node
  Ref<Tween> to(std::function<double()> get, std::function<void(double)> set, double value);
  // Moves x and y from where it starts through `middle` to `end`; curviness 1 is the plain curve.
  Ref<Tween> along(Point middle, Point end, double curviness = 1);
  Ref<Tween> delay(double seconds);
  Ref<Tween> onEnd(Callback callback);  // keeps its object alive until then
  Ref<Tween> onUpdate(Callback callback);
  Ref<Tween> then(Ref<Tween> next);  // joins the clock at the end of this one

  void cancel();
  void advanceTime(double seconds) override;
  const Object* tweenTarget() const override { return kept_[0].get(); }

 private:
  struct Track {
    Prop property;  // of the node, unless there is a getter
    std::function<double()> get;
    std::function<void(double)> set;
    double from = 0, to = 0;
  };
  struct Path {
    Point start, middle, end;
    double curviness;
  };
  void needNode();
  void begin();
  void place(double progress);
  void placeAtEnd();
  void end();
  void release();
  void keep(bool alive);
  void clockChanged() override { keep(clock() != nullptr); }

  // What keeps the target and the objects of the callbacks alive, while a clock has this or before.
  std::array<Ref<Object>, 3> kept_;
  WeakRef<Object> target_;
  Node* node_ = nullptr;  // the target, when it is one and has to be
  bool hasTarget_;
  double seconds_;
  Easing easing_;
  double delay_ = 0, elapsed_ = 0;
  bool moving_ = false, advancing_ = false, over_ = false;
  std::vector<Track> tracks_;
  std::optional<Path> path_;
  Callback onEnd_, onUpdate_;
  Ref<Tween> next_;
};
