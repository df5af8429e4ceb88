/*
 * Lists the element types an object over several cells collects, in task order, and writes its
 * size as "width:height", such as "2:3".
 */
#include "rules/levels/SpecialElemsTask.h"

std::vector<int> SpecialElemsTask::getTypesOfElemTasks() const {
  std::vector<int> types;
  for (const ElementTask& task : elementTasks) types.push_back(task.colorNum);
  return types;
}

std::string SpecialElemsTask::getDimensionsString() const {
  return std::to_string(dimensions.width) + ':' + std::to_string(dimensions.height);
}
