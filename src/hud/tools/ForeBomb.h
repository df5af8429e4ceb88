#pragma once
#include "hud/tools/BonusIcon.h"

class Movie;

// The ice cream: tap a stone to stand it there, then choose the side to which it falls.
class ForeBomb : public BonusIcon {
 public:
  ForeBomb(int x, int y, int startLevel);
  void setBomb(Cell cell, int kind = -1) override;

 protected:
  void hideChooserButtons() override;

 private:
  void showMovie(const char* name, Callback onStop);
  void removeMovie();
  void effectIceCreamFall();
  void startStanbyAnimation();
  void swayLeft();
  void pathOfAnimComplete();
  void setChoosersButtons();
  void onSelectChooseButtonLeft();
  void onSelectChooseButtonRight();
  void activateBooster(int side);

  Cell setPoint_;
  Ref<Movie> movieAnim_;
};
