#pragma once
#include <deque>
#include <functional>

#include "platform/base/Clock.h"

class ThinkProcessor;

// A queue of work spread over frames: the task at its head runs once a frame until it answers true.
// Adding starts it; it stops by itself when it is empty. It ends with its owner, so the tasks may use
// their owner freely.
class ScheduleManager : public Object {
 public:
  using Task = std::function<bool()>;
  using InstantTask = std::function<void()>;  // runs once

  // Cyclic: a finished task goes to the back, unless it ignores the cycle.
  explicit ScheduleManager(bool isCycle = false) : isCycle_(isCycle) {}
  void build() override;
  ~ScheduleManager() override { free(); }

  void addTask(Task task, bool ignoreCycle = false);
  void addUrgentTask(Task task, bool ignoreCycle = false);  // to the front
  void addInstantTask(InstantTask task, bool ignoreCycle = false);
  void addUrgentInstantTask(InstantTask task, bool ignoreCycle = false);
  // The time runs from now on, and ends whatever is at the head then: add a pause to an empty queue.
  void addPause(double seconds, bool ignoreCycle = false);
  void nextTask(bool ignoreCycle = false);
  void free();  // stops and empties it; it can be used again
  void update();

 private:
  struct TaskData {
    Task task;
    bool ignoreCycle;
  };
  void start();
  void stop();

  const bool isCycle_;
  bool isStarted_ = false;
  std::deque<std::shared_ptr<const TaskData>> tasks_;
  WeakRef<DelayedCall> pause_;
  Ref<ThinkProcessor> processor_;
};
