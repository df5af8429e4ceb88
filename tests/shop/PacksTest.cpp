// The grant, and the diamond shop around it.
#include "Shopper.h"
#include "flow/PreDefeatDialog.h"
#include "map/MainMenu.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOfferPackBase.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondItem.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/packs/NoAdsDialog.h"
#include "shop/packs/PackScrollContainer.h"
#include "support/Pictures.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"
#include "ui/dialogs/OkInformationDialog.h"

namespace {

// Holds the function itself and not its result, so each game() asks again and a test keeps seeing
// the current object after playAgain.
const auto game = PlayedGame::game;
const auto screen = PlayedGame::screen;

// Takes the first DiamondItem below the shop's content whose pack has this product. A missing cell
// throws with the product in the message, so callers can dereference the result without checking
// it.
Ref<DiamondItem> cell(const Ref<Dialog>& shop, const std::string& product) {
  for (const auto& item : all<DiamondItem>(*shop->content))
    if (item->pack.product == product) return item;
  throw Error("No cell " + product);
}

// One player buys every pack in both variants, so the stocks pile up. Each purchase is therefore
// measured against the counts taken just before it.
TEST(Grant, EveryPackGivesTheGoodsOfTheAccountsVariant) {
  // Diamonds; pop, arrow, cross, colour bomb; designer, colour, painter, ice cream.
  const struct {
    const char* product;
    // The order must stay that of Shopper::goods(), because the vectors are compared position by
    // position. Goods missing at the end of a list count as zero.
    std::vector<int> normal, cheap;
  } cases[] = {
      {"qz7_pack1", {20}, {27}},
      {"qz7_pack2_sale", {55}, {70}},
      {"qz7_pack3", {115}, {150}},
      {"qz7_pack4", {240}, {310}},
      {"qz7_pack5", {500}, {625}},
      {"qz7_pack6", {1000}, {1250}},
      {"qz7_starter", {30, 3, 0, 3, 0, 2, 1, 0, 0}, {40, 4, 0, 4, 0, 2, 2, 0, 0}},
      {"qz7_awesome", {20, 3, 3, 3, 0, 0, 0, 3, 0}, {27, 4, 4, 4, 0, 0, 0, 4, 0}},
      {"qz7_ultimate", {10, 4, 5, 0, 3, 0, 0, 0, 3}, {20, 5, 5, 0, 4, 0, 0, 0, 4}},
      {"qz7_silver_pack", {40, 3, 3, 0, 0, 1, 0, 2, 0}, {55, 4, 4, 0, 0, 2, 0, 2, 0}},
      {"qz7_gold_pack", {150, 0, 0, 5, 4, 0, 4, 0, 3}, {200, 0, 0, 6, 6, 0, 5, 0, 4}},
      {"qz7_pack7", {}, {}},
  };
  Shopper player(Shopper::none);
  for (const auto& c : cases) {
    for (const bool isCheap : {false, true}) {
      // Set before the purchase, since the grant reads the variant when it is made: qz7_pack1
      // gives 20 diamonds with false and 27 with true.
      player.saved()->isCheapIAP = isCheap;
      const auto before = player.goods();
      game()->itemPurchased(c.product);
      auto expected = isCheap ? c.cheap : c.normal;
      // Pads with zeros to the nine kinds of goods: {20} becomes 20 and eight zeros. The empty
      // lists of qz7_pack7 become nine zeros, so that product must give nothing at all.
      expected.resize(before.size());
      EXPECT_EQ(player.gainSince(before), expected) << c.product << isCheap;
    }
  }
  EXPECT_THAT(screen()->dialogs(), IsEmpty()) << "no word about ads that never were";

  const auto goods = player.goods();
  // The counts may neither fall back nor grow after playAgain: what was granted is kept, and
  // nothing is granted a second time.
  player.playAgain();
  player.driver.step(60);
  EXPECT_EQ(player.goods(), goods);
  EXPECT_TRUE(player.saved()->boughtSilverPack && player.saved()->boughtGoldenPack);
}

// Buys two known products and an unknown one in a row, so that the effects of a first purchase, of
// a further one and of an unknown product can be told apart by their counts.
TEST(Grant, OnlyTheFirstPurchaseRemovesTheAdsAndEveryOneIsLogged) {
  Shopper player(Shopper::every);
  TestBackend backend(player.driver);
  player.toMap();
  std::string signals;
  player.saved()->specialPackBoughtEvent.addListener([&] { signals += "special "; });
  player.saved()->AnySpecialOfferBoughtEvent.addListener([&] { signals += "any "; });

  for (const char* product : {"qz7_starter", "qz7_pack2_sale", "unknown"}) game()->itemPurchased(product);
  backend.settle();
  // The starter pack raises both events, the diamonds on sale only the general one, and the
  // unknown product none.
  EXPECT_EQ(signals, "special any any ");
  // The sound is played for the unknown product too, while the analytics count just the two real
  // purchases.
  EXPECT_EQ(player.played("BuyS"), 3);
  // 30 from the starter pack and 55 from the sale. The 50 diamonds a player begins with are not
  // part of this number.
  EXPECT_EQ(player.cloud()->realDiamondCount(), 85);
  EXPECT_TRUE(Main::CONFIG["paid"].toFlag());
  EXPECT_TRUE(backend.player()["isPaid"].toFlag());
  EXPECT_EQ(player.phone->analytics->count("payingUser"), 1);
  EXPECT_EQ(player.phone->analytics->count("itemPurchased"), 2);
  ASSERT_EQ(screen()->dialogs().size(), 1u);
  player.hand.await<OkInformationDialog>();
  EXPECT_THAT(textsIn(screen()->lastDialog()->content), Contains("All ads are removed."));

  const auto rows = sentRows(player.driver, "IAPs");
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0].text("product"), "qz7_starter");
  // The row names the pack without its "_sale" ending, so sales and normal purchases of the same
  // pack are logged under one product.
  EXPECT_EQ(rows[1].text("product"), "qz7_pack2");
  EXPECT_EQ(rows[1].text("location"), "levelMap");
  // Outside a level the number is null and not 0. Within a level it is the level's number, as the
  // test with the board shows.
  EXPECT_EQ(rows[1]["levelNum"].kind(), Value::Kind::null);
}

TEST(Grant, TheFirstPurchaseRemovesTheAdsForGoodAlsoWithoutAConnection) {
  Shopper player(Shopper::every);
  TestBackend backend(player.driver);
  // Settled while the backend still answers, so that the purchase is the first thing to miss it.
  backend.settle();
  backend.mode = TestBackend::offline;
  game()->itemPurchased("qz7_pack1");
  // The backend is still offline here and knows nothing of the purchase, so the ads can stay away
  // only because the device itself kept the fact.
  player.playAgain();
  EXPECT_FALSE(game()->isBottomAds || player.phone->advertising->banner);
  EXPECT_FALSE(backend.player()["isPaid"].toFlag());
  backend.mode = TestBackend::answers;
  // The next sync has to hand in the missed isPaid without a second purchase.
  player.cloud()->startSync();
  backend.settle();
  EXPECT_TRUE(backend.player()["isPaid"].toFlag());
}

// The real checks stand in the listener, which looks into the saved record at the moment the event
// is raised. By then the mark and the goods must both be there; a grant that saved the mark first
// and the goods after the event would fail.
TEST(Grant, AnItemPackIsNeverSavedAsBoughtWithoutItsGoods) {
  Shopper player(Shopper::none);
  const auto record = player.saved()->sharedObject;
  int seen = 0;
  player.saved()->specialPackBoughtEvent.addListener([&] {
    ++seen;
    EXPECT_TRUE(record->get("boughtSilverPack").toFlag());
    // 3 painter boosts to begin with and 2 from the silver pack in its normal variant.
    EXPECT_EQ(record->get("painterBoostCount").toInt(), 5);
  });
  game()->itemPurchased("qz7_silver_pack");
  // Without this count the test would also pass if the listener were not called, as its
  // expectations would never run.
  EXPECT_EQ(seen, 1);
}

// Both purchases are of the same product and both must count: the diamonds stay at 50 while the
// game is inactive and then rise by 2 × 20 to 90. Merging equal products in the queue would lose
// one.
TEST(Grant, PurchasesWaitWhileThePlayerIsAway) {
  Shopper player(Shopper::none);
  player.driver.deactivate();
  game()->itemPurchased("qz7_pack1");
  game()->itemPurchased("qz7_pack1");
  EXPECT_EQ(player.cloud()->diamonds(), 50);
  player.driver.activate();
  EXPECT_EQ(player.cloud()->diamonds(), 90);
}

TEST(Grant, InALevelTheToolsShowTheirNewCountAndTheLogSaysWhere) {
  PlayedBoard board;
  EXPECT_EQ(game()->defineIAPLocation(), "");
  board.openLevel(20);
  // A PlayedBoard does not choose the variant as Shopper does, so it is set here; the 73 below
  // needs the normal one.
  game()->data->isCheapIAP = false;
  game()->data->painterBoostCount = 71;
  game()->itemPurchased("qz7_silver_pack");
  // 71 and the pack's 2 make 73. The text is searched in the whole game, so it is the visible tool
  // that must have been refreshed and not just the stock.
  EXPECT_THAT(textsIn(game()->appRoot), Contains("73"));
  board.level()->isPreDefeated = true;
  game()->itemPurchased("qz7_pack1");
  // isPreDefeated is still set, so this purchase also settles the precedence: a running promo is
  // logged before the lost level.
  game()->isIAPPromoActive = true;
  game()->itemPurchased("qz7_pack1");
  board.driver.step(30);

  std::vector<std::string> places;
  for (const Value& row : sentRows(board.driver, "IAPs")) {
    places.push_back(row.text("location").value());
    EXPECT_EQ(row["levelNum"].toInt(), 20);
  }
  EXPECT_THAT(places, ElementsAre("inLevel", "preDefeat", "IAPPromo"));
}

// Cards stand 720 design units apart and the columns of diamonds 486, starting where the cards
// end. Two cards put the first column at 1440 and the next at 1926; with the silver pack bought
// one card is left and they move to 720 and 1206. At level 19 there are no cards and the columns
// start at 0.
TEST(DiamondShop, ItemPacksStandBeforeTheDiamondsUntilTheyAreBought) {
  const struct {
    int level;
    bool hasSilver;
    std::vector<double> cards, columns;
  } cases[] = {{19, false, {}, {0, 486, 972}},
               {20, false, {0, 720}, {1440, 1926, 2412}},
               {20, true, {0}, {720, 1206, 1692}}};
  Shopper player(Shopper::none);
  for (const auto& c : cases) {
    player.saved()->setMaxDoneLevel(c.level);
    player.saved()->boughtSilverPack = c.hasSilver;
    const auto shop = player.open<DiamondsDialog>();
    std::vector<double> cards, columns;
    for (const auto& card : shop->cards()) cards.push_back(design(card->content->x()));
    for (const char* product : {"qz7_pack1", "qz7_pack4", "qz7_pack5"})
      columns.push_back(design(cell(shop, product)->x()));
    EXPECT_EQ(cards, c.cards);
    EXPECT_EQ(columns, c.columns);

    // Swiping brings the last pack into view, and buys nothing.
    for (int i = 0; i < 3; ++i) {
      player.driver.swipe({600, 500}, {40, 500});
      player.driver.step(90);
    }
    EXPECT_LE(cell(shop, "qz7_pack6")->getBounds(shop->content.get()).right(), Main::stageWidth);
    // The comparison works both ways: without cards the list must still stand at -64 after the
    // swipes, and with cards it must have left that position.
    EXPECT_EQ(design(all<PackScrollContainer>(*shop->content)[0]->horizontalScrollPosition()) == -64,
              cards.empty());
    EXPECT_EQ(player.cloud()->diamonds(), 50);
    // Takes the shop away, so that the next case opens a new one with its own level and purchases.
    player.clear();
  }
}

// Taps a second, larger pack while the diamonds of the first are still flying. The result must be
// 50 + 20 = 70; a second sale would add another 1000.
TEST(DiamondShop, TwoQuickTapsTakeOnePackWhoseDiamondsFlyToTheMapsCounter) {
  Shopper player(Shopper::none);
  player.toMap();
  const auto counter = game()->currencyCount;
  DiamondsDialog::open();
  const auto shop = player.hand.await<DiamondsDialog>();
  player.driver.tap(*cell(shop, "qz7_pack1"));
  EXPECT_TRUE(game()->pointStartCoins) << "they are in the air";
  for (int i = 0; i < 2; ++i) {
    Pictures::strip(player.driver, "flight-" + std::to_string(i), i == 0 ? 1 : 6, 5);
    player.driver.tap(*cell(shop, "qz7_pack6"));
  }
  player.hand.awaitNone();
  EXPECT_FALSE(game()->pointStartCoins);
  // The map already had a counter, so the shop has to use that same object and leave it in place
  // when it closes.
  EXPECT_EQ(game()->currencyCount, counter);
  EXPECT_THAT(textsIn(counter->content), Contains("70"));
  player.playAgain();
  EXPECT_EQ(player.cloud()->diamonds(), 70);
}

TEST(DiamondShop, ACardSellsOnceAndClosesTheShopWithItsOwnCounter) {
  Shopper player(Shopper::none, 20);
  const auto shop = player.open<DiamondsDialog>(true);
  // Only the first press may sell: 50 and the silver pack's 40 make 90. The repeated press and the
  // one on another price fall into the time before the shop closes and must give nothing.
  player.hand.press("$3.99");
  player.hand.press("$3.99");
  player.hand.press("$14.99");
  player.driver.step(28);
  EXPECT_THAT(textsIn(game()->currencyCount->content), Contains("90"));
  player.hand.awaitNone();
  EXPECT_EQ(player.cloud()->diamonds(), 90);
  // There was no counter on the empty screen before the shop came, so none may be left behind.
  EXPECT_FALSE(game()->currencyCount);
}

TEST(DiamondShop, ALockedAccountGetsNothingButAMailToTheSupport) {
  Shopper player(Shopper::every, 20);
  // The deal must be configured before the second round below, which dereferences
  // getIAPDealData().
  player.offer(90, 0);
  player.saved()->setIsCheater(true);
  player.saved()->levelNum = 12;
  // Plays one refusal from the press on a price to the closed notice. The seller must then be the
  // top dialog again with its buttons enabled, and the diamonds unchanged.
  const auto refused = [&](const Ref<Dialog>& seller, const char* price) {
    player.hand.press(price);
    player.hand.await<CheaterDialog>();
    player.hand.press("mail_icon");
    player.phone->alerts->choose(1);
    // Guards the back() below against an empty list. A failed ASSERT leaves only this lambda, so
    // the other sellers are still tried.
    ASSERT_THAT(player.phone->mail->composed, Not(IsEmpty()));
    EXPECT_THAT(player.phone->mail->composed.back().text,
                AllOf(HasSubstr("Level: 12"), HasSubstr("Player ID: " + *player.cloud()->playerId())));
    player.hand.press("close_icon_e1");
    player.driver.step(60);
    EXPECT_EQ(screen()->lastDialog(), seller);
    EXPECT_TRUE(seller->isAllEnabled());
    EXPECT_EQ(player.cloud()->diamonds(), 50);
    player.clear();
  };
  refused(player.open<DiamondsDialog>(), "$3.99");
  refused(player.open<AwesomeDealDialog>(*KVMobileUtils::getIAPDealData()), "$4.99");
  // Below level 20 the shop has no cards, so the columns of diamonds begin at the left edge and
  // the $1.99 cell is there to be pressed.
  player.saved()->setMaxDoneLevel(12);
  refused(player.open<DiamondsDialog>(), "$1.99");
}

// The player has done 12 levels, too few for the cards of the shop, so both cards can come only
// from the remote flag.
TEST(DiamondShop, TestersReachEveryPackAtAnyLevel) {
  Shopper player(Shopper::every);
  KVMobileUtils::setRemoteConfig(parseJson(R"({"iappushtest": true})"));
  EXPECT_EQ(player.open<DiamondsDialog>()->cards().size(), 2u);
  Pictures::take(player.driver, "test-offers");
  player.hand.press("ultimate");
  EXPECT_THAT(textsIn(player.hand.await<AwesomeDealDialog>()->content),
              IsSupersetOf({"+10", "+5", "$4.99", "$50"}));
}

TEST(NoAds, ItsButtonLeadsToAShopThatGivesBackTheCounterItFound) {
  Shopper player(Shopper::every);
  // Stands for a counter that was open before any dialog. The shop puts its own in its place and
  // has to give back this very object.
  const auto before = CurrencyAddMenu::open(true, "Test");
  player.open<NoAdsDialog>();
  player.hand.press("Open shop");
  EXPECT_FALSE(screen()->isHaveDialog<NoAdsDialog>());
  const auto shop = player.hand.await<DiamondsDialog>();
  EXPECT_NE(game()->currencyCount, before);
  EXPECT_THAT(textsIn(shop->content), Contains("Any purchase removes all ads!"));
  player.hand.press("$1.99");
  // The shop is still open after the purchase, so its promise about ads must vanish from the open
  // dialog.
  EXPECT_THAT(textsIn(shop->content), Not(Contains(HasSubstr("ads"))));
  player.driver.step(90);
  EXPECT_EQ(game()->currencyCount, before);
  // The counter that was set aside during the sale has to show the new amount too: 50 + 20.
  EXPECT_THAT(textsIn(before->content), Contains("70"));
}

}  // namespace
