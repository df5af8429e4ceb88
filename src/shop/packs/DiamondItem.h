#pragma once
#include "platform/display/Container.h"

struct GoodsPack;

// One diamond pack in the shop; the whole cell is a button. Its origin is the middle of its left edge.
class DiamondItem : public Container {
 public:
  static constexpr int WIDTH = 466;          // design units
  static constexpr Point PICTURE{233, -60};  // its middle

  // The callback gets the cell.
  DiamondItem(const GoodsPack& pack, Callback onPressed) : pack(pack), onPressed_(std::move(onPressed)) {}
  void build() override;

  const GoodsPack& pack;

 private:
  void press() { onPressed_(shared(this)); }

  const Callback onPressed_;
};
