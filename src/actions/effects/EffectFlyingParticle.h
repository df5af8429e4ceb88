#pragma once
#include "actions/flights/EffectBaseToTaskFly.h"
#include "rules/matches/ColorKillerData.h"

// A spark that flies head first from a cell to one target of a sweep, and hits what stands there.
class EffectFlyingParticle : public EffectBaseToTaskFly {
 public:
  // The type chooses its colour.
  EffectFlyingParticle(Cell from, int type, std::shared_ptr<const ColorKillerData> sweep, int tileIndex);
  void init() override;
  void step() override;

 protected:
  virtual double flyTime(int distance) const;  // seconds for so many stage units
  virtual void land();

  const int partType_;
  const std::shared_ptr<const ColorKillerData> sweep_;
  const int tileIndex_;

 private:
  void setOut();
  Point getMidPoint() const override;
  void onFlyEnd() override;
  int distance() const;

  Point last_;  // where it was a frame ago
};
