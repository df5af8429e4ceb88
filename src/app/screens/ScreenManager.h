#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"

class Screen;

// Changes from one screen to the next behind the gate. While a change is under way, every
// other request is dropped. The steps may run inside one another: assets can be in place, and a screen
// ready, within the call that asks for them.
class ScreenManager : public Controller {
 public:
  void changeScreen(Ref<Screen> screen, bool withGate = true);
  // The incoming screen's assets are in place.
  void onResourceLoaded();
  void destroyCurrentScreen();
  void destroy() override;

  Ref<Screen> currentScreen;
  EventSender onChangeEvent{this};       // the incoming screen, about to get its assets
  EventSender onScreenReadyEvent{this};  // the new current screen

 private:
  void change();
  void onScreenReady();
  void onGateFinished();

  Ref<Screen> incomeScreen_;
  bool isScreenChanged_ = false;
};
