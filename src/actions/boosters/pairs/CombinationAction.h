#pragma once
#include "actions/boosters/BoosterBaseAction.h"
#include "framework/sound/SoundNames.h"
#include "rules/levels/GamePlayConfig.h"

// What the pairs of bombs, arrows and crosses share: the booster on the centre leaves, and the blast is put
// together from a square and lines.
class CombinationAction : public BoosterBaseAction {
 protected:
  CombinationAction(const OneMatchData& matchData, const char* sound, double seconds)
      : centre_(matchData.coordinates.front()),
        breaksBack_(matchData.needBreakeChoko),
        sound_(sound),
        seconds_(seconds) {}
  virtual void blast() = 0;

  // Hits the 5 x 5 cells around the centre at once, but for those that are left to the rays.
  enum class Except { centre, row, column, rowAndColumn };
  void hitArea(Except except);
  // Flash and rays along the line that lies so far from the centre.
  void fireRow(int offset = 0) const;
  void fireColumn(int offset = 0) const;

  const Cell centre_;

 private:
  void run() override;

  const bool breaksBack_;
  const char* const sound_;
  const double seconds_;
};
