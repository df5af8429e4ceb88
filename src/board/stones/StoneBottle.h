/*
 * Gives a jar its icon and a crush in two steps, cracking and falling off.
 */
#pragma once
#include "board/stones/Stone.h"

// An empty jam jar.
class StoneBottle : public Stone {
 public:
  void crush(bool par = false) override;

 protected:
  void addStoneGraphics() override { setOwnPicture(); }

 private:
  void fallOff();
  Ref<Movie> cracking_;
};
