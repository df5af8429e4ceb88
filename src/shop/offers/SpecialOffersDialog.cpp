/*
 * Shows a card for each current offer, side by side, and closes after a purchase. build() prepares
 * the dialog and listens for the purchase event; the contents follow in dialogAppearanceEnd(),
 * once the dialog has come in. createList() collects the offers at that moment, so they can differ
 * from those the icon was made for. One or two cards are centred, and more go into a scrolling
 * row.
 */
#include "shop/offers/SpecialOffersDialog.h"

#include "app/Main.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/DialogCounter.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/AwesomeDealPack.h"
#include "shop/offers/ItemSalePack.h"
#include "shop/offers/PushSalePack.h"
#include "shop/packs/PackScrollContainer.h"
#include "shop/settings/PushNotificationsDialog.h"

namespace {

// Design units.
constexpr int WIDTH = 1535, HEIGHT = 1540;
constexpr int TITLE_Y = -45, TITLE_WIDTH = 664;
constexpr Point NOTE{768, 1478};
constexpr int NOTE_SIZE = 48, NOTE_WIDTH = 1500;
constexpr int LIST_Y = 250, LIST_HEIGHT = 1338, INSET = 64;
// Up to two cards stand still, in the middle; more of them scroll.
constexpr int MOST_STANDING = 2, STANDING_STEP = 728, STANDING_WIDTH = 582, STANDING_START = -34;
constexpr int SCROLLING_STEP = 678, SCROLLING_WIDTH = 658;

}  // namespace

void SpecialOffersDialog::build() {
  BaseDialog::build();
  dropIn("SpecialOffersDialog", WIDTH, HEIGHT);
  PushNotificationsDialog::postpone();
  // The event belongs to the app data, not to this dialog, so destroy() has to remove the listener
  // again.
  appData()->AnySpecialOfferBoughtEvent.addListener(bind(this, &SpecialOffersDialog::closeAfterPurchase));
  counter_ = DialogCounter::borrow();
}

void SpecialOffersDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  const char* note = KVMobileUtils::hasAds() ? Language::SPECIAL_OFFERS_DESC : Language::TXT_NothingCharged;
  addText(NOTE, Language::getText(note), NOTE_SIZE, NOTE_WIDTH);
  addCloseButton(bind(this, &SpecialOffersDialog::onClose), WIDE_CLOSE);
  initButtonsShow();
  createList();
  openMarkizAnimation("ui_markiz_d_b_options_anim");
  createTitle(Language::SPECIAL_OFFERS, "", TITLE_Y, TITLE_WIDTH);  // its ribbon hangs on the awning
}

void SpecialOffersDialog::createList() {
  std::vector<Ref<SpecialOfferPackBase>> offered;
  // The order here is the order on screen from the left: timed offers first, then the item packs.
  if (const auto deal = AwesomeDealDialog::currentDeal()) offered.push_back(make<AwesomeDealPack>(*deal));
  if (const auto sale = AwesomeDealDialog::currentPushSale()) offered.push_back(make<PushSalePack>(*sale));
  for (const GoodsPack* pack : PacksConfig::onOffer()) offered.push_back(make<ItemSalePack>(*pack));

  const auto list = make<PackScrollContainer>(Main::stageWidth, adaptSize(LIST_HEIGHT));
  list->setY(adaptSize(LIST_Y));
  panel_->addChild(list);

  const int count = static_cast<int>(offered.size());
  const bool scrolls = count > MOST_STANDING;
  // last is the left edge of the last card: two standing cards give 728, three scrolling ones 2 *
  // 678 = 1356.
  const int step = scrolls ? SCROLLING_STEP : STANDING_STEP, last = (count - 1) * step;
  for (int i = 0; i < count; ++i) addCard(offered[i], *list->content(), i * step);

  list->setHorizontal(scrolls);
  if (scrolls) {
    // With three cards this is 1356 - 658 + 64 = 762 units, less the two border margins.
    list->setMaxHorScrollPos(
        adaptSize(last - SCROLLING_WIDTH - 2 * PackScrollContainer::BORDER_MARGIN + INSET));
    // A negative start leaves a gap of INSET before the first card.
    list->setHorizontalScrollPosition(adaptSize(-INSET));
  } else {
    // Centres the row by its full width, which is 728 + 582 = 1310 units for two cards and 582 for
    // one, and then moves it left by INSET.
    list->setX((Main::stageWidth - adaptSize(last + STANDING_WIDTH)) / 2 - adaptSize(INSET));
    list->setMaxHorScrollPos(adaptSize(last));
    list->setHorizontalScrollPosition(adaptSize(STANDING_START));
  }
}

void SpecialOffersDialog::destroy() {
  // Names the same object and method as in build(), by which the listener is found.
  EventSender::remLis(appData()->AnySpecialOfferBoughtEvent,
                      bind(this, &SpecialOffersDialog::closeAfterPurchase));
  SellingDialog::destroy();
}
