#pragma once
#include <vector>

#include "platform/base/Callback.h"

class Clock;

// Anything that moves with a clock. It is on one clock at a time.
class Animated {
 public:
  virtual ~Animated() = default;
  virtual void advanceTime(double seconds) = 0;
  // What a tween moves; none for everything else.
  virtual const Object* tweenTarget() const { return nullptr; }

  Clock* clock() const { return clock_; }
  void leaveClock();

 protected:
  // A clock has taken it or let it go. Only on a clock it keeps alive what it works for: its owner may
  // keep it as a field.
  virtual void clockChanged() {}

 private:
  friend class Clock;
  Clock* clock_ = nullptr;
};

// One call after some time. It runs once, already off its clock, and keeps its object alive until then.
class DelayedCall : public Object, public Animated {
 public:
  DelayedCall(double seconds, Callback callback) : seconds_(seconds), callback_(std::move(callback)) {}
  void advanceTime(double seconds) override;
  void cancel();

 private:
  void clockChanged() override;

  double seconds_;
  double elapsed_ = 0;
  Callback callback_;
  Ref<Object> kept_;  // the callback's object
};

// Advances what is on it in the order of adding. What is added meanwhile first moves in the next
// advance; what is removed meanwhile moves no more. Taking a clock off its parent freezes all on it.
class Clock : public Object, public Animated {
 public:
  ~Clock() override;

  void add(Ref<Animated> item);
  void remove(Animated* item);
  void remove(const Ref<Animated>& item) { remove(item.get()); }
  bool contains(const Animated* item) const { return item && item->clock() == this; }
  // Drops running and waiting tweens of that object, without calling anything.
  void removeTweens(const Object* target);
  void removeTweens(const Ref<Object>& target) { removeTweens(target.get()); }
  // Drops everything, without calling anything.
  void purge();

  Ref<DelayedCall> call(double seconds, Callback callback);

  void advanceTime(double seconds) override;

  // Whether something that falls due after `due` seconds has done so.
  static bool isDue(double elapsed, double due) { return elapsed + 0.000001 >= due; }

 private:
  Ref<Animated> take(Animated* item);

  std::vector<Ref<Animated>> items_;  // an empty place was removed during an advance
  int advancing_ = 0;
};

// Advanced by every frame; a stopped or inactive program stands still on it.
Clock& mainClock();
// Advanced in every pass of the loop, also while nothing is drawn.
Clock& freeClock();
