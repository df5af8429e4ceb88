/*
 * Queues tasks and starts them from a timer tick, within the limit on how many run at once. submit
 * fills waiting_, startTasks moves tasks to running_, and a finished future calls taskCompleted,
 * which gives the free place to the next one. After a shutdown nothing new is accepted, and
 * terminated fires when both lists are empty.
 */
#include "animation/archive/Executor.h"

#include <algorithm>

#include "platform/base/ClassName.h"

Ref<Future> Executor::submit(Callback task) {
  if (isShutdown_) throw Error("Submission to a shutdown executor!");
  const auto future = make<FutureTask>(hold(this, &Executor::taskCompleted));
  waiting_.push_back({future, std::move(task)});
  timer_->onTick.connect(hold(this, &Executor::tick));
  if (!timer_->isRunning()) timer_->start();
  return future;
}

std::vector<Ref<Future>> Executor::submitAll(const std::vector<Callback>& tasks) {
  std::vector<Ref<Future>> futures;
  for (const Callback& task : tasks) futures.push_back(submit(task));
  return futures;
}

void Executor::tick() {
  startTasks();
  if (waiting_.empty()) stopTimer();
}

// While it runs it keeps this executor alive.
void Executor::stopTimer() {
  timer_->stop();
  // The handler holds the executor, which holds the timer; clearing it breaks that ring so that
  // they can be freed.
  timer_->onTick.clear();
}

void Executor::startTasks() {
  while (!waiting_.empty() &&
         (maxSimultaneous_ <= 0 || static_cast<int>(running_.size()) < maxSimultaneous_)) {
    const ToRun next = waiting_.front();
    waiting_.pop_front();
    // Must come before the start: a task may complete at once, and taskCompleted throws if its
    // future is not in this list.
    running_.push_back(next.future);
    // What a task throws after its end is told, but changes nothing of what came of it.
    guarded([&] { next.future->monitor([&] { start(next); }); });
    // A failure runs taskCompleted, which calls startTasks itself, so this pass can end.
    if (next.future->isFailure()) return;
  }
}

void Executor::start(const ToRun& next) {
  if (next.task.parameters() == 1) {
    next.task(next.future);
    return;
  }
  const auto future = next.future;
  next.task(Callback([future](const Ref<Object>& result) { future->succeed(result); }),
            Callback([future](const std::string& message) { future->fail(message); }));
}

void Executor::taskCompleted(const Ref<Future>& future) {
  (future->isSuccessful() ? succeeded : failed).emit(future);
  const auto place = std::ranges::find(running_, future);
  if (place == running_.end()) throw Error("Unknown future completed? " + className(typeid(*future)));
  // Taken out before completed fires, so that its listeners see the place as free and isIdle is
  // right for the last task.
  running_.erase(place);
  completed.emit(future);
  startTasks();
  terminateIfDue();
}

void Executor::shutdown() {
  isShutdown_ = true;
  terminateIfDue();
}

std::vector<Callback> Executor::shutdownNow() {
  isShutdown_ = true;
  std::vector<Callback> tasks;
  // The queue is emptied first, so listeners of a cancelled future already find nothing waiting.
  for (const ToRun& waiting : std::exchange(waiting_, {})) {
    // Cancelling drops the completion callback, so taskCompleted is not called for a future that
    // was not running.
    waiting.future->cancel();
    tasks.push_back(waiting.task);
  }
  terminateIfDue();
  return tasks;
}

void Executor::terminateIfDue() {
  // Reached from both shutdowns and from finished tasks; the flag keeps terminated from firing
  // twice.
  if (!isShutdown_ || isTerminated_ || !isIdle()) return;
  isTerminated_ = true;
  stopTimer();
  terminated.emit(shared(this));
}
