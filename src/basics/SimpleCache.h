#pragma once
#include <vector>

#include "platform/base/Object.h"

// Objects made in advance and used again. Whoever takes one prepares it; the last one given back is
// handed out first. It never fails: an empty pool makes a new object.
template <class T>
class SimpleCache {
 public:
  explicit SimpleCache(unsigned initialCapacity) {
    free_.reserve(initialCapacity);
    for (unsigned i = 0; i < initialCapacity; ++i) free_.push_back(make<T>());
  }

  Ref<T> get() {
    if (free_.empty()) return make<T>();
    Ref<T> object = std::move(free_.back());
    free_.pop_back();
    return object;
  }
  void set(Ref<T> object) { free_.push_back(std::move(object)); }
  int size() const { return static_cast<int>(free_.size()); }

 private:
  std::vector<Ref<T>> free_;
};
