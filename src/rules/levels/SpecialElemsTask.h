#pragma once
#include <string>
#include <vector>

#include "rules/levels/Cell.h"
#include "rules/levels/ElementTask.h"

// An object over several cells: basket, sock or soda machine.
struct SpecialElemsTask {
  struct Dimensions {
    int width = 0, height = 0;
    bool operator==(const Dimensions&) const = default;
  };

  int id = 0;  // unique within the level
  int indx = 0;
  int type = 0;  // 11 basket, 15 sock, 16 soda machine
  Cell pos;      // top left
  Dimensions dimensions;
  std::vector<ElementTask> elementTasks;  // what it collects

  bool covers(Cell cell) const {
    return cell.col >= pos.col && cell.col < pos.col + dimensions.width && cell.row >= pos.row &&
           cell.row < pos.row + dimensions.height;
  }
  std::vector<int> getTypesOfElemTasks() const;
  std::string getElementTasksString() const { return tasksText(elementTasks, false); }
  std::string getDimensionsString() const;
  bool operator==(const SpecialElemsTask&) const = default;
};
