/*
 * Runs the diamond shop: a hidden row of item packs and diamond cells is filled once the dialog
 * has appeared, and is shown after a short delay. A press on a cell locks the buttons, marks the
 * purchase as its own and asks the application for the grant. `onAnyBuyHandler` then closes the
 * shop if that mark is set, while item packs close it through `specialPackBoughtEvent`.
 */
#include "shop/packs/DiamondsDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "map/LevelPackCloud.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/ArtButton.h"
#include "shop/DialogCounter.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/ItemSalePack.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondItem.h"
#include "shop/packs/PackScrollContainer.h"
#include "ui/buttons/TouchButton.h"

namespace {

// Design units.
constexpr int WIDTH = 1536, HEIGHT = 1551, LOWER = 75;
// The negative start opens a gap of 64 units before the first pack; it stays inside the 100 units
// of BORDER_MARGIN that the scroll range allows at the left.
constexpr int LIST_Y = 249, LIST_WIDTH = 1547, LIST_HEIGHT = 1098, LIST_START = -64, LIST_END = 192;
constexpr int CARD_STEP = 720, GAP = 20, UPPER_ROW = 267, LOWER_ROW = 833;
constexpr Point NOTE{768, 1410};
constexpr int NOTE_SIZE = 54, NOTE_WIDTH = 848;
constexpr double LIST_DELAY = 0.3;  // seconds

using D = DiamondItemData;
constexpr std::pair<const char*, const char*> COLUMNS[] = {
    {D::PACK_1_DEF, D::PACK_2_DEF}, {D::PACK_3_DEF, D::PACK_4_DEF}, {D::PACK_5_DEF, D::PACK_6_DEF}};

// The limited packs, for those who test a remote configuration.
constexpr Point TEST_LABEL{550, 1280}, TEST_FIRST{143, 1350};
constexpr int TEST_STEP = 300, TEST_LABEL_SIZE = 40, NOTE_BELOW_TESTS = 1450;
constexpr double TEST_SCALE = 0.8;
constexpr ArtButton TEST_BUTTON{"OkBtnStatic", 48, 220};
constexpr std::pair<const char*, const char*> TEST_OFFERS[] = {
    {"starter", PushSalesDiamondItemData::PUSH_SALES_PACK_1_DEF},
    {"awesome", PushSalesDiamondItemData::PUSH_SALES_PACK_2_DEF},
    {"ultimate", PushSalesDiamondItemData::PUSH_SALES_PACK_3_DEF}};

}  // namespace

Ref<DiamondsDialog> DiamondsDialog::open() {
  const auto screen = currentScreen();
  if (const auto map = std::dynamic_pointer_cast<LevelPackCloud>(screen))
    map->onTyrShowDiamodsDialog();
  else
    screen->addDialog(make<DiamondsDialog>(true));
  // Looked up on the screen rather than kept from above, because the map opens the dialog by
  // itself and may not have done so; the result is then null.
  return screen->getDialog<DiamondsDialog>();
}

void DiamondsDialog::build() {
  BaseDialog::build();
  dropIn("CoinsSohop", WIDTH, HEIGHT);
}

void DiamondsDialog::adaptDialogSize(int, int) {
  // The sizes passed in are ignored; the base class gets a fixed -150 units, twice LOWER, as the
  // second one.
  BaseDialog::adaptDialogSize(0, static_cast<int>(adaptSize(-2 * LOWER)));
}

void DiamondsDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_GET_DIAMONDS);
  note_ = addText(NOTE, Offer::note(Language::TXT_AnyPurchase), NOTE_SIZE, NOTE_WIDTH);
  createEntries();
  if (needCurrency_) counter_ = DialogCounter::own("DiamondsDialog");
  openMarkizAnimation("ui_shop_markiz_d_b_options_anim");
  addCloseButton(bind(this, &DiamondsDialog::onClose), WIDE_CLOSE);
  initButtonsShow();
  enable();
  // Must follow the creation of note_, which createTestOffers moves down.
  if (KVMobileUtils::showHiddenIAPs()) createTestOffers();
  addDelayedCall(mainClock(), LIST_DELAY, bind(this, &DiamondsDialog::showList));
}

void DiamondsDialog::createEntries() {
  list_ = make<PackScrollContainer>(adaptSize(LIST_WIDTH), adaptSize(LIST_HEIGHT));
  list_->setY(adaptSize(LIST_Y));
  list_->setVisible(false);
  panel_->addChild(list_);

  // x places the packs and width measures the content for the scroll limit; they grow by different
  // steps for cards. Without cards the columns stand at 0, 486 and 972 and width ends at 1458, so
  // the limit is 1650 adapted units less the stage width. Two cards push the first column to 1440.
  int x = 0, width = 0;
  for (const GoodsPack* pack : PacksConfig::onOffer(KVMobileUtils::showHiddenIAPs())) {
    addCard(make<ItemSalePack>(*pack), *list_->content(), x);
    EventSender::addLis(appData()->specialPackBoughtEvent, bind(this, &DiamondsDialog::closeAfterPurchase));
    x += CARD_STEP;
    width += ItemSalePack::WIDTH + GAP;
  }
  for (const auto& [upper, lower] : COLUMNS) {
    for (const auto& [product, y] : {std::pair{upper, UPPER_ROW}, std::pair{lower, LOWER_ROW}}) {
      // The look-up is dereferenced at once, so each id in COLUMNS needs a row among the diamond
      // packs. The cell keeps a reference, which holds because those rows are static.
      const auto cell =
          make<DiamondItem>(*D::getObjectData(product), bind(this, &DiamondsDialog::onCellPressed));
      cell->setPosition(adaptSize(x), adaptSize(y));
      list_->content()->addChild(cell);
    }
    x += DiamondItem::WIDTH + GAP;
    width += DiamondItem::WIDTH + GAP;
  }

  // Without item packs the row does not scroll and rests at LIST_START.
  list_->setHorizontal(!cards().empty());
  list_->setMaxHorScrollPos(adaptSize(width + LIST_END) - Main::stageWidth);
  list_->setHorizontalScrollPosition(adaptSize(LIST_START));
}

void DiamondsDialog::showList() { list_->setVisible(true); }

void DiamondsDialog::createTestOffers() {
  note_->setY(adaptSize(NOTE_BELOW_TESTS));
  addText(TEST_LABEL, "special offers:", TEST_LABEL_SIZE);
  Point place = TEST_FIRST;
  for (const auto& [label, product] : TEST_OFFERS) {
    // The id is captured by value, since the handler runs long after the loop variable is gone.
    panel_->addChild(TEST_BUTTON.create(label, place, TEST_SCALE, [id = product] {
      app()->snd->playSound(SoundManager::SND_CLICK);
      currentScreen()->addDialog(make<AwesomeDealDialog>(Value::object({{"product", id}})));
    }));
    place.x += TEST_STEP;
  }
}

void DiamondsDialog::onCellPressed(const Ref<DiamondItem>& cell) {
  // The enabled check comes first, so a press on a disabled dialog does not open the warning
  // either.
  if (!isAllEnabled() || CheaterDialog::refuses()) return;
  setIsAllEnabled(false);
  KVMobileUtils::logEvent("buyItemClicked",
                          Value::object({{"product", cell->pack.product}, {"level", appData()->levelNum}}));
  // Set before the grant is requested, because onAnyBuyHandler closes the shop only if it finds
  // the flag.
  isBuying_ = true;
  app()->snd->playSound(SoundManager::SND_Purchase_Coin);
  DialogCounter::prepareFlight(*cell, DiamondItem::PICTURE);
  app()->itemPurchased(cell->pack.product);
  addDelayedCall(mainClock(), AFTER_PURCHASE, bind(this, &DiamondsDialog::enable));
}

void DiamondsDialog::onAnyBuyHandler() {
  // note_ is null until the dialog has finished appearing. The text is asked for again because a
  // purchase can leave nothing to announce.
  if (note_) note_->setVisible(!Offer::note(Language::TXT_AnyPurchase).empty());
  // Taking the flag and clearing it in one step lets one cell purchase close the shop once; a
  // purchase from elsewhere only updates the note.
  if (!std::exchange(isBuying_, false)) return;
  closeAfterPurchase();
}

void DiamondsDialog::destroy() {
  EventSender::remLis(appData()->specialPackBoughtEvent, bind(this, &DiamondsDialog::closeAfterPurchase));
  SellingDialog::destroy();
}
