#pragma once
#include <algorithm>

#include "board/stones/Stone.h"

// A mixer: a hit beside it switches it on, and it stays for ever.
class StoneMixer : public Stone {
 public:
  bool isAlreadyActivated = false;
  void animateMixer();
  void setCookieCount(int count) override { StoneBase::setCookieCount(std::max(count, 1)); }

 protected:
  void addStoneGraphics() override { setOwnPicture(); }
};
