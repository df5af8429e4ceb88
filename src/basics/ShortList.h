#pragma once
#include <cassert>
#include <type_traits>

// A list of at most N plain values that never touches the heap.
template <class T, int N>
class ShortList {
  static_assert(std::is_trivially_default_constructible_v<T>, "the unused places stay uninitialised");

 public:
  ShortList() {}  // leaves the places alone: clearing them would cost more than a search
  int size() const { return size_; }
  bool empty() const { return size_ == 0; }
  T* begin() { return items_; }
  T* end() { return items_ + size_; }
  const T* begin() const { return items_; }
  const T* end() const { return items_ + size_; }
  T& operator[](int index) { return items_[index]; }
  const T& operator[](int index) const { return items_[index]; }
  T& add() {
    assert(size_ < N);
    return items_[size_++];
  }
  void resize(int smaller) { size_ = smaller; }

 private:
  int size_ = 0;
  T items_[N];
};
