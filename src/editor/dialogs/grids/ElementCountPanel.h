#pragma once
#include "editor/dialogs/grids/GoalGrid.h"

// The goals and the colours of the editor's level. A tick changes the level and its columns at once;
// counts stay here until they are asked for.
class ElementCountPanel : public GoalGrid {
 public:
  explicit ElementCountPanel(Point position);
  void build() override;

  std::vector<int> colors() const;
  std::vector<int> forbiddenColors() const;          // those that are not ticked
  std::vector<ElementTask> getElementTasks() const;  // of every cell, also with count 0

  EventSender onChangeTasksCnt{this};  // a tick has changed
  EventSender onChangeCount{this};

 private:
  void onTick(const Ref<BaseCell>& cell);
  void onCount() { onChangeCount.dispatch(); }
};
