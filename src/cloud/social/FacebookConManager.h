#pragma once
#include <optional>
#include <string>

#include "basics/EventSender.h"
#include "framework/Controller.h"

// Where screens and dialogs connect the social account, log it out and invite friends. A connect or a
// logout ends in one status on EVENT_UPDATE.
class FacebookConManager : public Controller {
 public:
  static constexpr const char* FAILED = "FB_Failed";
  static constexpr const char* SUCCESS_CONNECT = "FB_Success_CONNECT";  // the reward was paid before
  static constexpr const char* SUCCESS_REWARD = "FB_Success_REWARD";    // whoever asked grants it
  static constexpr const char* STAY_CLEAR = "FB_STAY_CLEAR";            // the logout was declined
  static constexpr const char* LOGOUT_FAILED = "FB_LOGOUT_FAILED";
  static constexpr const char* LOGOUT = "FB_LOGOUT";

  // One chance of showing the offer to connect; whether it was opened.
  bool tryShowConnectFacebookDialog();
  // `location` names the screen or dialog that asked. The status never comes within these calls.
  void tryFBConnect(const std::string& location);
  std::string tryConnectDisconnect(const std::string& location);  // "connect", or "confirm" for a logout
  // The same for a button, with the wait overlay over a login; gives that wait's number. The status goes to
  // who asked last, who ends the wait and claims the reward. If the asker is gone by then, this does.
  int switchAccount(const std::string& location, const Ref<Object>& asker, Callback onStatus);
  // Ends a login that an earlier run has left open. Nobody waits for it, so its reward is paid here.
  void resumeConnect(const std::string& location);
  bool refuseLockedAccount();  // opens the dialog that says so; whether it is locked
  void onConfirmLogOut();
  void onFbConnected();
  void inviteFacebookFriends(const std::string& location);

  bool isFacebookAction = false;        // from the start of a login or logout until its outcome
  EventSender EVENT_SUCCESS_CON{this};  // logged in; the status is still to come
  EventSender EVENT_UPDATE{this};       // std::string: the status

 private:
  struct Request {
    WeakRef<Object> asker;
    Callback onStatus;
    int wait;
  };
  void tellAsker(const std::string& status);
  void listenToConnect(bool listens);
  void listenToLogout(bool listens);
  void finish(const std::string& status);
  void endConnect(const std::string& status);
  void onConnectFailed() { endConnect(FAILED); }
  void onConnectStatus() { endConnect(SUCCESS_CONNECT); }
  void onRewardStatus() { endConnect(SUCCESS_REWARD); }
  void onDeclineLogOut() { finish(STAY_CLEAR); }
  void onLogOutFailed();
  void onPlayerLeft();
  void onLoggedOut();

  bool isLoginTold_ = false;
  std::optional<Request> request_;
};
