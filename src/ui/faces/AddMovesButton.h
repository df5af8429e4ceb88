#pragma once
#include "ui/faces/DOsBntFrontTextBase.h"

// Play on, for so many diamonds.
class AddMovesButton : public DOsBntFrontTextBase {
 public:
  explicit AddMovesButton(int playcost) : currCost_(playcost) {}

 protected:
  void initGraphics() override;

 private:
  int currCost_;
};
