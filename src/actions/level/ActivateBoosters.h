#pragma once
#include "actions/BaseAction.h"
#include "rules/grid/StoneBase.h"

// One round of a won level's bonus: fires the boosters of the board, or else turns a stone into a booster
// for every move left and fires those. Only the round that finds nothing to do ends; after the others the
// level starts the next when the board is still.
class ActivateBoosters : public BaseAction {
 private:
  void run() override;
  void convertNext();

  Stones toConvert_;  // the next one last
};
