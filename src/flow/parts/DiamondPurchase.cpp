/*
 * Pays an order in diamonds after the cloud has confirmed the balance. start() blocks the game and
 * asks for a sync; the answer, a failure or destroy() leads to stopWaiting(), which undoes the
 * block and the listeners. isWaiting_ is true only in between.
 */
#include "flow/parts/DiamondPurchase.h"

#include "app/Application.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/NoInternetBlocker.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "rules/player/AppData.h"
#include "shop/DialogCounter.h"
#include "ui/currency/CurrencyAddMenu.h"
#include "ui/dialogs/NoInternetDialog.h"

void DiamondPurchase::start() {
  // Turns away a balance already known to be too low without a request.
  if (cloud()->diamonds() < order_.price) {
    order_.onTooFew();
    return;
  }
  // Set before the request, so that even an immediate answer is accepted.
  isWaiting_ = true;
  app()->gameBlocker->createBlock(order_.wait, true);
  cloud()->Event_DiamondsSynced.addListener(bind(this, &DiamondPurchase::onSynced));
  cloud()->Event_DiamondsSyncERROR.addListener(bind(this, &DiamondPurchase::onSyncFailed));
  cloud()->getDiamondCount();
}

void DiamondPurchase::onSynced() {
  if (!isWaiting_) return;  // a listener before this one has ended the dialog
  stopWaiting();
  const auto counter = app()->currencyCount;
  // The synced balance may be lower than the one checked at the start: with a price of 15, a known
  // 20 passes there, but a synced 12 ends here unpaid.
  if (cloud()->diamonds() < order_.price) {
    if (counter) counter->updateCurrencyText();
    order_.onTooFew();
    return;
  }
  cloud()->buySomethingByDiamonds(order_.price, order_.reason, appData()->levelNum);
  order_.onPaid();

  app()->pointStartCoins.reset();
  if (counter) counter->setNewCurrencyVal(cloud()->diamonds(), -order_.price);
}

void DiamondPurchase::onSyncFailed() {
  if (!isWaiting_) return;
  stopWaiting();
  // The map hears of the failure too, and says so itself.
  if (!DialogCounter::isOnMap()) currentScreen()->addDialog(make<NoInternetDialog>());
  order_.onFailed();
}

void DiamondPurchase::stopWaiting() {
  // Makes a repeated call do nothing, as when destroy() follows a finished purchase or one never
  // started.
  if (!std::exchange(isWaiting_, false)) return;
  if (VornCloud::exists()) {
    EventSender::remLis(cloud()->Event_DiamondsSynced, bind(this, &DiamondPurchase::onSynced));
    EventSender::remLis(cloud()->Event_DiamondsSyncERROR, bind(this, &DiamondPurchase::onSyncFailed));
  }
  // Both are gone already when the application ends.
  if (app()->gameBlocker) app()->gameBlocker->destroyBlock();
  if (app()->noInternet) app()->noInternet->callOff();
}

void DiamondPurchase::destroy() {
  stopWaiting();
  Controller::destroy();
}
