#pragma once
#include "actions/BaseAction.h"
#include "rules/levels/Cell.h"

class EffectTextBand;

// No move is left: under a banner the stones are dealt again, shrink and pop up on their new cells.
class TilesNewShuffleAction : public BaseAction {
 private:
  void run() override;
  void deal();
  void hideStone(Cell cell);
  void showStone(Cell cell);
  void onStoneShown();

  Ref<EffectTextBand> banner_;
  int movesCount_ = 0;  // stones that are not in their place yet
};
