#pragma once
#include <gtest/gtest.h>

#include <memory>

#include "app/Application.h"
#include "app/Main.h"
#include "app/Screen.h"
#include "app/ScreenManager.h"
#include "app/ScreenNames.h"
#include "platform/device/Driver.h"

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
class RunningGame {
 public:
  explicit RunningGame(int width = 640, int height = 1136)
      : driver({.width = width, .height = height, .drawing = false}), main_(make<Main>()) {
    const auto game = Application::instance();
    const auto isReady = [&] {
      return game->screenManager && game->screenManager->currentScreen && !game->gate &&
             game->screenManager->currentScreen->isScreenReady();
    };
    if (!driver.until(isReady)) throw Error("The game does not start");
    clear();
  }
  void clear() {
    Application::instance()->changeScreen(make<EmptyScreen>(), false);
    driver.step(2);
  }
  Ref<Screen> screen() const { return Application::instance()->screenManager->currentScreen; }
  template <class D>
  Ref<D> open(const Ref<D>& dialog) {
    screen()->addDialog(dialog);
    return dialog;
  }

  Driver driver;

 private:
  Ref<Main> main_;
};
