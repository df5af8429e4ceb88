#pragma once
#include <vector>

#include "platform/base/Object.h"

class ScheduleManager;

// Steps every running schedule once a frame. One at a time: making a second is an error.
class ThinkProcessor : public Object {
 public:
  void build() override;
  static Ref<ThinkProcessor> getInstance();  // made when there is none
  static void destroy();                     // forgets it

  void update();
  void push(ScheduleManager* schedule);
  void unshift(ScheduleManager* schedule);
  void remove(ScheduleManager* schedule);

 private:
  std::vector<ScheduleManager*> running_;  // they leave by themselves before they end
  int current_ = -1;                       // place in the running pass
};
