#pragma once
#include "ui/buttons/TouchButton.h"

class Clock;
class LibraryBrisel;
class Movie;

// A button that is a movie: one plays when it appears, another when it goes.
class AnimTouchButton : public TouchButton {
 public:
  // No library: the common one.
  AnimTouchButton(std::string appearMovie, std::string hideMovie, std::optional<Point> position,
                  Callback touchFunction, Ref<Clock> clock, Ref<LibraryBrisel> library = nullptr);
  // Takes no more touches and is gone when its movie has ended.
  void hideButton();
  void dispose() override;

  int setTileId = -1;  // the owner's mark

 protected:
  void createButtonBack() override;
  void createInButtonContent() override {}

 private:
  Ref<Movie> play(const std::string& symbol, Callback onEnd = {});

  Ref<Clock> clock_;
  Ref<LibraryBrisel> library_;
  Ref<Movie> appearMovie_, hideMovie_;
};
