/*
 * Gives a bear its movies: build() asks for the hatching only in play, and animateAppearance()
 * checks that request during init().
 */
#pragma once
#include "board/stones/Stone.h"

// The gummy bear that hatches from eggs.
class StoneGummiBear : public Stone {
 public:
  void build() override { isNeedAnimAppear = isInPlay(); }
  void hide() override;
  void crush(bool par = false) override;
  void sockRemove() override;

 protected:
  void addStoneGraphics() override { setOwnPicture(); }
  void animateAppearance() override;

 private:
  void startIdle();
  Ref<Movie> look_;
};
