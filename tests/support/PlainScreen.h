#pragma once
#include "support/PlayedGame.h"
#include "ui/dialogs/OkInformationDialog.h"

// A screen with nothing on it, that tells what happens to it.
class PlainScreen : public Screen {
 public:
  using Screen::Screen;
  void step() override {
    ++steps;
    Screen::step();
  }
  void onRemoveDialog(const Ref<Dialog>& dialog) override {
    closed.push_back(dialog);
    Screen::onRemoveDialog(dialog);
  }
  void destroy() override {
    Screen::destroy();
    isGone = true;
  }

  int steps = 0;
  bool isGone = false;
  std::vector<Ref<Dialog>> closed;
};
