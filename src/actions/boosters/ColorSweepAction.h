#pragma once
#include "actions/boosters/BoosterBaseAction.h"
#include "rules/matches/ColorKillerData.h"

class EffectColorKillerNewExplosion;

// What one colour killer and a pair of them share: the ball whirls on its cell while a spark flies to
// every target.
class ColorSweepAction : public BoosterBaseAction {
 protected:
  explicit ColorSweepAction(const OneMatchData& matchData) : cell_(matchData.coordinates.front()) {}
  // Shows the ball in the colour of the record and sends the sparks.
  void sweep();
  // Whether the stone that stands on a target cell by now is still worth a spark.
  virtual bool isStillTarget(const StoneBase& stone) const = 0;

  const Cell cell_;
  const std::shared_ptr<ColorKillerData> oneColorKill = std::make_shared<ColorKillerData>();

 private:
  void launchNext();
  void onParticleLanded();
  void closeWhenDone();
  void close();

  Ref<EffectColorKillerNewExplosion> effCK_;
  int delCntr_ = 0;
  int particleCounter_ = 0;  // in flight
  bool isLaunching_ = true;
};
