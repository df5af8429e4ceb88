#include "platform/base/Clock.h"

#include <algorithm>

void Animated::leaveClock() {
  if (clock_) clock_->remove(this);
}

void DelayedCall::advanceTime(double seconds) {
  elapsed_ += seconds;
  if (!Clock::isDue(elapsed_, seconds_)) return;
  leaveClock();
  const Callback due = std::exchange(callback_, nullptr);
  due();
}

void DelayedCall::cancel() {
  leaveClock();
  callback_ = nullptr;
}

Clock::~Clock() {
  for (const auto& item : items_)
    if (item) item->clock_ = nullptr;
}

void Clock::add(Ref<Animated> item) {
  if (!item || item->clock_ == this) return;
  for (const Clock* above = this; above; above = above->clock())
    if (above == item.get()) throw Error("A clock can't be put on itself");
  item->leaveClock();
  item->clock_ = this;
  items_.push_back(std::move(item));
}

void Clock::remove(Animated* item) {
  if (!contains(item)) return;
  const auto place = std::ranges::find(items_, item, [](const auto& i) { return i.get(); });
  item->clock_ = nullptr;
  const Ref<Animated> released = std::move(*place);  // may end its life, and with it change this list
  if (advancing_ == 0) items_.erase(place);
}

void Clock::removeTweens(const Object* target) {
  if (!target) return;
  for (std::size_t i = items_.size(); i-- > 0;)
    if (i < items_.size() && items_[i] && items_[i]->tweenTarget() == target) remove(items_[i].get());
}

void Clock::purge() {
  std::vector<Ref<Animated>> released;
  for (auto& item : items_) {
    if (!item) continue;
    item->clock_ = nullptr;
    released.push_back(std::move(item));
  }
  if (advancing_ == 0) items_.clear();
}

Ref<DelayedCall> Clock::call(double seconds, Callback callback) {
  auto delayed = make<DelayedCall>(seconds, callback.held());
  add(delayed);
  return delayed;
}

void Clock::advanceTime(double seconds) {
  ++advancing_;
  const Clock* const parent = clock();
  const std::size_t count = items_.size();
  for (std::size_t i = 0; i < count && clock() == parent; ++i)  // taken off by one of its own: frozen at once
    if (const Ref<Animated> item = items_[i]) guarded([&] { item->advanceTime(seconds); });
  if (--advancing_ == 0) std::erase(items_, nullptr);
}

Clock& mainClock() {
  static const Ref<Clock> clock = make<Clock>();
  return *clock;
}

Clock& freeClock() {
  static const Ref<Clock> clock = make<Clock>();
  return *clock;
}
