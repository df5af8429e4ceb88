/*
 * Drops in a dialog, then fills it with texts, two buttons that both close it, and one row for
 * each of the first four friends.
 */
#include "cloud/dialogs/BeatenDialog.h"

#include "cloud/VornCloud.h"
#include "cloud/dialogs/OneFriendView.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"

namespace {
constexpr int MOST_ROWS = 4;
// Design units.
constexpr int WIDTH = 968, HEIGHT = 1190, TEXT_HEIGHT = 140, TEXT_WIDTH = 840, ROW_STEP = 160;
constexpr Point TEXT{484, 264}, FIRST_ROW{84, 410}, OK{384, 1062};
}  // namespace

void BeatenDialog::build() {
  BaseDialog::build();
  dropIn("Beaten_dialogMc", WIDTH, HEIGHT);
}

void BeatenDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_BEATEN);
  addTextInBand(TEXT, TEXT_HEIGHT, Language::getText(Language::BEATEN_DESCR), TextUtil::TXT_48, TEXT_WIDTH);

  addCloseButton(bind(this, &BeatenDialog::onClose));
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_OK, OK,
                 bind(this, &BeatenDialog::onClose));
  initButtonsShow();
  setIsAllEnabled(true);

  // The list is a copy, so clearing the cloud's own below leaves it whole. A list given to the
  // constructor wins even when it is empty, and then there are no rows.
  const auto ids = overFriends_.value_or(cloud()->getFiendsBeatenYou());
  for (int row = 0; row < MOST_ROWS && row < std::ssize(ids); ++row) {
    rows_.push_back(make<OneFriendView>(row + 1, ids[row]));
    // The rows start at 410, 570, 730 and 890 design units.
    rows_.back()->content->setPosition(adaptSize(FIRST_ROW.x), adaptSize(FIRST_ROW.y + row * ROW_STEP));
    panel_->addChild(rows_.back()->content);
  }
  openMarkizAnimation();
  cloud()->clearFriendBeaten();
}

void BeatenDialog::destroy() {
  // rows_ is emptied before its views are destroyed, so a second call finds none.
  for (const auto& row : std::exchange(rows_, {})) row->destroy();
  BaseDialog::destroy();
}
