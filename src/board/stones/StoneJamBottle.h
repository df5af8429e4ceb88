#pragma once
#include "board/stones/Stone.h"

// A jar filled with the jam of one colour.
class StoneJamBottle : public Stone {
 public:
  void crush(bool par = false) override;

 protected:
  void addStoneGraphics() override { setOwnPicture(); }
  void animateAppearance() override;

 private:
  void endAppearance();
  Ref<Movie> filling_;
};
