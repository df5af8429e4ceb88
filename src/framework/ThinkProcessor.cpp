/*
 * Keeps the list of running schedules and steps them in order. The position is a member, so that
 * push, unshift and remove work during a pass without a schedule being skipped or stepped twice.
 */
#include "framework/ThinkProcessor.h"

#include <algorithm>

#include "framework/ScheduleManager.h"

namespace {
Ref<ThinkProcessor> instance;
}

void ThinkProcessor::build() {
  if (instance) throw Error("ThinkProcessor is a singleton class. Use ThinkProcessor.getInstance();");
  instance = shared(this);
}

Ref<ThinkProcessor> ThinkProcessor::getInstance() {
  if (!instance) make<ThinkProcessor>();
  return instance;
}

void ThinkProcessor::destroy() { instance = nullptr; }

void ThinkProcessor::update() {
  // One that starts meanwhile is still stepped in this pass.
  for (current_ = 0; current_ < static_cast<int>(running_.size()); ++current_) running_[current_]->update();
}

void ThinkProcessor::push(ScheduleManager* schedule) { running_.push_back(schedule); }

void ThinkProcessor::unshift(ScheduleManager* schedule) {
  running_.insert(running_.begin(), schedule);
  ++current_;
}

void ThinkProcessor::remove(ScheduleManager* schedule) {
  const auto place = std::ranges::find(running_, schedule);
  if (place == running_.end()) return;
  // If B removes itself from A, B, C, current_ drops from 1 to 0, and the loop's increment lands
  // on C, now at 1.
  if (place - running_.begin() <= current_) --current_;
  running_.erase(place);
}
