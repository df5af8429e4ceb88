#pragma once
#include "board/stones/Stone.h"

// A cell of a soda machine, which does the drawing. No hit wears it out.
class StoneSoda : public Stone {
 public:
  void setCookieCount(int) override {}

 protected:
  void addAdditionGraphics() override {}
};
