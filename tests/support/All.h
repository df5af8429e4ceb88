/*
 * Walks the children in order and descends into each container among them, so a match stands
 * before the matches inside it; the given container itself is not tested.
 */
#pragma once
#include <vector>

#include "platform/display/Container.h"

// Everything of a class in a container, however deep.
template <class T>
std::vector<Ref<T>> all(const Container& container) {
  std::vector<Ref<T>> found;
  for (int i = 0; i < container.childCount(); ++i) {
    const auto child = container.childAt(i);
    if (const auto wanted = std::dynamic_pointer_cast<T>(child)) found.push_back(wanted);
    if (const auto* inner = dynamic_cast<const Container*>(child.get()))
      for (const auto& deeper : all<T>(*inner)) found.push_back(deeper);
  }
  return found;
}
