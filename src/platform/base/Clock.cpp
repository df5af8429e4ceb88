/*
 * Advances items in the order they were added, while items may come and go. An item points back to
 * its clock, and add(), take() and purge() keep that pointer in step with the list. Removal during
 * an advance only empties a place; the outermost advance erases the empty places when it ends.
 */
#include "platform/base/Clock.h"

#include <algorithm>

void Animated::leaveClock() {
  if (clock_) clock_->remove(this);
}

void DelayedCall::advanceTime(double seconds) {
  elapsed_ += seconds;
  if (!Clock::isDue(elapsed_, seconds_)) return;
  // leaveClock() clears kept_, so this copy holds the object through the call.
  const Ref<Object> kept = kept_;
  leaveClock();
  const Callback due = std::exchange(callback_, nullptr);
  due();
}

void DelayedCall::cancel() {
  leaveClock();
  callback_ = nullptr;
}

void DelayedCall::clockChanged() { kept_ = clock() ? callback_.target() : nullptr; }

Clock::~Clock() { purge(); }

void Clock::add(Ref<Animated> item) {
  if (!item || item->clock_ == this) return;
  // Walks up the parents: with B on A, adding A to B meets A and fails.
  for (const Clock* above = this; above; above = above->clock())
    if (above == item.get()) throw Error("A clock can't be put on itself");
  if (item->clock_) item->clock_->take(item.get());
  item->clock_ = this;
  items_.push_back(item);
  item->clockChanged();
}

Ref<Animated> Clock::take(Animated* item) {
  const auto place = std::ranges::find(items_, item, [](const auto& i) { return i.get(); });
  item->clock_ = nullptr;
  Ref<Animated> taken = std::move(*place);
  // Erasing during an advance would shift the later items, and the loop would skip one.
  if (advancing_ == 0) items_.erase(place);
  return taken;
}

void Clock::remove(Animated* item) {
  if (!contains(item)) return;
  take(item)->clockChanged();  // may end other lives, and with them change this list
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
  // Told only after the list is settled, because clockChanged() may lead back to this clock.
  for (const auto& item : released) item->clockChanged();
}

Ref<DelayedCall> Clock::call(double seconds, Callback callback) {
  auto delayed = make<DelayedCall>(seconds, std::move(callback));
  add(delayed);
  return delayed;
}

void Clock::advanceTime(double seconds) {
  ++advancing_;
  const Clock* const parent = clock();
  // Fixed beforehand: if the first of 3 items adds a fourth, the loop still ends after 3.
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
