#pragma once
#include "framework/View.h"

// A reward: its picture and "+" with the amount. Types are frames of "boosters_iconMC"; 0 is diamonds.
class BatchIcon : public View {
 public:
  // The text's place and size are design units.
  BatchIcon(int iconType, int count, int txtPosX = 120, int txtPosY = -120, int txtSize = 72,
            double movieScale = 1.2);
  void build() override;

 private:
  int iconType_, amount_, txtPosX_, txtPosY_, txtSize_;
  double movieScale_;
};
