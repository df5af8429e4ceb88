#pragma once
#include "board/stones/Stone.h"

// An egg; a match of them hatches gummy bears.
class StoneKinderEgg : public Stone {
 public:
  void crush(bool par = false) override;
  void sockRemove() override;

 protected:
  void addStoneGraphics() override { setOwnPicture(); }
};
