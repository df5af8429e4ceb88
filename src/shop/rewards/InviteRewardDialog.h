#pragma once
#include "cloud/CloudRecords.h"
#include "shop/rewards/RewardDialog.h"

// Lists the invited friends who have joined, pays the diamonds for them, and offers to invite more.
class InviteRewardDialog : public RewardDialog {
 public:
  explicit InviteRewardDialog(InviteReward reward) : reward(std::move(reward)) {}
  void build() override;

  const InviteReward reward;

 protected:
  void dialogAppearanceEnd() override;
  void pay() override;

 private:
  void createFriends();
  void reportFriends();
  void onInvite();

  bool isReported_ = false;
};
