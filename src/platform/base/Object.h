#pragma once
#include <cstddef>
#include <memory>
#include <string>
#include <typeinfo>
#include <utility>

template <class T>
using Ref = std::shared_ptr<T>;
template <class T>
using WeakRef = std::weak_ptr<T>;

// How many objects of one class live now; all counters form one list.
struct LiveCount {
  LiveCount(const char* mangledName);
  const char* mangledName;
  long living = 0;
  LiveCount* next;
  static LiveCount* first;
  // One line a class: how many, and its name.
  static std::string list();
};

// Base of everything that is shared. Made by make<T>(), which constructs and then builds it:
// constructors only store their arguments, and bind(this, ...) belongs in build() or later.
class Object : public std::enable_shared_from_this<Object> {
 public:
  Object() = default;
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object();

  virtual void build() {}
  // Ends the object's work; its memory goes when the last holder lets go.
  virtual void dispose() { disposed_ = true; }
  virtual bool isDisposed() const { return disposed_; }

 protected:
  // This object as a shared pointer of its own class.
  template <class T>
  static Ref<T> shared(T* object) {
    return std::static_pointer_cast<T>(object->shared_from_this());
  }
  bool disposed_ = false;

 private:
  friend Ref<Object> takeOver(Object* fresh, LiveCount& count);
  LiveCount* count_ = nullptr;
};

// Owns, counts and builds an object. Every class shares this code: std::make_shared would be compiled
// anew for each, which took a quarter of the build.
Ref<Object> takeOver(Object* fresh, LiveCount& count);

template <class T, class... A>
Ref<T> make(A&&... arguments) {
  static LiveCount count(typeid(T).name());
  T* const object = new T(std::forward<A>(arguments)...);
  return Ref<T>(takeOver(object, count), object);
}
