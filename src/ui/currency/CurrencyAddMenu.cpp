/*
 * Shows the diamond balance and animates its changes. A change sets a start and an end value, then
 * delayed steps halve the gap until the text reaches the end. Spending plays the minus animation
 * at once, while earning with a known start point sends coins first and plays the plus animation
 * when they land. The add button opens the shop dialog, and closing that dialog brings the button
 * back and refreshes the balance. The counter registered as currencyCount is the one that arriving
 * coins and the repositioning code address.
 */
#include "ui/currency/CurrencyAddMenu.h"

#include <cstdlib>

#include "animation/StaticMovie.h"
#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "shop/packs/DiamondsDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/currency/AnimAdd.h"
#include "ui/currency/AnimMinus.h"
#include "ui/currency/CoinFly.h"

namespace {
// Design units.
constexpr int TEXT_X = 124, TEXT_Y = 35;
constexpr Point ADD{330, -10};
constexpr double PREDEFEAT_ABOVE = 524;  // the middle of the stage
constexpr double ADD_SCALE = 0.76;
constexpr int NEAR = 5;  // diamonds; from here the count jumps to its end
}  // namespace

Ref<CurrencyAddMenu> CurrencyAddMenu::open(bool needAdd, const std::string& location) {
  // The old counter goes first, because its destroy also clears the shared start point and the
  // registration that the new one is about to take.
  if (const auto before = app()->currencyCount) before->destroy();
  const auto counter = make<CurrencyAddMenu>(needAdd, location);
  app()->currencyCount = counter;
  appLayers()->superDialog->addChild(counter->content)->setPosition(adaptSize(PLACE.x), adaptSize(PLACE.y));
  // Must come after the registration, since movePredefeat moves whatever currencyCount holds, and
  // after setPosition, which would overwrite the y set here.
  counter->movePredefeat(Main::stageHeight / 2 - adaptSize(PREDEFEAT_ABOVE));
  return counter;
}

void CurrencyAddMenu::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie("SuperCurrencyMenu_static", app()->menuAnimLib));
  currencyText_ = TextUtil::createTxt(TEXT_X, TEXT_Y, countDiamonds(), TextUtil::VIVAVIZER_COMMON,
                                      TextUtil::TXT_64, Align::left, -1, 0xFFFFFF);
  content->addChild(currencyText_);
  if (needAdd_) createAddButton();
  animMinus_ = make<AnimMinus>();
  animPlus_ = make<AnimAdd>();
  content->addChild(animMinus_->content);
  content->addChild(animPlus_->content);
  coinFly_ = make<CoinFly>();
}

void CurrencyAddMenu::createAddButton() {
  btnAddCurrency_ =
      ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_ADD, std::nullopt,
                                      bind(this, &CurrencyAddMenu::onAddTouched), 0xCCCCCC, false, 1, false);
  btnAddCurrency_->setScale(ADD_SCALE);
  btnAddCurrency_->alignPivot(Node::Horizontal::left, Node::Vertical::top);
  btnAddCurrency_->setPosition(adaptSize(ADD.x), adaptSize(ADD.y));
  content->addChild(btnAddCurrency_);
}

void CurrencyAddMenu::hideAddcurrency() {
  if (btnAddCurrency_) btnAddCurrency_->setVisible(false);
}

void CurrencyAddMenu::showCurrency() {
  if (btnAddCurrency_) btnAddCurrency_->setVisible(true);
}

std::string CurrencyAddMenu::countDiamonds() const { return std::to_string(cloud()->diamonds()); }

// Unequal values mean that a count is running. Then only its end is moved and the pending step
// heads for the new balance; otherwise the text changes at once. Both values start at 0, so the
// first call on a fresh counter shows the balance directly.
void CurrencyAddMenu::updateCurrencyText() {
  const bool isCounting = currentVal_ != finalVal_;
  finalVal_ = cloud()->diamonds();
  if (!isCounting) show(finalVal_);
}

void CurrencyAddMenu::show(int value) {
  currentVal_ = value;
  currencyText_->setText(std::to_string(value));
}

// The caller passes the balance after the change, and the start is derived from it: 140 with a
// diff of 40 counts up from 100. A diff of 0 leaves a running count untouched. A gain without a
// start point counts the text but sends no coins, so no plus animation follows either.
void CurrencyAddMenu::setNewCurrencyVal(int newValDiam, int diff) {
  if (diff == 0) return;
  destroyDelCall();
  finalVal_ = newValDiam;
  currentVal_ = newValDiam - diff;
  if (diff < 0)
    animMinus_->startAnimate(-diff);
  else if (app()->pointStartCoins)
    coinFly_->startAnimate(diff);
  createDelayed(bind(this, &CurrencyAddMenu::count), TIME_TEXT_CHENGE);
}

// Each step covers half of what is left. From 100 to 140 the text shows 120, then 130; the next
// half would be 135, which is within 5 of the end, so 140 is shown and no further step is booked.
// The jump is also what ends the count: from 139 to 140 the half step truncates back to 139 and
// would repeat forever.
void CurrencyAddMenu::count() {
  const int next = static_cast<int>(currentVal_ + 0.5 * (finalVal_ - currentVal_));
  show(std::abs(finalVal_ - next) <= NEAR ? finalVal_ : next);
  if (currentVal_ != finalVal_) createDelayed(bind(this, &CurrencyAddMenu::count), TIME_TEXT_CHENGE);
}

void CurrencyAddMenu::effAfterCoinFly(int diff) {
  app()->pointStartCoins.reset();
  animPlus_->startAnimate(std::abs(diff));
}

// Does nothing unless this counter was opened for the Predefeat location.
void CurrencyAddMenu::movePredefeat(double y) {
  if (isOfMovesOffer() && app()->currencyCount)
    app()->currencyCount->content->setPosition(adaptSize(PLACE.x), y);
}

void CurrencyAddMenu::onAddTouched() {
  const auto screen = currentScreen();
  // One shop at a time: ignored while the dialog opened here is still up, while the counter is
  // disabled, or when the screen already has a diamond dialog.
  if (diamondsDialog_ || !isEnabled_ || screen->isDiamondDialogHave()) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  hideAddcurrency();
  // While the shop is open the counter stands in its usual row; onShopClosed moves it back up.
  movePredefeat(adaptSize(PLACE.y));
  diamondsDialog_ = make<DiamondsDialog>();
  diamondsDialog_->removeEvent.addListener(bind(this, &CurrencyAddMenu::onShopClosed));
  screen->addDialog(diamondsDialog_);
}

void CurrencyAddMenu::onShopClosed() {
  movePredefeat(Main::stageHeight / 2 - adaptSize(PREDEFEAT_ABOVE));
  showCurrency();
  // The listener has to be removed before the reference is dropped, as the dialog is reached
  // through it.
  EventSender::remLis(diamondsDialog_->removeEvent, bind(this, &CurrencyAddMenu::onShopClosed));
  diamondsDialog_ = nullptr;
  // Picks up diamonds bought in the shop.
  updateCurrencyText();
}

void CurrencyAddMenu::destroy() {
  if (diamondsDialog_)
    EventSender::remLis(diamondsDialog_->removeEvent, bind(this, &CurrencyAddMenu::onShopClosed));
  diamondsDialog_ = nullptr;
  // A start point left behind would make the next gain launch coins from the wrong place.
  app()->pointStartCoins.reset();
  for (const Ref<View>& part : std::initializer_list<Ref<View>>{animMinus_, animPlus_, coinFly_})
    if (part) part->destroy();
  animMinus_ = nullptr;
  animPlus_ = nullptr;
  coinFly_ = nullptr;
  View::destroy();
  // Coins of another counter may still be in the air. Last: this may have been what kept the object.
  if (auto& current = app()->currencyCount; current.get() == this) current = nullptr;
}
