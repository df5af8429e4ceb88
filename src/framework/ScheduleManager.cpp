/*
 * Runs queued tasks, one step of the head a frame. Adding a task registers the schedule with the
 * shared ThinkProcessor, whose calls to update() go on until one finds the queue empty. A finished
 * task and the timer of a pause both move the queue on through nextTask().
 */
#include "framework/ScheduleManager.h"

#include "framework/ThinkProcessor.h"

namespace {
// The true ends it after one call; put back by a cyclic schedule, it runs once a round.
ScheduleManager::Task once(ScheduleManager::InstantTask task) {
  return [task = std::move(task)] {
    task();
    return true;
  };
}
}  // namespace

void ScheduleManager::build() { processor_ = ThinkProcessor::getInstance(); }

void ScheduleManager::addTask(Task task, bool ignoreCycle) {
  tasks_.push_back(std::make_shared<TaskData>(std::move(task), ignoreCycle));
  start();
}

void ScheduleManager::addUrgentTask(Task task, bool ignoreCycle) {
  tasks_.push_front(std::make_shared<TaskData>(std::move(task), ignoreCycle));
  start();
}

void ScheduleManager::addInstantTask(InstantTask task, bool ignoreCycle) {
  addTask(once(std::move(task)), ignoreCycle);
}

void ScheduleManager::addUrgentInstantTask(InstantTask task, bool ignoreCycle) {
  addUrgentTask(once(std::move(task)), ignoreCycle);
}

void ScheduleManager::addPause(double seconds, bool ignoreCycle) {
  // This placeholder never finishes by itself, so it holds up the queue until the timer calls
  // nextTask().
  addTask([] { return false; }, ignoreCycle);
  if (const auto pending = pause_.lock()) pending->cancel();
  // The clock must not keep this alive: its tasks belong to an owner who may be gone by then.
  pause_ = mainClock().call(seconds, [self = std::weak_ptr(shared(this))] {
    if (const auto schedule = self.lock()) schedule->nextTask();
  });
}

void ScheduleManager::nextTask(bool ignoreCycle) {
  if (tasks_.empty()) return;
  if (isCycle_ && !ignoreCycle) tasks_.push_back(tasks_.front());
  tasks_.pop_front();
}

void ScheduleManager::free() {
  stop();
  // Left alive, the timer would drop the head of whatever is queued after this.
  if (const auto pending = pause_.lock()) pending->cancel();
  tasks_.clear();
}

void ScheduleManager::update() {
  if (tasks_.empty()) return stop();
  // The task may release its schedule or empty the queue; these two references keep both objects
  // alive until it returns.
  const auto self = shared_from_this();
  const auto head = tasks_.front();
  if (head->task()) nextTask(head->ignoreCycle);
}

void ScheduleManager::start() {
  // A second registration would step the queue twice a frame.
  if (isStarted_) return;
  isStarted_ = true;
  processor_->push(this);
}

void ScheduleManager::stop() {
  if (!isStarted_) return;
  isStarted_ = false;
  processor_->remove(this);
}
