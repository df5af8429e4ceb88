/*
 * Shows a fixed reward text and carries the reward itself as a public constant.
 */
#pragma once
#include "cloud/CloudRecords.h"
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The reward for invited friends who joined.
class InviteRewardDialog : public OkInformationDialog {
 public:
  // Inside std::move() the name means the parameter, not the member.
  explicit InviteRewardDialog(InviteReward reward)
      : OkInformationDialog(Language::getText(Language::TITLE_REWARD),
                            Language::getText(Language::TXT_REWARDTEXT)),
        reward(std::move(reward)) {}
  const InviteReward reward;
};
