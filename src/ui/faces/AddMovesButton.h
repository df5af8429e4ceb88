#pragma once
#include "ui/faces/BuyButton.h"

// Play on, for so many diamonds.
class AddMovesButton : public BuyButton {
 public:
  explicit AddMovesButton(int playcost) : BuyButton(playcost, TextKeys::BTN_Play_on_for) {}
};
