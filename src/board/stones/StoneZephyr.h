#pragma once
#include "board/stones/Stone.h"

// A marshmallow. It grows over its neighbours unless one is cleared.
class StoneZephyr : public Stone {
 public:
  std::string dirAppear = "none";  // "up", "down", "left" or "right"; set before init()
  bool canDeleteAfterZeroCounter() const override { return true; }
  void crush(bool par = false) override;

 protected:
  void addStoneGraphics() override;
  void updateSpecialGraphics() override {}
  void animateAppearance() override;
  void endCrush() override;

 private:
  void createZephyrFallPaths();
  Ref<Movie> look_;
};
