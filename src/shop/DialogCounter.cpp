/*
 * Swaps or borrows the shared app()->currencyCount while a dialog is open and puts things back in
 * destroy(). own_ tells the two cases apart: without it, the counter was borrowed. countUp() works
 * on whichever counter is current.
 */
#include "shop/DialogCounter.h"

#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "flow/PreDefeatDialog.h"
#include "map/LevelPackCloud.h"
#include "ui/currency/CurrencyAddMenu.h"

Ref<DialogCounter> DialogCounter::borrow() {
  if (const auto counter = app()->currencyCount) counter->hideAddcurrency();
  return make<DialogCounter>();
}

Ref<DialogCounter> DialogCounter::own(const std::string& location) {
  const auto result = make<DialogCounter>();
  if (const auto offer = currentScreen() ? currentScreen()->getDialog<PreDefeatDialog>() : nullptr) {
    const auto shown = app()->currencyCount;  // may be that of another dialog over the offer
    if (shown && shown->isOfMovesOffer()) offer->predefRemoveCurrency();
    result->offer_ = offer;
  }
  // The shared slot is emptied and the old counter hidden but kept, before the new one opens.
  if (const auto before = std::exchange(app()->currencyCount, nullptr)) {
    before->content->setVisible(false);
    result->before_ = before;
  }
  result->own_ = CurrencyAddMenu::open(false, location);
  return result;
}

void DialogCounter::destroy() {
  if (isDisposed()) return;
  Controller::destroy();
  auto& current = app()->currencyCount;
  if (!own_) {
    if (current) current->showCurrency();
    return;
  }

  std::exchange(own_, nullptr)->destroy();
  // The old counter may have been disposed of meanwhile, and it takes the slot back only if no
  // other counter fills it.
  if (const auto before = std::exchange(before_, nullptr); before && !before->isDisposed()) {
    before->content->setVisible(true);
    before->updateCurrencyText();
    if (!current) current = before;
  }
  if (const auto offer = offer_.lock(); offer && !offer->isDisposed() && !current) {
    offer->createCurrency();
    // `current` refers to the slot itself, so it sees the counter that createCurrency() puts
    // there.
    current->content->setVisible(true);
  }
}

bool DialogCounter::isOnMap() {
  return std::dynamic_pointer_cast<LevelPackCloud>(currentScreen()) != nullptr;
}

void DialogCounter::prepareFlight(const Node& node, Point from) {
  app()->pointStartCoins = node.localToStage({adaptSize(from.x), adaptSize(from.y)});
}

// The diamonds are not in the cloud's sum yet: with 100 there and 20 to come, the counter goes to
// 120.
void DialogCounter::countUp(int diamonds) {
  if (const auto counter = app()->currencyCount)
    counter->setNewCurrencyVal(cloud()->diamonds() + diamonds, diamonds);
}
