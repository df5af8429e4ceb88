#pragma once
#include <string>

#include "platform/base/Object.h"
#include "platform/data/Value.h"

// What calls the player back: notifications of the device, and push messages. Nothing without consent.
class Reminders : public Object {
 public:
  void startPush();
  bool isAllowed() const;
  void allow();

  // Those of the configuration, counted from now.
  void schedule();
  void scheduleCustom(double moment, const std::string& title, const std::string& text, const Value& extra,
                      int id);

 private:
  void registerWithDevice();
  void clearBadge();
};
