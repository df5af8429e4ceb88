#pragma once
#include "framework/View.h"

// So many boosters of one tile type that come with bought moves.
class BoosterButtonView : public View {
 public:
  BoosterButtonView(int type, int count) : type_(type), count_(count) {}
  void build() override;

 private:
  const int type_, count_;
};
