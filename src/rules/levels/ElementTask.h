#pragma once
#include <string>
#include <vector>

// A goal: so many of one kind.
struct ElementTask {
  int colorNum = 0;
  int count = 0;
  int indx = 0;  // place in the goal panel
  bool operator==(const ElementTask&) const = default;
};

// "kind:count:place" joined by commas, or "kind:count"; goals of count 0 are left out.
std::string tasksText(const std::vector<ElementTask>& tasks, bool withPlace);
