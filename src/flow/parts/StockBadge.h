#pragma once
#include "platform/display/Container.h"

// A round badge around its origin: how many are in stock, or a plus that asks for more.
class StockBadge : public Container {
 public:
  void showCount(int count);
  void showPlus();

 private:
  void show(const char* picture);
};
