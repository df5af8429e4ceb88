#pragma once
#include "actions/BaseAction.h"

// Breaks one layer of the chocolate under a cell, if there is any.
class BackBreakableAction : public BaseAction {
 public:
  BackBreakableAction(int col, int row) : col_(col), row_(row) {}

  static void breakLayer(int col, int row);  // and counts it; without the sound and the wait

 private:
  void run() override;

  int col_, row_;
};
