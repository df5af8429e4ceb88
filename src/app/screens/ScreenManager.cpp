/*
 * Carries a change of screen through its steps. A request stores the incoming screen and, with a
 * gate, waits until the gate has covered the stage. Then the old screen is destroyed and the new
 * one announced; once its assets are in place it becomes current and is added, and its ready
 * report resumes the gate. The gate's destroyEvent ends the change by clearing app()->gate, which
 * blocks other requests until then.
 */
#include "app/screens/ScreenManager.h"

#include "app/Application.h"
#include "app/screens/AppLooper.h"
#include "app/screens/Gate.h"
#include "app/screens/Screen.h"
#include "platform/device/Program.h"

void ScreenManager::changeScreen(Ref<Screen> screen, bool withGate) {
  app()->resetTips();
  // An incoming screen without a current one is still waiting for its assets; this also blocks
  // requests during a change without a gate.
  const bool isLoading = incomeScreen_ && !currentScreen;
  if (app()->gate || isLoading) return;
  if (currentScreen) {
    currentScreen->onStartRemove();
    // A late report of the outgoing screen must not open the gate.
    EventSender::remLis(currentScreen->onScreenReadyEvent, bind(this, &ScreenManager::onScreenReady));
  }
  incomeScreen_ = std::move(screen);
  isScreenChanged_ = false;
  if (!withGate) {
    change();
    return;
  }
  const auto gate = make<Gate>();
  app()->gate = gate;
  gate->changeEvent.addListener(bind(this, &ScreenManager::change));
  gate->destroyEvent.addListener(bind(this, &ScreenManager::onGateFinished));
}

void ScreenManager::change() {
  destroyCurrentScreen();
  onChangeEvent.dispatch(incomeScreen_);
  isScreenChanged_ = true;
}

void ScreenManager::onResourceLoaded() {
  currentScreen = incomeScreen_;
  const auto screen = currentScreen;
  // Listens before add(), because a screen may report itself ready inside that call.
  EventSender::addLis(screen->onScreenReadyEvent, bind(this, &ScreenManager::onScreenReady));
  screen->add();
  // add() may itself have led to another change, so the looper hears only of a screen that is
  // still current.
  if (currentScreen == screen) app()->looper->onNewScreenAdded(screen);
}

void ScreenManager::onScreenReady() {
  EventSender::remLis(currentScreen->onScreenReadyEvent, bind(this, &ScreenManager::onScreenReady));
  if (isScreenChanged_) {
    isScreenChanged_ = false;
    onScreenReadyEvent.dispatch(currentScreen);
  }
  if (app()->gate) app()->gate->resume();
}

void ScreenManager::onGateFinished() {
  app()->gate->destroy();
  app()->gate = nullptr;
  program().goOnWithoutFocus(false);
}

void ScreenManager::destroyCurrentScreen() {
  app()->looper->destroyCurrentScreen();
  if (const auto outgoing = currentScreen) outgoing->destroy();
  currentScreen = nullptr;
}

void ScreenManager::destroy() {
  // After a finished change both refs name the same screen, which must not be destroyed twice.
  const auto incoming = incomeScreen_ == currentScreen ? nullptr : incomeScreen_;
  destroyCurrentScreen();
  if (incoming) incoming->destroy();  // it may hold dialogs before it is shown
  incomeScreen_ = nullptr;
  onChangeEvent.destroy();
  onScreenReadyEvent.destroy();
  Controller::destroy();
}
