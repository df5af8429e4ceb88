/*
 * Presents a free bonus of one item with its name, icon and message. The item id is turned into a
 * kind, which selects the name and picture. A bonus that still has to be paid is registered as
 * owed in `build`, and `pay` settles it.
 */
#include "shop/rewards/BatchDialog.h"

#include "cloud/VornCloud.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

// Design units.
constexpr int NAME_Y = 290, NAME_SIZE = 74, ICON_Y = 600, TEXT_WIDTH = 674;
constexpr int MESSAGE_Y = 790, MESSAGE_HEIGHT = 272, MESSAGE_SIZE = 48;
constexpr Point OK{392, 1070};

}  // namespace

void BatchDialog::build() {
  BaseDialog::build();
  dropIn("BusterUnlockMc", WIDTH, HEIGHT);
  // The counter is brought in for diamonds only; other items have no use for it here.
  if (Goods::kindOf(item) == Goods::diamonds) showCounter("BatchDial");
  if (needAdd) owe(count);
}

void BatchDialog::pay() {
  // The cloud's reward is fixed before the base class pays.
  cloud()->fixReward();
  RewardDialog::pay();
}

void BatchDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  const Goods::Kind kind = Goods::kindOf(item);
  createTitle(Language::TITLE_FREE_BONUS);
  addText({MIDDLE, NAME_Y}, Language::getText(Goods::KINDS[kind].name), NAME_SIZE, TEXT_WIDTH,
          GamePlayConfig::TITLE_ORANGE_TEXT_COLOR);
  addTextInBand({MIDDLE, MESSAGE_Y}, MESSAGE_HEIGHT, message_, MESSAGE_SIZE, TEXT_WIDTH);
  present(kind, count, {MIDDLE, ICON_Y});
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_OK, OK, bind(this, &BatchDialog::onClose));
}
