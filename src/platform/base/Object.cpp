#include "platform/base/Object.h"

LiveCount* LiveCount::first = nullptr;

LiveCount::LiveCount(const char* mangledName) : mangledName(mangledName), next(first) { first = this; }

Object::~Object() {
  if (count_) --count_->living;
}
