#pragma once
#include "board/stones/Stone.h"

// A cookie of one to five layers; every hit beside it takes one.
class StoneCookies : public Stone {
 public:
  void setCookieCount(int count) override;
  bool canDeleteAfterZeroCounter() const override { return true; }
  void crush(bool par = false) override;

 protected:
  void addStoneGraphics() override;
  void addAdditionGraphics() override {}
};
