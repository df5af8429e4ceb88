#pragma once
#include "app/PlayedGame.h"
#include "app/ScreenNames.h"

// A screen with nothing on it but the game's background.
class EmptyScreen : public Screen {
 public:
  EmptyScreen() : Screen(ScreenNames::TEST) {}
  void add() override {
    Screen::add();
    createBackGround();
  }
};

// Everything of a class in a container, however deep.
template <class T>
std::vector<Ref<T>> all(const Container& container) {
  std::vector<Ref<T>> found;
  for (int i = 0; i < container.childCount(); ++i) {
    const auto child = container.childAt(i);
    if (const auto wanted = std::dynamic_pointer_cast<T>(child)) found.push_back(wanted);
    if (const auto* inner = dynamic_cast<const Container*>(child.get()))
      for (const auto& deeper : all<T>(*inner)) found.push_back(deeper);
  }
  return found;
}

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
