/*
 * Ties the cards' buttons to the dialog's own input state and funnels purchases, delays and other
 * requests to close into one departure.
 */
#include "shop/SellingDialog.h"

#include "shop/DialogCounter.h"
#include "shop/offers/SpecialOfferPackBase.h"

void SellingDialog::setIsAllEnabled(bool enabled) {
  // Once closing, no later call can switch the input on again.
  BaseDialog::setIsAllEnabled(enabled && !isClosing_);
  for (const auto& card : cards_) card->setIsPressed(!isAllEnabled());
}

void SellingDialog::addCard(const Ref<SpecialOfferPackBase>& card, Container& list, int x) {
  card->content->setX(adaptSize(x));
  card->setIsPressed(!isAllEnabled());
  list.addChild(card->content);
  cards_.push_back(card);
}

void SellingDialog::closeAfterPurchase() {
  if (std::exchange(isClosing_, true)) return;
  setIsAllEnabled(false);
  addDelayedCall(mainClock(), AFTER_PURCHASE, bind(this, &SellingDialog::startDestroy));
}

void SellingDialog::startDestroy() {
  // A flag of its own, since isClosing_ is already set while the delay after a purchase runs.
  if (std::exchange(isLeaving_, true)) return;
  isClosing_ = true;
  setIsAllEnabled(false);
  BaseDialog::startDestroy();
}

void SellingDialog::destroy() {
  if (counter_) std::exchange(counter_, nullptr)->destroy();
  for (const auto& card : std::exchange(cards_, {})) card->destroy();
  BaseDialog::destroy();
}
