#pragma once
#include <string>

#include "platform/base/Signal.h"
#include "platform/data/Value.h"

// Reminders that the device itself shows later. Without the service nothing is scheduled.
class LocalNotifications : public Object {
 public:
  virtual bool available() const { return false; }
  virtual bool isRegistered() const { return false; }
  virtual void registerApp() {}
  // Replaces one of the same id. `moment` is ms since 1970.
  virtual void schedule(int /*id*/, double /*moment*/, const std::string& /*title*/,
                        const std::string& /*text*/, const Value& /*data*/) {}
  virtual void cancel(int /*id*/) {}
  virtual void cancelAll() {}
  virtual void setBadge(int /*number*/) {}

  Signal onArrived;  // while the program runs
  Signal onOpened;   // the player came through one
};
