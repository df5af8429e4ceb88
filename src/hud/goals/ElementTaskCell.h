#pragma once
#include "hud/goals/TaskCell.h"

class CharacterBase;

// A goal that a child brings onto the panel. Until then it is hidden and takes no reservation.
class ElementTaskCell : public TaskCell {
 public:
  ElementTaskCell(Point position, int colorNum, int count, int id = 0)
      : TaskCell(position, colorNum, count), idTask(id) {}

  void setTaskVisible();  // where its content stands
  void setGrabbedViewCount(int count) override;

  WeakRef<CharacterBase> character;
  WeakRef<Container> target;  // what it is shown in
  bool isVisible = false;
  const int idTask;  // place in the level's list of goals

 protected:
  void startCompleteAnim() override;

 private:
  void show();
};
