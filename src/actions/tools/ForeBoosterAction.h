#pragma once
#include "actions/boosters/BoosterBaseAction.h"

// The ice cream: topples to the chosen side and takes the wedge of cells under it.
class ForeBoosterAction : public BoosterBaseAction {
 public:
  explicit ForeBoosterAction(const OneMatchData& matchData) : setPoint_(matchData.coordinates.front()) {}

 private:
  void run() override;
  void startSideFallEffect(int side);
  void visitNext();
  void onHitLanded(Object* effect, const Ref<StoneBase>& stone);
  void finishWhenDone();

  const Cell setPoint_;
  std::vector<Cell> arrRem_;
  std::size_t delCntr_ = 0;
  int elemsCount_ = 0;  // hits on their way
  bool isSweeping_ = true;
};
