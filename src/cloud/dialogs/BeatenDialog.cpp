#include "cloud/dialogs/BeatenDialog.h"

#include "cloud/VornCloud.h"
#include "cloud/dialogs/OneFriendView.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"

namespace {
constexpr int MOST_ROWS = 4;
// Design units.
constexpr int TEXT_Y = 334, TEXT_WIDTH = 840, ROW_STEP = 160, OK_Y = 1062;
constexpr Point FIRST_ROW{84, 410};
}  // namespace

void BeatenDialog::build() {
  SocialDialog::build();
  dropIn("Beaten_dialogMc");
}

void BeatenDialog::dialogAppearanceEnd() {
  SocialDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_BEATEN);
  addCentredText(Language::BEATEN_DESCR, TEXT_Y, TextUtil::TXT_48, TEXT_WIDTH);

  addCloseButton(bind(this, &BeatenDialog::onClose));
  const auto ok = ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_OK,
                                                  Point{0, OK_Y}, bind(this, &BeatenDialog::onClose));
  ok->setX(ok->x() + (width_ - ok->width()) / 2);
  ok->setVisible(false);
  panel_->addChild(ok);
  btnsVec_.push_back(ok);
  initButtonsShow();
  setIsAllEnabled(true);

  const auto ids = overFriends_.value_or(cloud()->getFiendsBeatenYou());
  for (int row = 0; row < MOST_ROWS && row < std::ssize(ids); ++row) {
    rows_.push_back(make<OneFriendView>(row + 1, ids[row]));
    rows_.back()->content->setPosition(adaptSize(FIRST_ROW.x), adaptSize(FIRST_ROW.y + row * ROW_STEP));
    panel_->addChild(rows_.back()->content);
  }
  openMarkizAnimation();
  cloud()->clearFriendBeaten();
}

void BeatenDialog::destroy() {
  for (const auto& row : std::exchange(rows_, {})) row->destroy();
  SocialDialog::destroy();
}
