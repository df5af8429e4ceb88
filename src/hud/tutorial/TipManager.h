#pragma once
#include "hud/tutorial/TipFactory.h"

// The lesson on display.
class TipManager : public Object {
 public:
  void showTip(const Ref<TipData>&) { isTip = true; }
  void destroyTip() { isTip = false; }

  bool isTip = false;
  bool disabledHint = false;
};
