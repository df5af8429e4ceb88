#pragma once
#include "framework/View.h"

// The wooden board of a level's dialog. It hangs from its origin.
class TasksDataObject : public View {
 public:
  static Ref<TasksDataObject> goals(int count);
  static Ref<TasksDataObject> score(int points);
  static Ref<TasksDataObject> outOfMoves();

  void build() override;
};
