#pragma once
#include "support/All.h"
#include "support/EmptyScreen.h"
#include "support/PlayedGame.h"

// The real game, past its start, on an empty screen.
class RunningGame : public PlayedGame {
 public:
  explicit RunningGame(int width = 640, int height = 1136) : PlayedGame(width, height) {
    play();
    clear();
  }
  void clear() {
    game()->changeScreen(make<EmptyScreen>(), false);
    driver.step(2);
  }
  template <class D>
  Ref<D> open(const Ref<D>& dialog) {
    screen()->addDialog(dialog);
    return dialog;
  }
};
