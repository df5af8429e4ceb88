#pragma once
#include "actions/boosters/ColorSweepAction.h"

// The colour killer: takes all stones of its partner's colour, or of the most frequent one. Swapped with
// another booster, it turns them into boosters of that kind.
class ColorKillerBombAction : public ColorSweepAction {
 public:
  // The stones are those of the player's swap; none when another booster sets this one off.
  ColorKillerBombAction(Ref<StoneBase> first, Ref<StoneBase> second, const OneMatchData& matchData)
      : ColorSweepAction(matchData), firstStone_(std::move(first)), secStone_(std::move(second)) {}

 protected:
  void run() override;
  bool isStillTarget(const StoneBase& stone) const override { return stone.type == oneColorKill->killType; }

 private:
  Ref<StoneBase> partner() const;
  void chooseTargets();

  const Ref<StoneBase> firstStone_, secStone_;
};
