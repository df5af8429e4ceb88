#pragma once
#include "board/boosters/BaseBoosterStone.h"

// The popcorn bomb; in play it never holds still.
class StoneNoColorBomb : public BaseBoosterStone {
 public:
  void crush(bool par = false) override;

 protected:
  void animateAppearance() override;
  void onAnimEnd() override;

 private:
  Ref<Movie> idle_;
};
