// What follows when the player's social account was connected or disconnected from a dialog.
#include "app/Application.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "ui/dialogs/Dialog.h"
#include "ui/dialogs/FBSuccConnPopUpDialog.h"

namespace {

// They run after the screen has changed, when the dialog is long gone.
void showConnected(Object* manager, const Ref<Screen>& screen);
void grantReward(Object* manager, const Ref<Screen>& screen);

// Makes both handlers one-shot: left in place, they would show the popup or ask for the reward
// again at every later screen change. Both are removed, so it doesn't matter which was added. The
// touch block set for the connection ends here too.
void afterChange(EventSender& onChange) {
  EventSender::remLis(onChange, &showConnected);
  EventSender::remLis(onChange, &grantReward);
  Application::instance()->gameBlocker->destroyBlock();
}

// Puts the success popup on the new screen, which the event hands over, since the old one may be
// gone. The cast holds because the handlers are added only to the screen manager's own event.
void showConnected(Object* manager, const Ref<Screen>& screen) {
  screen->addDialog(make<FBSuccConnPopUpDialog>());
  afterChange(static_cast<ScreenManager*>(manager)->onChangeEvent);
}

// Unhooks itself first, so a screen change caused by the reward can't bring it back here.
void grantReward(Object* manager, const Ref<Screen>&) {
  afterChange(static_cast<ScreenManager*>(manager)->onChangeEvent);
  VornCloud::instance()->tryAddFBReward();
}

}  // namespace

void Dialog::reloadScreen() {
  const auto screen = currentScreen();
  if (std::dynamic_pointer_cast<LevelPackCloud>(screen))
    Application::instance()->changeScreen(make<LevelPackCloud>());
  else if (std::dynamic_pointer_cast<MainMenu>(screen))
    Application::instance()->changeScreen(make<MainMenu>());
}

// A connection or a reward keeps the game blocked until its handler has run on a screen change. A
// logout also reloads the screen but has nothing to wait for, so it unblocks at once, as does any
// other outcome.
void Dialog::facebookEventChanger(const std::string& eType) {
  const bool isConnected = eType == FacebookConManager::SUCCESS_CONNECT;
  const bool isRewarded = eType == FacebookConManager::SUCCESS_REWARD;
  if (isConnected || isRewarded || eType == FacebookConManager::LOGOUT) reloadScreen();
  if (isConnected || isRewarded)
    EventSender::addLis(app()->screenManager->onChangeEvent, isConnected ? &showConnected : &grantReward);
  else
    app()->gameBlocker->destroyBlock();
}
