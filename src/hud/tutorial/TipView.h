#pragma once
#include "hud/tutorial/TipPart.h"

// The text of a tip on its panel, with the one who says it.
class TipView : public TipPart {
 public:
  using TipPart::TipPart;
  void create();

 private:
  void place(Node& panel) const;
};
