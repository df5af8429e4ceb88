#pragma once
#include "cloud/CloudRecords.h"
#include "shop/rewards/RewardDialog.h"

// Lists the invited friends who have joined, pays the diamonds for them, and offers to invite more.
class InviteRewardDialog : public RewardDialog {
 public:
  // Without `needAdd` the reward has been granted already, and is only shown.
  explicit InviteRewardDialog(InviteReward reward, bool needAdd = true)
      : reward(std::move(reward)), needAdd_(needAdd), isReported_(!needAdd) {}
  void build() override;
  static void grantUnseen(const InviteReward& reward);

  const InviteReward reward;

 protected:
  void dialogAppearanceEnd() override;
  void pay() override;

 private:
  void createFriends();
  void reportFriends();
  void onInvite();

  const bool needAdd_;
  bool isReported_;
};
