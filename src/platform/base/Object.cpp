/*
 * Counts the living objects of each class and gives new ones their owner.
 */
#include "platform/base/Object.h"

#include "platform/base/ClassName.h"

LiveCount* LiveCount::first = nullptr;

LiveCount::LiveCount(const char* mangledName) : mangledName(mangledName), next(first) { first = this; }

std::string LiveCount::list() {
  std::string lines;
  for (const LiveCount* count = first; count; count = count->next)
    if (count->living != 0)
      lines += std::to_string(count->living) + " " + className(count->mangledName) + "\n";
  return lines;
}

Object::~Object() {
  if (count_) --count_->living;
}

Ref<Object> takeOver(Object* fresh, LiveCount& count) {
  // Must come before build(), where bind(this, ...) needs an owner to refer to. It also frees the
  // object if build() throws.
  Ref<Object> owner(fresh);
  fresh->count_ = &count;
  ++count.living;
  fresh->build();
  return owner;
}
