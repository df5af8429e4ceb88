/*
 * Runs the logins, logouts and invitations that screens ask for, passing them to the cloud client
 * and turning its events into one status. A login listens first and then calls connectFB(); the
 * closing event reaches endConnect(), which stops listening and calls finish(). A logout asks the
 * player first, then uses listeners of its own and also ends in finish(). From there the status
 * goes to EVENT_UPDATE and then to the request kept in request_. Both sets of listeners include
 * Event_FB_LogOut, so they must not be active together.
 */
#include "cloud/social/FacebookConManager.h"

#include <utility>

#include "app/Application.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/FacebookDialog.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/dialogs/NoInternetDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

void listen(bool listens, EventSender& signal, const Callback& listener) {
  listens ? EventSender::addLis(signal, listener) : EventSender::remLis(signal, listener);
}

// An answer may come between two screens.
void show(const Ref<Dialog>& dialog) {
  if (const auto screen = Controller::currentScreen())
    screen->addDialog(dialog);
  else
    dialog->destroy();
}

}  // namespace

bool FacebookConManager::tryShowConnectFacebookDialog() {
  const auto client = cloud();
  if (!VornCloud::isSocialAvailable() || client->isFacebookConnected() || !client->canShowFBDialog() ||
      client->wasFBLoaded())
    return false;
  // Counts the chances down and opens the dialog on the last: from 3, two calls leave 2 and 1, and
  // the third shows it and starts again from FB_DIALOG_FREQUENCY. Calls that returned above use up
  // no chance.
  int& countdown = appData()->fbCounter;
  const bool isDue = countdown <= 1;
  countdown = isDue ? GamePlayConfig::FB_DIALOG_FREQUENCY : countdown - 1;
  if (isDue) show(make<FacebookDialog>());
  appData()->write();
  return isDue;
}

bool FacebookConManager::refuseLockedAccount() { return CheaterDialog::refuses(); }

void FacebookConManager::tryFBConnect(const std::string& location) {
  if (refuseLockedAccount()) return;
  isFacebookAction = true;
  isLoginTold_ = false;
  listenToConnect(true);
  cloud()->connectFB(location);
}

void FacebookConManager::resumeConnect(const std::string& location) {
  tryFBConnect(location);
  // An empty request has no asker, so tellAsker() takes its fallback path and pays the reward
  // itself. It is set only if the login has begun, as a locked account would leave it lying here.
  if (isFacebookAction) request_ = Request{};
}

// Of these events only Event_FB_ConnectSucc leaves the attempt open; the others end it through
// endConnect(), which removes all five listeners.
void FacebookConManager::listenToConnect(bool listens) {
  const auto client = cloud();
  listen(listens, client->Event_FB_ConnectSucc, bind(this, &FacebookConManager::onFbConnected));
  listen(listens, client->Event_FB_LogOut, bind(this, &FacebookConManager::onConnectFailed));
  listen(listens, client->Event_FB_NoStatus, bind(this, &FacebookConManager::onConnectFailed));
  listen(listens, client->Event_NewRewardStatus, bind(this, &FacebookConManager::onRewardStatus));
  listen(listens, client->Event_NewConnectStatus, bind(this, &FacebookConManager::onConnectStatus));
}

void FacebookConManager::onFbConnected() {
  // Both the login event and endConnect() come through here; the flag lets EVENT_SUCCESS_CON go
  // out once per attempt, and tryFBConnect() resets it.
  if (!std::exchange(isLoginTold_, true)) EVENT_SUCCESS_CON.dispatch();
}

void FacebookConManager::endConnect(const std::string& status) {
  listenToConnect(false);
  if (status != FAILED) onFbConnected();  // the login itself may have been silent, or held back
  finish(status);
}

void FacebookConManager::finish(const std::string& status) {
  guarded([&] { EVENT_UPDATE.dispatch(status); });
  guarded([&] { tellAsker(status); });
  isFacebookAction = false;
}

int FacebookConManager::switchAccount(const std::string& location, const Ref<Object>& asker,
                                      Callback onStatus) {
  // When connected, the next step is only a question, so there is no wait yet; onConfirmLogOut()
  // puts up the overlay after a yes.
  const int wait = cloud()->isFacebookConnected() ? 0 : app()->gameBlocker->createBlock();
  request_ = {asker, std::move(onStatus), wait};
  tryConnectDisconnect(location);
  return wait;
}

void FacebookConManager::tellAsker(const std::string& status) {
  // The request is taken out before its callback runs, so one status answers it once and the
  // callback may store a new one.
  const auto request = std::exchange(request_, std::nullopt);
  if (!request) return;
  // An asker that is still referenced but already disposed counts as gone.
  if (const auto asker = request->asker.lock(); asker && !asker->isDisposed())
    return request->onStatus(status);
  // The login outlasted the overlay and the dialog; its reward is due all the same.
  app()->gameBlocker->endWait(request->wait);
  if (status == SUCCESS_REWARD) cloud()->tryAddFBReward();
}

std::string FacebookConManager::tryConnectDisconnect(const std::string& location) {
  if (!cloud()->isFacebookConnected()) {
    tryFBConnect(location);
    return "connect";
  }
  const auto question = make<YesNoInformationDialog>(Language::getText(Language::TITLE_Warning),
                                                     Language::getText(Language::LOGOUT_DESC));
  question->EVENT_Yes.addListener(bind(this, &FacebookConManager::onConfirmLogOut));
  question->EVENT_No.addListener(bind(this, &FacebookConManager::onDeclineLogOut));
  show(question);
  return "confirm";
}

void FacebookConManager::onConfirmLogOut() {
  app()->gameBlocker->createBlock();
  // Event_FB_LogOut also means a failed login to the connect listeners. If they stayed, this
  // logout would be reported as FAILED too.
  listenToConnect(false);
  listenToLogout(true);
  isFacebookAction = true;
  cloud()->disconnectFacebook();
}

void FacebookConManager::listenToLogout(bool listens) {
  listen(listens, cloud()->Event_FB_LogOutFailed, bind(this, &FacebookConManager::onLogOutFailed));
  listen(listens, cloud()->Event_FB_PlayerLeft, bind(this, &FacebookConManager::onPlayerLeft));
  listen(listens, cloud()->Event_FB_LogOut, bind(this, &FacebookConManager::onLoggedOut));
}

void FacebookConManager::onLogOutFailed() {
  app()->gameBlocker->destroyBlock();
  listenToLogout(false);
  finish(LOGOUT_FAILED);
  show(make<NoInternetDialog>());
}

// A step within the logout, not its end: it clears the local progress and keeps listening, since
// the status comes from onLoggedOut() or onLogOutFailed(). write() goes last so that it stores the
// cleared data.
void FacebookConManager::onPlayerLeft() {
  appData()->clearDisconnect();
  cloud()->clearProgress(true);
  appData()->write();
}

void FacebookConManager::onLoggedOut() {
  listenToLogout(false);
  // Cleared ahead of finish(), so those who hear LOGOUT already find no action running.
  isFacebookAction = false;
  finish(LOGOUT);
}

void FacebookConManager::inviteFacebookFriends(const std::string& location) {
  cloud()->inviteFB_Friends(location, Language::getText(Language::INVITE_DESC),
                            GamePlayConfig::FACEBOOK_INVITE_TITLE, appData()->maxDoneLevel());
}
