#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/backend/Answer.h"

// Makes one player follow a social account: at a login the install keeps its row or moves to the
// account's; at a logout it leaves that row behind and begins a new one, unless it was never linked.
class AccountLink : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  // --- a login, step by step; it ends in a status, in a logout or in Event_FB_NoStatus
  void beginLogin() { isRepeated_ = isLoginOpen(); }
  void awaitProfile() { login_ = Login::awaitsProfile; }
  void fbConnected(const Value& profile);  // fbId, fbActive, name
  void choosePlayer();
  void mergeChosenPlayer();
  void onPlayerCreated(bool isOfAccount);
  void tellStatus();  // at the end of every merge
  void onLookupFailed();
  void onReadFailed();
  void endWithoutStatus();
  void forgetLogin();

  void disconnectFb();
  void noteWin() { hasWon_ = true; }

  bool isKnown() const;      // connected, and its id has arrived
  bool isLoginOpen() const;  // its status is still to come, maybe in a later run
  bool hasProfile() const { return !profile_.isMissing(); }  // from a login of this run
  Value profile() const;                                     // for a new row; empty without an account

 private:
  enum class Login { none, awaitsProfile, choosesPlayer, awaitsMerge };
  // What the backend has of the account: nothing, a player, or one of a player's devices.
  struct Found {
    std::string player, device;
  };
  void giveUp();         // a repeated login stays open, for the next main menu
  void payLateReward();  // that an earlier run has announced
  void settle(const Found& found, const Value& ownRow);
  // Stores what the backend lacks of the player; gives the row as soon as a read finds it complete.
  void handOver(OnAnswer onAnswer, int reads = 3);
  bool isBehind(const Value& ownRow) const;
  void moveToAccount(const Found& found, bool isOwnRowForeign);
  void leaveAccount();
  void onLoggedOut(const std::string& newPlayer);

  Login login_ = Login::none;
  bool isRepeated_ = false;         // an earlier run had begun it
  bool isRewardAnnounced_ = false;  // in this run
  bool hasWon_ = false;             // since the results were last handed over
  Value profile_;
};
