#pragma once
#include <string>

#include "framework/Controller.h"

class BaseDialog;

// A connect that began on the leaderboard, up to the new ranking. It ends with its cell until the login has
// succeeded, and from then on with the scores.
class LeaderBoardConnect : public Controller {
 public:
  LeaderBoardConnect(WeakRef<BaseDialog> dialog, Callback onAccountChanged)
      : dialog_(std::move(dialog)), onAccountChanged_(std::move(onAccountChanged)) {}
  void start();

 private:
  void onLoggedIn();
  void onStatus(Object* manager, const std::string& status);
  void onScreenChanged(Object* manager, const Ref<Screen>& screen);
  void succeed(Screen& screen);
  void onFriendsLoaded();
  void onScoresLoaded();

  WeakRef<BaseDialog> dialog_;
  Callback onAccountChanged_;
  bool isRewardDue_ = false;
};
