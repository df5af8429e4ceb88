/*
 * Decides whether a sale record may be shown and runs the dialog that sells it. A record is either
 * a deal of diamonds or a limited pack; that choice, made in the constructor, settles the panel,
 * the title and the layout. openIfDue() checks the record, the level and the time since the last
 * opening. The content and the countdown come when the panel has arrived, and a purchase or the
 * end of the countdown closes the dialog.
 */
#include "shop/offers/AwesomeDealDialog.h"

#include "app/Application.h"
#include "app/screens/Screen.h"
#include "framework/ImageUtil.h"
#include "platform/data/Calendar.h"
#include "platform/data/Numbers.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/ArtButton.h"
#include "shop/DialogCounter.h"
#include "shop/offers/OfferArt.h"
#include "shop/offers/SuperTimer.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/buttons/TouchButton.h"

namespace {

constexpr double BETWEEN_OPENINGS = KVMobileUtils::DAY / 2;

// Design units.
constexpr int WIDTH = 968, HEIGHT = 1346;
constexpr Point BACK_IMAGE{177, 220}, COUNTDOWN{498, 277};
constexpr int TEXT_SIZE = 48, TEXT_WIDTH = 694;
constexpr Point PRICE_WORDS{312, 1218}, OLD_PRICE{316, 1302}, BUY{438, 1200};
constexpr double BUY_SCALE = 1.2;
// A push sale.
constexpr std::array<OfferArt::Slot, 4> SLOTS = {
    {{{296, 680}, {200, 611}}, {{732, 680}, {637, 611}}, {{274, 937}, {184, 868}}, {{766, 941}, {674, 868}}}};
constexpr Point SALE_DIAMONDS{495, 851}, SALE_TEXT{492, 400};
constexpr int SALE_TEXT_HEIGHT = 177;
// A deal.
constexpr Point DEAL_TAG{299, 434}, DEAL_COUNT{352, 452}, DEAL_TEXT{486, 912};
constexpr int DEAL_COUNT_SIZE = 78, DEAL_TEXT_HEIGHT = 155;

// A deal is looked up under the name that withoutSale() returns, a limited pack under the
// product's own.
bool sellsDiamonds(const std::optional<SuperDealData>& record) {
  return record && DiamondItemData::getObjectData(GoodsPack::withoutSale(Offer::productOf(*record)));
}

bool sellsLimitedPack(const std::optional<SuperDealData>& record) {
  return record && PushSalesDiamondItemData::getObjectData(Offer::productOf(*record));
}

// The level itself is enough: a record for level 20 is reached with maxDoneLevel 20.
bool isReached(const SuperDealData& record) {
  return Controller::appData()->maxDoneLevel() >= record["level"].toInt();
}

Offer offerOf(const SuperDealData& record) {
  // Diamonds are tested first, as for isPushSale_, so that offer and layout agree on a record that
  // fits both.
  if (sellsDiamonds(record)) return Offer::ofDeal(record).withNote();
  // A push sale says nothing of ads here, but it does say that nothing is charged.
  const Offer sale = Offer::ofPushSale(record);
  return KVMobileUtils::hasAds() ? sale : sale.withNote();
}

}  // namespace

bool AwesomeDealDialog::isValid(const std::optional<SuperDealData>& record) {
  return sellsDiamonds(record) || sellsLimitedPack(record);
}

bool AwesomeDealDialog::isIAPDealValid(const std::optional<SuperDealData>& record) {
  return sellsDiamonds(record) && isReached(*record);
}

bool AwesomeDealDialog::isPushDealValid(const std::optional<SuperDealData>& record) {
  return sellsLimitedPack(record) && isReached(*record);
}

std::optional<SuperDealData> AwesomeDealDialog::currentDeal() {
  const auto deal = KVMobileUtils::getIAPDealData();
  return isIAPDealValid(deal) ? deal : std::nullopt;
}

std::optional<SuperDealData> AwesomeDealDialog::currentPushSale() {
  const auto sale = KVMobileUtils::getPushSaleData();
  return isPushDealValid(sale) ? sale : std::nullopt;
}

Ref<AwesomeDealDialog> AwesomeDealDialog::openIfDue(Screen& screen) {
  const auto record = KVMobileUtils::getIAPSaleData();
  // isValid() comes first, since it also rules out an empty record before *record is read. Exactly
  // BETWEEN_OPENINGS after the last opening is still too early.
  if (!isValid(record) || !isReached(*record) || appData()->lastSaleShown() >= now() - BETWEEN_OPENINGS)
    return nullptr;
  appData()->setLastSaleShown(now());
  app()->isIAPPromoActive = true;
  const auto dialog = make<AwesomeDealDialog>(*record);
  screen.addDialog(dialog);
  return dialog;
}

// The record must have passed isValid(): whatever sells no diamonds is taken for a push sale.
AwesomeDealDialog::AwesomeDealDialog(const SuperDealData& record)
    : isPushSale_(!sellsDiamonds(record)),
      offer_(offerOf(record)),
      minutes_(toInt(Offer::minutesLeft(KVMobileUtils::getIAPSaleData()))) {}

void AwesomeDealDialog::build() {
  BaseDialog::build();
  dropIn(isPushSale_ ? "PushSalesMc2" : "IAPPromoMc", WIDTH, HEIGHT);
  panel_->addChild(ImageUtil::createImage(backAtlas(), "imageSuperDeal", BACK_IMAGE), 0);
  // Without a counter on the screen the dialog brings its own; SellingDialog::destroy() ends
  // either kind.
  counter_ = app()->currencyCount ? DialogCounter::borrow() : DialogCounter::own("AwesomeDeal");
}

void AwesomeDealDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(isPushSale_ ? Language::TITLE_LimitedOffer : Language::TITLE_AwesomeDeal);
  createGoods();
  OfferArt::addOldPrice(*panel_, PRICE_WORDS, OLD_PRICE, offer_.oldPrice);

  addCloseButton(bind(this, &AwesomeDealDialog::onClose));
  addHiddenButton(
      BUY_BUTTON.create(offer_.newPrice, BUY, BUY_SCALE, bind(this, &AwesomeDealDialog::onBuyDialog)));
  initButtonsShow();
  setIsAllEnabled(true);
  openMarkizAnimation();

  // Comes last: onAnyBuyHandler() takes a set timer_ as the sign that the buttons are up.
  timer_ = make<SuperTimer>(panel_, COUNTDOWN, minutes_);
  // The countdown may run out during the delay after a purchase; startDestroy() then leaves at
  // once, and a second call does nothing.
  timer_->Event_Timer_EXPIRED.addListener(bind(this, &AwesomeDealDialog::startDestroy));
  timer_->start();
}

void AwesomeDealDialog::createGoods() {
  if (isPushSale_) {
    OfferArt::addItems(*panel_, offer_, SLOTS);
    OfferArt::addDiamonds(*panel_, SALE_DIAMONDS, offer_.diamonds);
    addTextInBand(SALE_TEXT, SALE_TEXT_HEIGHT, offer_.description, TEXT_SIZE, TEXT_WIDTH);
  } else {
    OfferArt::addTag(*panel_, DEAL_TAG, DEAL_COUNT, DEAL_COUNT_SIZE, offer_.diamonds);
    addTextInBand(DEAL_TEXT, DEAL_TEXT_HEIGHT, offer_.description, TEXT_SIZE, TEXT_WIDTH);
  }
}

void AwesomeDealDialog::onBuyDialog() {
  if (!isAllEnabled() || CheaterDialog::refuses()) return;
  // Off before take(), so a second tap cannot start another purchase.
  setIsAllEnabled(false);
  // The starting point has to be set before diamonds are added, and lies where this layout shows
  // them.
  DialogCounter::prepareFlight(*panel_, isPushSale_ ? SALE_DIAMONDS : DEAL_COUNT);
  offer_.take();
}

void AwesomeDealDialog::onAnyBuyHandler() {
  if (!timer_ || isClosing()) return;  // its buttons are not up
  closeAfterPurchase();
}

void AwesomeDealDialog::destroy() {
  // Null if the dialog closes before its content was built.
  if (timer_) std::exchange(timer_, nullptr)->destroy();
  SellingDialog::destroy();
}
