#pragma once
#include "animation/PlayedMovie.h"

// An animation that moves an object of the game: it borrows the object, moves it through the layer
// named "animObj" while the other layers draw around it, and gives it back. All but the constructor
// needs startInit first.
class SampleMovie : public PlayedMovie {
 public:
  using PlayedMovie::PlayedMovie;

  // With afterEndRemove the object is given back when playback stops; onRemove then puts it back into
  // its container and takes the movie out of it.
  void startInit(Ref<Node> target, bool afterEndRemove = false, Callback onRemove = {});
  // Puts the movie where the object stood.
  void setStartParamsToMovie();
  // Ends a loop: shows the last frame and gives the object back.
  void removeLoopMovie();
  // Frames a second; the length of a loop stays.
  void setFrameRate(double frameRate);

  // An object whose animation has not ended goes back to where it was taken from, if that still stands;
  // any other one is disposed with the movie.
  void dispose() override;

 protected:
  Ref<Layer> createLayer(const LayerMold& mold) override;
  void stopped() override;

 private:
  void giveBack();

  Ref<Node> toAnimDispObj_;
  WeakRef<Container> home_;  // where the object was taken from
  KeyframeMold startParamsKF_;
  Callback onRemoveFunc_;
  bool afterEndRemove_ = false, hasEnded_ = false;
};
