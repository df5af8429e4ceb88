/*
 * Turns goals into text: kind 4, count 20, place 1 gives "4:20:1"; skipped goals leave no stray
 * comma.
 */
#include "rules/levels/ElementTask.h"

std::string tasksText(const std::vector<ElementTask>& tasks, bool withPlace) {
  std::string text;
  for (const ElementTask& task : tasks) {
    if (task.count <= 0) continue;
    if (!text.empty()) text += ',';
    text += std::to_string(task.colorNum) + ':' + std::to_string(task.count);
    if (withPlace) text += ':' + std::to_string(task.indx);
  }
  return text;
}
