#pragma once
#include <optional>

#include "framework/View.h"
#include "shop/rewards/SmartDailyBonusConfig.h"

class SampleMovie;

// One day of the daily bonus, around its origin.
class OneDayElementView : public View {
 public:
  // Without a prize it is still to come. Today's has a callback: it is unwrapped first, and then calls.
  OneDayElementView(int dayNum, std::optional<PrizeObject> prize, Callback onRevealed = {})
      : dayNum_(dayNum), prize_(prize), onRevealed_(std::move(onRevealed)) {}
  void build() override;
  void destroy() override;

 private:
  bool isBig() const { return dayNum_ == SmartDailyBonusConfig::DAYS; }
  Ref<Node> createQuestionMark() const;
  void createCover();
  void reveal();
  void onCoverGone();

  const int dayNum_;
  const std::optional<PrizeObject> prize_;
  const Callback onRevealed_;
  Ref<Container> icon_, cover_;
  Ref<SampleMovie> unwrapping_;
};
