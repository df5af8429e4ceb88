#pragma once
#include <span>

#include "framework/View.h"

class ElementTaskCell;

// The one authority on the level's goals. A collected element is counted twice: it is *reserved* when it
// leaves the board, which is what the rules go by, and *delivered* when its picture lands, which is what
// the player sees. Only the first four goals take part; a finished one leaves, and the next moves up.
class TaskPanel : public View {
 public:
  void build() override;
  void destroy() override;

  bool isReady() const;  // the first goals stand; what left the board before would not be counted
  bool isAllTasksDone() const;
  bool isColorInNonFinishedTasks(int tileType) const;  // shown or not
  bool isColorInTasks(int tileType) const;             // shown, finished or not
  // Reserves, or with `isView` delivers. Gives the index of the cell, good for this frame, or -1.
  int addCountToElementTask(int tileType, bool isView, int count = 1);
  // Where a flight to that cell ends, on the HUD layer; none when the cell is not for that type.
  std::optional<Point> getElemTaskPosByColorAndIndex(int cellIndex, int tileType) const;

  const std::vector<Ref<ElementTaskCell>>& taskCells() const { return _taskCells; }
  int tasksLen() const { return int(_taskCells.size()); }
  int taskMoreAvalible() const;                    // goals that are neither shown nor finished
  Ref<ElementTaskCell> getNextNotUseTask() const;  // the first of them whose child has not set out

  // What fills the dial of stars.
  int totalGrabCount() const { return _totalGrabCount; }
  void setTotalGrabCount(int count);
  EventSender onGrabOneElement{this};  // on every write of it

 private:
  std::span<const Ref<ElementTaskCell>> window() const;
  void onCellCompleted(Object* cell);

  int _totalGrabCount = 0;
  std::vector<Ref<ElementTaskCell>> _taskCells;
};
