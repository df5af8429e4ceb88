/*
 * Shows which invited friends have joined and pays the diamonds for them. `build` registers the
 * sum as owed, and the friends are reported to the backend when the dialog has appeared or when it
 * pays, whichever comes first. `isReported_` keeps the two paths from reporting twice.
 * `grantUnseen` does both the report and the payment without a dialog.
 */
#include "shop/rewards/InviteRewardDialog.h"

#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "framework/sound/SoundManager.h"
#include "platform/display/ScrollArea.h"
#include "rules/player/Language.h"
#include "shop/rewards/JoinedFriendView.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

// Design units.
constexpr int ICON_Y = 480, TEXT_Y = 620, TEXT_HEIGHT = 250, TEXT_SIZE = 48, TEXT_WIDTH = 800;
constexpr Rect LIST{84, 868, 800, 372};  // a third friend peeps in, so that the player sees it scrolls
constexpr int ROW_STEP = 167;
constexpr Point INVITE{392, 1250};

void report(const InviteReward& reward) {
  std::vector<std::string> ids;
  // A player without an objectId still adds an entry, an empty one.
  for (const Value& player : reward.players.items()) ids.push_back(player.text("objectId").value_or(""));
  VornCloud::instance()->logInvitedUsers(ids);
}

}  // namespace

void InviteRewardDialog::build() {
  BaseDialog::build();
  dropIn("InviteReward_dialogMc", WIDTH, HEIGHT);
  showCounter("InviteReward");
  if (needAdd_) owe(reward.count);
}

void InviteRewardDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_REWARD);
  addTextInBand({MIDDLE, TEXT_Y}, TEXT_HEIGHT, Language::getText(Language::TXT_REWARDTEXT), TEXT_SIZE,
                TEXT_WIDTH);
  createFriends();
  reportFriends();
  present(Goods::diamonds, reward.count, {MIDDLE, ICON_Y});
  if (VornCloud::isSocialAvailable())
    addRoundButton(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_INVITE, INVITE,
                   bind(this, &InviteRewardDialog::onInvite));
}

void InviteRewardDialog::createFriends() {
  const auto list = make<ScrollArea>(adaptSize(LIST.width), adaptSize(LIST.height));
  list->setPosition(adaptSize(LIST.left), adaptSize(LIST.top));
  list->setHorizontal(false);
  int count = 0;
  for (const Value& player : reward.players.items()) {
    const auto row = make<JoinedFriendView>(count + 1, player);
    // Numbers count from 1 but places from 0: the first friend stands at 0, the second at 167.
    row->setY(adaptSize(count++ * ROW_STEP));
    list->content()->addChild(row);
  }
  // Two friends take 334 of the 372 units and need no scrolling; three take 501 and do.
  list->setVertical(count * ROW_STEP > LIST.height);
  panel_->addChild(list);
}

// Friends who are not reported would be paid for again.
void InviteRewardDialog::pay() {
  reportFriends();
  RewardDialog::pay();
}

void InviteRewardDialog::reportFriends() {
  // The flag starts as true when the reward has already been granted, so a dialog that only shows
  // it reports nothing.
  if (!std::exchange(isReported_, true)) report(reward);
}

void InviteRewardDialog::grantUnseen(const InviteReward& reward) {
  // Reported before the diamonds are added, for the reason given at `pay`.
  report(reward);
  cloud()->addDiamondsToUser(reward.count);
}

void InviteRewardDialog::onInvite() {
  if (!isAllEnabled()) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  app()->facebookMan->inviteFacebookFriends("inviteRewardPopup");
}
