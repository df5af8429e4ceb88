#pragma once
#include "board/objects/CollectingObject.h"

// The basket: takes the wanted stones that stand right on it.
class SpecialPlatformObject : public CollectingObject {
 public:
  explicit SpecialPlatformObject(const SpecialElemsTask& record);

  const std::vector<ElementTask> elementTasks;
  const int globalCounter;  // how many it wants in all, of whatever kind
  int elementsCollected = 0;

  bool isHaveTypeInTasks(int type) const override;
  void addCounter(int type = 0);  // with the last one its cells are empty at once
  bool isTasksFinished() const override { return elementsCollected >= globalCounter; }
  void animateTakeStone() { animateTake(); }

 private:
  void addGraphics() override;
};
