#pragma once
#include "actions/boosters/SimpleBombAction.h"

// The designer: sweeps a shape like a bomb, and takes the tapped stone last.
class MBKonstructBombAction : public SimpleBombAction {
 protected:
  MBKonstructBombAction(const OneMatchData& matchData, const Pattern& pattern, const char* movie)
      : SimpleBombAction(matchData), pattern_(pattern), movie_(movie) {}

  void run() override { blast(); }
  const Pattern& setRemPattern() const override { return pattern_; }
  void bombAddToMatches() override;
  void showBombEffect(const Ref<StoneBase>& stone) override;

 private:
  const Pattern& pattern_;
  const char* const movie_;
};
