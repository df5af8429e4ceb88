/*
 * Keeps listeners in a list that is replaced, not changed, so whoever holds the old one can finish
 * walking it.
 */
#include "platform/base/Signal.h"

#include <algorithm>

void Signal::connect(Callback listener) {
  auto changed = std::make_shared<std::vector<Callback>>();
  if (listeners_) {
    if (std::ranges::find(*listeners_, listener) != listeners_->end()) return;
    // Listeners whose object is gone are dropped on this occasion.
    std::ranges::copy_if(*listeners_, std::back_inserter(*changed), &Callback::isAlive);
  }
  changed->push_back(std::move(listener));
  listeners_ = std::move(changed);
}

void Signal::disconnect(const Callback& listener) {
  if (!listeners_ || std::ranges::find(*listeners_, listener) == listeners_->end()) return;
  auto changed = std::make_shared<std::vector<Callback>>(*listeners_);
  std::erase(*changed, listener);
  listeners_ = std::move(changed);
}

// Listeners whose object is gone do not count.
bool Signal::isEmpty() const { return !listeners_ || std::ranges::none_of(*listeners_, &Callback::isAlive); }
