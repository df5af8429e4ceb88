#pragma once
#include "hud/BaseGamePanel.h"

// The number of the level, on the bottom bar.
class LevelNumObject : public BaseGamePanel {
 public:
  void build() override;
};
