#pragma once
#include <deque>
#include <vector>

#include "animation/archive/FutureTask.h"
#include "platform/device/Timer.h"

// Starts tasks in the order of submission, so many at a time. A task declares one parameter and gets its
// FutureTask to complete, or two: what to call with a success (a Ref<Object>) and with a failure (a text).
class Executor : public Object {
 public:
  explicit Executor(int maxSimultaneous = 0) : maxSimultaneous_(maxSimultaneous) {}  // 0: no limit

  Signal succeeded, failed, completed;  // of any task; they get its future
  Signal terminated;                    // shut down, and nothing is left to do

  // The task starts later, never inside this call.
  Ref<Future> submit(Callback task);
  std::vector<Ref<Future>> submitAll(const std::vector<Callback>& tasks);
  void shutdown();
  // Cancels what has not started and gives it back.
  std::vector<Callback> shutdownNow();

  bool isShutdown() const { return isShutdown_; }
  bool isIdle() const { return running_.empty() && waiting_.empty(); }
  bool isTerminated() const { return isTerminated_; }

 private:
  struct ToRun {
    Ref<FutureTask> future;
    Callback task;
  };
  void tick();
  void stopTimer();
  void startTasks();
  void start(const ToRun& next);
  void taskCompleted(const Ref<Future>& future);
  void terminateIfDue();

  int maxSimultaneous_;
  bool isShutdown_ = false, isTerminated_ = false;
  std::deque<ToRun> waiting_;
  std::vector<Ref<Future>> running_;
  Ref<Timer> timer_ = make<Timer>(1);
};
