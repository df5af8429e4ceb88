/*
 * Shows one booster pack at a time beside a row of tabs and sells it for diamonds. A tab press
 * goes to showPack, which replaces the card; the card's button goes to onBuy, which hands the
 * price and three callbacks to a DiamondPurchase. That leads to onPaid, onTooFew or enable, and
 * each of these ways lets input in again. The level's hints are stopped in build and started again
 * in startDestroy.
 */
#include "flow/BoostersShopDialog.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "flow/parts/BoosterItem.h"
#include "flow/parts/BoosterTypeButtons.h"
#include "flow/parts/DiamondPurchase.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "platform/data/Calendar.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "shop/Goods.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {

// Design units.
constexpr int WIDTH = 968, HEIGHT = 1346, PLACED_SHORTER = 150;
constexpr Point TABS{55, 308}, CARD{54, 540}, ICING{0, 190};
constexpr double PURSE_WAIT = 10, REST_AFTER_BUYING = 0.25;  // seconds

}  // namespace

void BoostersShopDialog::build() {
  BaseDialog::build();
  if (const auto level = loc()) level->stopHintAnimation();
  dropIn("BoostersSohop", WIDTH, HEIGHT);
}

void BoostersShopDialog::adaptDialogSize(int, int) {
  // The negative extra makes the base place the panel as if it were shorter than it is. The
  // arguments passed in are ignored.
  BaseDialog::adaptDialogSize(-static_cast<int>(adaptSize(PLACED_SHORTER)));
}

void BoostersShopDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_BOOSTERS);
  addCloseButton(bind(this, &BoostersShopDialog::onClose));
  initButtonsShow();
  panel_->addChild(ImageUtil::createStaticMovie("Ui_e80Mc", app()->menuAnimLib, ICING));
  tabs_ = make<BoosterTypeButtons>(type_);
  tabs_->typeEvent.addListener(bind(this, &BoostersShopDialog::showPack));
  panel_->addChild(tabs_->content)->setPosition(adaptSize(TABS.x), adaptSize(TABS.y));
  // No tab sent this first call, so the sender is null; showPack does not use it.
  showPack(nullptr, type_);
  counter_ = CurrencyAddMenu::open(true, "BoosterShop");
  enable();
  openMarkizAnimation();
}

void BoostersShopDialog::showPack(Object*, int type) {
  type_ = type;
  // The old card must go before item_ is overwritten, or it would stay in the panel under the new
  // one.
  if (item_) item_->destroy();
  item_ = make<BoosterItem>(BoosterItemData::packOf(type), bind(this, &BoostersShopDialog::onBuy));
  panel_->addChild(item_->content)->setPosition(adaptSize(CARD.x), adaptSize(CARD.y));
}

void BoostersShopDialog::onBuy() {
  if (!isAllEnabled() || CheaterDialog::refuses()) return;
  // Input stays closed until the purchase answers, so a second press cannot start another one and
  // overwrite purchase_.
  setIsAllEnabled(false);
  // The pointer stays good because packOf returns a reference into a static table.
  _shopItem = &BoosterItemData::packOf(type_);
  purchase_ =
      make<DiamondPurchase>(DiamondPurchase::Order{.price = _shopItem->price,
                                                   .reason = std::string(_shopItem->name) + ":boosterShop",
                                                   .wait = PURSE_WAIT,
                                                   .onPaid = bind(this, &BoostersShopDialog::onPaid),
                                                   .onTooFew = bind(this, &BoostersShopDialog::onTooFew),
                                                   .onFailed = bind(this, &BoostersShopDialog::enable)});
  purchase_->start();
}

void BoostersShopDialog::onPaid() {
  // Stock and date are both changed before write, so one save holds them; the displays are
  // refreshed after it.
  Goods::stockOf(_shopItem->kind) += _shopItem->count;
  appData()->lastBoostersPurchasedDate = now();
  appData()->write();
  app()->snd->playSound(SoundManager::SND_Purchase_Bomb);
  Goods::showStocks();
  updateBtnBoosters();
  addDelayedCall(mainClock(), REST_AFTER_BUYING, bind(this, &BoostersShopDialog::enable));
}

void BoostersShopDialog::onTooFew() {
  counter_->onAddTouched();
  enable();
}

void BoostersShopDialog::onAnyBuyHandler() {
  updateCurrency();
  updateBtnBoosters();
  BaseDialog::onAnyBuyHandler();
}

void BoostersShopDialog::updateCurrency() {
  // There is no counter before dialogAppearanceEnd has opened it or after startDestroy has removed
  // it, and a call at those times does nothing.
  if (counter_) counter_->updateCurrencyText();
}

void BoostersShopDialog::updateBtnBoosters() {
  if (tabs_) tabs_->update();
}

void BoostersShopDialog::startDestroy() {
  if (const auto level = loc()) level->startHintTimer();
  removeCounter();
  BaseDialog::startDestroy();
}

void BoostersShopDialog::removeCounter() {
  // Both startDestroy and destroy come here; clearing counter_ makes the second call do nothing.
  if (counter_) std::exchange(counter_, nullptr)->destroy();
}

void BoostersShopDialog::destroy() {
  if (purchase_) purchase_->destroy();
  removeCounter();
  if (item_) std::exchange(item_, nullptr)->destroy();
  if (tabs_) std::exchange(tabs_, nullptr)->destroy();
  BaseDialog::destroy();
}
