#pragma once
#include <vector>

#include "framework/View.h"

class EffectFlyingCoin;
class Movie;

// Bursts of diamonds that fly from where they were earned to the counter.
class CoinFly : public View {
 public:
  void build() override;
  void startAnimate(int coin);  // for that many diamonds
  void destroy() override;

 private:
  void startCoin(Point from);
  void onCoinArrived();
  void onFlashEnded();

  Point destPoint_;
  int particleCounter_ = 0;  // in the air
  int difCoins_ = 0;         // what the last burst stands for
  Ref<Movie> movie_;
  std::vector<Ref<EffectFlyingCoin>> effContain_;
};
