#include "platform/base/Object.h"

LiveCount* LiveCount::first = nullptr;

LiveCount::LiveCount(const char* mangledName) : mangledName(mangledName), next(first) { first = this; }

Object::~Object() {
  if (count_) --count_->living;
}

Ref<Object> takeOver(Object* fresh, LiveCount& count) {
  Ref<Object> owner(fresh);
  fresh->count_ = &count;
  ++count.living;
  fresh->build();
  return owner;
}
