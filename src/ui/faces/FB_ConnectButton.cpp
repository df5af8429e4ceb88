/*
 * Chooses between two layouts by the state of the account: label, diamond and reward, or the label
 * alone.
 */
#include "ui/faces/FB_ConnectButton.h"

#include "cloud/VornCloud.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Image.h"
#include "rules/player/Language.h"

bool FB_ConnectButton::showsReward() {
  // Being connected or having had the reward is each enough to hide it.
  return !cloud()->isFacebookConnected() && !cloud()->isGettedFbReward();
}

// Asks the same question as initGraphics, so back and face match when both are made in the same
// state.
const char* FB_ConnectButton::back() { return showsReward() ? "fb_btn_opt_static" : "fb_btn_prdef_stat"; }

std::string FB_ConnectButton::label() {
  return Language::getText(cloud()->isFacebookConnected() ? Language::BTN_Logout : Language::BTN_Connect);
}

// Changes the words only; the layout stays as initGraphics chose it.
void FB_ConnectButton::updateContent() { btnText_->setText(label()); }

void FB_ConnectButton::initGraphics() {
  if (!showsReward()) {
    btnText_ = addText(52, -33, label(), TextUtil::TXT_64, Align::center, 274);
    return;
  }
  constexpr int GAP = 10;
  btnText_ = addText(-44, -21, label(), TextUtil::TXT_52, Align::center, 200);
  const auto diamond = addDiamond(0, -40);
  // The text is centred on its x, so half its width leads to its right edge.
  diamond->setX(btnText_->x() + btnText_->width() / 2 + adaptSize(GAP));
  addReward(0, -26)->setX(diamond->x() + diamond->width() + adaptSize(GAP));
}
