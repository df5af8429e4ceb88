/*
 * Shows a gift in a dialog and settles the diamonds owed with it. owe() wraps pay() in an
 * OwedPrize, present() puts up the icon and opens the awning, and the end of the awning pays and
 * then schedules the buttons. Leaving the window or destroying the dialog pays earlier; the
 * OwedPrize keeps the payment single on all these ways.
 */
#include "shop/rewards/RewardDialog.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "shop/DialogCounter.h"
#include "shop/rewards/OwedPrize.h"
#include "ui/dialogs/NoInternetDialog.h"
#include "ui/faces/BatchIcon.h"

namespace {
constexpr double BUTTONS_AFTER_DIAMONDS = 0.5, BUTTONS_AFTER_AWNING = 0.1;  // seconds
constexpr Point COUNT{170, -150}, TAG{116, -172};                           // design units, from the icon
constexpr double TAG_SCALE = 1.279;
}  // namespace

void RewardDialog::showCounter(const std::string& location) {
  counter_ = DialogCounter::isOnMap() ? DialogCounter::borrow() : DialogCounter::own(location);
}

void RewardDialog::owe(int diamonds) {
  diamonds_ = diamonds;
  // OwedPrize can pay as soon as it is built, if the program is not active, so diamonds_ must be
  // set before.
  owed_ = make<OwedPrize>(bind(this, &RewardDialog::pay));
}

void RewardDialog::pay() {
  DialogCounter::countUp(diamonds_);
  cloud()->addDiamondsToUser(diamonds_);
}

void RewardDialog::present(Goods::Kind kind, int count, Point iconPlace) {
  iconPlace_ = iconPlace;
  const auto icon = make<BatchIcon>(kind, count, COUNT.x, COUNT.y)->content;
  const auto tag = ImageUtil::createStaticMovie("CounterReward2Mc", app()->menuAnimLib, TAG);
  tag->setScale(TAG_SCALE);
  icon->addChild(tag, 1);  // under the count
  icon->setPosition(adaptSize(iconPlace.x), adaptSize(iconPlace.y));
  panel_->addChild(icon);
  addCloseButton(bind(this, &RewardDialog::onClose));
  setIsAllEnabled(true);
  openMarkizAnimation("ui_markiz_anim", bind(this, &RewardDialog::onAwningDown));
}

void RewardDialog::onAwningDown() {
  // If the window was left meanwhile, the diamonds are already paid, and neither flight nor
  // listener is needed.
  if (owed_ && !owed_->isPaid()) {
    DialogCounter::prepareFlight(*panel_, iconPlace_);
    // The map hears of a failure too, and says so itself.
    if (!DialogCounter::isOnMap())
      cloud()->Event_DiamondsSyncERROR.addListener(bind(this, &RewardDialog::onSyncFailed));
    owed_->pay();
  }
  // owed_ stays set after payment, so a gift with diamonds waits 0.5 seconds and one without 0.1.
  addDelayedCall(mainClock(), owed_ ? BUTTONS_AFTER_DIAMONDS : BUTTONS_AFTER_AWNING,
                 bind(this, &RewardDialog::initButtonsShow));
}

void RewardDialog::onSyncFailed() {
  if (const auto screen = currentScreen()) screen->addDialog(make<NoInternetDialog>());
}

void RewardDialog::destroy() {
  if (owed_) {
    // The listener goes first, so a failure of the last payment opens no dialog from here.
    EventSender::remLis(cloud()->Event_DiamondsSyncERROR, bind(this, &RewardDialog::onSyncFailed));
    std::exchange(owed_, nullptr)->pay();
  }
  if (counter_) std::exchange(counter_, nullptr)->destroy();
  BaseDialog::destroy();
}
