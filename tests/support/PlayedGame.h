#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "platform/device/Driver.h"
#include "rules/player/AppData.h"

// The whole game as a player starts it; on a small screen, whose art loads fastest.
class PlayedGame {
 public:
  explicit PlayedGame(int width = 640, int height = 1136, std::optional<double> dotsPerInch = {})
      : driver({.width = width, .height = height, .drawing = false, .dotsPerInch = dotsPerInch}) {}

  // Somebody who has finished that many levels in earlier runs.
  static void comeBack(int maxDoneLevel = 12) {
    const auto data = make<AppData>();
    data->initialize();
    data->setMaxDoneLevel(maxDoneLevel);
  }
  void start() {
    if (beforeStart) beforeStart();
    entry_ = make<Main>();
  }
  // Until a screen is there and the gate is gone.
  void arrive() {
    ASSERT_TRUE(driver.until([] { return screen() && screen()->isScreenReady() && !game()->gate; }));
  }
  void play() {
    start();
    arrive();
  }
  // Ends the program; its records stay.
  void quit() {
    entry_ = nullptr;
    driver.restart();
  }
  void playAgain() {
    quit();
    play();
  }
  void changeTo(const Ref<Screen>& next) {
    game()->changeScreen(next);
    arrive();
  }

  static Ref<Application> game() { return Application::instance(); }
  static Ref<Screen> screen() {
    return game()->screenManager ? game()->screenManager->currentScreen : nullptr;
  }
  static std::string screenName() { return screen() ? screen()->name : "none"; }

  Driver driver;
  std::function<void()> beforeStart;  // of every run: the place to give the phone its services

 private:
  Ref<Main> entry_;
};
