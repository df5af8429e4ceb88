#pragma once
#include <functional>

#include "cloud/CloudRecords.h"
#include "framework/Controller.h"

class OwedPrize;
class Screen;

// Starts the cloud client and answers its events: keeps the saved state in step with the backend and
// shows the rewards that it grants.
class CloudEvents : public Controller {
 public:
  void initCloud();
  // Boosters that were granted in an earlier run and never shown.
  void resumeWaitingBoosters();
  void destroy() override;

  // The developer menu shows these rewards too.
  void onRevardByFBConnect();
  void onRevardByInvite(Object* sender, const InviteReward& reward);

 private:
  void onRewardUserWithBonus(Object* sender, const FreeBoosters& boosters);
  void grantWaitingBoosters(Object* manager, const Ref<Screen>& screen);
  void addFreeBonusToUser(const FreeBoosters& boosters, Screen& screen);
  void onGetScoreFromServer(Object* sender, const std::vector<LevelScoreData>& results);
  void onNeedUpdateScoreData();
  void onUpdateMaxDoneLevel();
  void onFBConnectFailed();
  void onFBProfIconLoaded(Object* sender, const std::vector<Ref<FriendData>>& own);
  void onSetUserIsCheeter(Object* sender, bool cheater);
  void onOffADSHandler();
  void onSetUserCheapIAP();
  void onTryGenerateCheapIAP();
  // Opens the dialog of a reward that counts as given: now when there is a screen, else when the next one is
  // ready. If the game is left before, `grant` pays it, and the dialog only shows it.
  void showReward(Callback grant, std::function<void(Screen&, bool needAdd)> show);
  void onScreenReady(Object* manager, const Ref<Screen>& screen);

  struct WaitingReward {
    Ref<OwedPrize> owed;
    std::function<void(Screen&, bool needAdd)> show;
  };
  std::vector<WaitingReward> waitingRewards_;
};
