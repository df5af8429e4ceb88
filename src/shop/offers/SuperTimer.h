#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "platform/base/Geometry.h"

class Container;
class Countdown;
class TextField;
struct TimeLeft;

// "Expires in" and the time that is left, in a container of its owner.
class SuperTimer : public Controller {
 public:
  // The middle of its top edge, in design units. The minutes run from now.
  SuperTimer(Ref<Container> parent, Point place, double minutes)
      : parent_(parent), place_(place), minutes_(minutes) {}
  void build() override;
  void start();
  void destroy() override;  // also from a listener of its own

  EventSender Event_Timer_EXPIRED{this};

 private:
  void show(const TimeLeft& left);
  void onEnd();

  const WeakRef<Container> parent_;
  const Point place_;
  const double minutes_;
  Ref<TextField> caption_, time_;
  Ref<Countdown> countdown_;
};
