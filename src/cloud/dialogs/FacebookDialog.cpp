/*
 * Offers to connect the social account once the dialog has dropped in. A tap on the connect button
 * goes through onConnect() to the manager, whose status comes back to onStatus(); that rebuilds
 * the button and then passes the status to facebookEventChanger(). The check box takes effect on
 * the way out, in onCloseTouched().
 */
#include "cloud/dialogs/FacebookDialog.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/CheckBox2.h"
#include "cloud/social/FacebookConManager.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/faces/BatchIcon.h"
#include "ui/faces/FB_ConnectButton.h"

namespace {
// Design units.
constexpr int WIDTH = 968, HEIGHT = 1190, EXTRA_HEIGHT = 100;
constexpr Point HEADLINE{484, 280}, DESCRIPTION{484, 732};
constexpr int HEADLINE_SIZE = 74, DESCRIPTION_HEIGHT = 140, TEXT_WIDTH = 780;
constexpr Point REWARD{484, 636}, REWARD_COUNT{0, -4}, CONNECT{164, 876}, BOX{70, 1036}, BOX_LABEL{196, 1066};
constexpr int BOX_LABEL_WIDTH = 700;
}  // namespace

void FacebookDialog::build() {
  BaseDialog::build();
  dropIn("FacebookDialogMc", WIDTH, HEIGHT);
}

// The incoming sizes are ignored: the base gets the adapted 100 design units of extra height
// instead.
void FacebookDialog::adaptDialogSize(int, int) {
  BaseDialog::adaptDialogSize(static_cast<int>(adaptSize(EXTRA_HEIGHT)));
}

void FacebookDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_Facebook);
  addText(HEADLINE, Language::getText(Language::Facebook_DECR_2), HEADLINE_SIZE, TEXT_WIDTH);
  addTextInBand(DESCRIPTION, DESCRIPTION_HEIGHT, Language::getText(Language::Facebook_DECR_1),
                TextUtil::TXT_48, TEXT_WIDTH);
  panel_->addChild(TextUtil::createTxt(BOX_LABEL.x, BOX_LABEL.y, Language::getText(Language::Facebook_DECR_3),
                                       TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_42, Align::left,
                                       BOX_LABEL_WIDTH));

  createConnectButton();
  addCloseButton(bind(this, &FacebookDialog::onCloseTouched));
  // Has to exist before setIsAllEnabled(true) below, because onCloseTouched() reads it as soon as
  // the dialog is enabled.
  checkBox = make<CheckBox2>(BOX);
  panel_->addChild(checkBox->content);
  initButtonsShow();
  setIsAllEnabled(true);

  reward_ = make<BatchIcon>(0, GamePlayConfig::FB_BONUS_COUNT, REWARD_COUNT.x, REWARD_COUNT.y);
  reward_->content->setPosition(adaptSize(REWARD.x), adaptSize(REWARD.y));
  panel_->addChild(reward_->content);
  openMarkizAnimation();
}

// Frees the former face and button first, as it runs on opening and again after each status.
void FacebookDialog::createConnectButton() {
  freeViewOC(connectFace_);
  freeTouchButton(connectButton);
  connectFace_ = make<FB_ConnectButton>();
  connectButton = ButtonUtil::createDisplayObjectsButton(
      ImageUtil::createStaticMovie(FB_ConnectButton::back(), app()->menuAnimLib, std::nullopt, true),
      connectFace_->content, CONNECT, bind(this, &FacebookDialog::onConnect));
  panel_->addChild(connectButton);
}

void FacebookDialog::onConnect() {
  const auto manager = app()->facebookMan;
  // While the dialog is disabled the manager isn't asked at all. When it refuses a locked account,
  // the tap ends here without a switch.
  if (!isAllEnabled() || manager->refuseLockedAccount()) return;
  manager->switchAccount("FacebookDialog", shared(this), bind(this, &FacebookDialog::onStatus));
}

void FacebookDialog::onStatus(const std::string& status) {
  createConnectButton();
  facebookEventChanger(status);
}

void FacebookDialog::onCloseTouched() {
  // The tick counts only while the dialog is enabled, but onClose() is called either way.
  if (isAllEnabled() && checkBox->isSelected()) cloud()->dontShowFBDialofAgain();
  onClose();
}

void FacebookDialog::destroy() {
  freeViewOC(connectFace_);
  freeViewOC(reward_);
  freeViewOC(checkBox);
  BaseDialog::destroy();
}
