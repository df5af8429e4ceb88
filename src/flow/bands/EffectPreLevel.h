#pragma once
#include "flow/bands/EffectScreenLaserBase.h"

class SampleMovie;

// Tells how many goals a level has. Its owner places the content.
class EffectPreLevel : public EffectScreenLaserBase {
 public:
  explicit EffectPreLevel(int ordersCnt, Callback onPressBigButton = {})
      : EffectScreenLaserBase(nullptr, nullptr, std::move(onPressBigButton)), ordersCnt_(ordersCnt) {}

  void init() override;
  void startEndAnim(double startDelay = 0) override;  // takes no delay but its own

 private:
  void createAdditionalGraphics() override;
  void showBoard();
  void moveBoard(const char* movie, Callback onEnd = {});
  void hideBoard();

  int ordersCnt_;
  Ref<Container> board_;
  Ref<SampleMovie> motion_;
};
