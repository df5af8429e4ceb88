// Diamonds are never taken without the goods, nor the goods given twice: in all three dialogs that sell.
#include "FlowTest.h"
#include "app/Game.h"
#include "cloud/CloudState.h"
#include "flow/BoostersShopDialog.h"
#include "flow/BuyPreLevelBoosterDialog.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/packs/GoodsPack.h"
#include "support/ToolHand.h"
#include "ui/currency/CurrencyAddMenu.h"
#include "ui/dialogs/NoInternetDialog.h"

namespace {

// One row of the table below, describing a dialog that sells: what it is expected to log, its
// price and its timing.
struct Seller {
  enum Kind { moves, startBoosters, tools } kind;
  const char *product, *location;
  // goods is the amount expected after one purchase, counted from an empty stock or from no moves
  // left.
  int price, goods;
  // How long a request may stay unanswered before the loading overlay gives way to the one for no
  // connection.
  int wait;  // seconds
};

// Runs every test once per selling dialog. openOffer() brings the dialog up to its BUY button, the
// test then decides how the backend behaves, and one of the two expect methods compares goods,
// diamonds and the purchase log.
class SpendingTest : public FlowTest, public testing::WithParamInterface<Seller> {
 protected:
  // Up to the button that buys.
  void openOffer(int free, int bought = 0) {
    // The stocks start at zero so that goods() counts just what the test buys.
    saved()->arrowBombCount = saved()->colorBoostCount = 0;
    saved()->write();
    backend.setDiamonds(free, bought);
    if (seller.kind == Seller::moves) {
      runOutOfMoves();
      dialog = board.screen()->lastDialog();
      return;
    }
    board.open(randomBoard(20, 20));
    if (seller.kind == Seller::tools) {
      ToolHand(board).tap(ToolHand::pistol);
      dialog = hand.await<BoostersShopDialog>();
      return;
    }
    openPreLevel(20);
    // Remembers the dialog with the slots and not the purchase dialog opened on top of it. After a
    // failed purchase the tests expect to be back here.
    dialog = board.screen()->lastDialog();
    tapSlot(arrow);
    hand.await<BuyPreLevelBoosterDialog>();
  }
  int goods() const {
    // Without a level there are no moves to count, so a test that has left the level reads 0.
    if (seller.kind == Seller::moves) return level() ? level()->movesLeft() : 0;
    return seller.kind == Seller::tools ? saved()->colorBoostCount : saved()->arrowBombCount;
  }
  void waitFor(int seconds) { driver.step(60 * seconds); }
  // Waits five seconds before it looks, because bought moves need more than three to land. Then
  // the game's own count and the sum of both purses at the backend must agree.
  void expectBought(int left) {
    waitFor(5);
    EXPECT_EQ(goods(), seller.goods);
    EXPECT_EQ(diamonds(), left);
    EXPECT_EQ(backend.player()["diamonds"].toInt() + backend.player()["realDiamond"].toInt(), left);
    // Stops the check here unless there is exactly one row, since the next lines read the first.
    ASSERT_THAT(rows("BoostersPurchased"), SizeIs(1));
    EXPECT_EQ(rows("BoostersPurchased")[0].text("product"), seller.product);
    EXPECT_EQ(rows("BoostersPurchased")[0].text("location"), seller.location);
  }
  void expectNothingBought(int left) {
    EXPECT_EQ(goods(), 0);
    EXPECT_EQ(diamonds(), left);
    EXPECT_THAT(rows("BoostersPurchased"), IsEmpty());
  }
  // A restart is recognised by saved() giving back a different object than at the beginning.
  bool restartsWithin(int seconds) {
    const auto run = saved();
    return driver.until([&] { return saved() != run; }, 60 * seconds);
  }

  const Seller seller = GetParam();
  Ref<Dialog> dialog;
};

TEST_P(SpendingTest, ADoubleTapBuysOnceAndFreeDiamondsGoFirst) {
  // There is enough for two purchases, so the second tap cannot fail for lack of money. At a price
  // of 9 the player has 4 free and 18 bought diamonds; one purchase leaves 13, with the free purse
  // empty.
  openOffer(4, 2 * seller.price);
  // Looked up once, so that both taps go to the same button even if the first has already changed
  // the dialog.
  const auto button = hand.button(BUY);
  driver.tap(*button);
  driver.tap(*button);
  driver.step(60);
  EXPECT_THAT(overlays(), Contains(std::to_string(seller.price + 4))) << "the counter";
  expectBought(seller.price + 4);
  EXPECT_EQ(VornCloud::instance()->state().purses.free, 0);
}

TEST_P(SpendingTest, ALateAnswerStillBuysAndCallsTheRestartOff) {
  openOffer(seller.price);
  backend.mode = TestBackend::silent;
  hand.press(BUY);
  // Looks ten frames before and ten frames after the limit. With a wait of 7 seconds these are
  // frames 410 and 430.
  driver.step(60 * seller.wait - 10);
  EXPECT_THAT(overlays(), Contains("adsLoading"));
  driver.step(20);
  EXPECT_THAT(overlays(), Contains("NoInternAnim"));
  expectNothingBought(seller.price);
  backend.mode = TestBackend::answers;
  expectBought(0);
  EXPECT_THAT(overlays(), Not(Contains("NoInternAnim")));
  // The restart that follows a long silence would come within this time, so this shows that the
  // late answer cancelled it.
  EXPECT_FALSE(restartsWithin(20));
}

TEST_P(SpendingTest, ALateFailureSpendsNothingAndLeavesTheDialogUsable) {
  openOffer(50);
  backend.mode = TestBackend::silent;
  hand.press(BUY);
  waitFor(seller.wait + 1);
  // The request fails after the waiting time has run out, so the popup replaces the overlay and
  // the pending restart must be dropped.
  backend.mode = TestBackend::offline;
  hand.await<NoInternetDialog>();
  hand.press("OkGBtnStatic");
  EXPECT_FALSE(restartsWithin(20));
  expectNothingBought(50);
  EXPECT_EQ(board.screen()->lastDialog(), dialog);
  EXPECT_TRUE(dialog->isAllEnabled());
}

TEST_P(SpendingTest, WithoutAnyAnswerTheGameStartsAgainWithAllDiamonds) {
  openOffer(50);
  backend.mode = TestBackend::silent;
  hand.press(BUY);
  // The silence lasts through the waiting time and about twenty seconds more; one further second
  // leaves room for the restart itself.
  ASSERT_TRUE(restartsWithin(seller.wait + 21));
  backend.mode = TestBackend::answers;
  board.arrive();
  backend.settle();
  expectNothingBought(50);
}

TEST_P(SpendingTest, AnAnswerForAScreenThatIsGoneSpendsNothing) {
  openOffer(50);
  backend.mode = TestBackend::silent;
  hand.press(BUY);
  board.leave();
  backend.mode = TestBackend::answers;
  // The longest case would restart within 10 + 21 seconds, so 32 cover all three sellers.
  EXPECT_FALSE(restartsWithin(32));
  expectNothingBought(50);
  EXPECT_THAT(overlays(), IsEmpty());
}

TEST_P(SpendingTest, TooFewDiamondsLeadToTheShopWithoutARequest) {
  openOffer(seller.price - 1);
  // The number of requests is compared to show that the game decides from its own count. The shop
  // is also looked up without waiting, so it must open at once.
  const auto sent = driver.http().requests.size();
  hand.press(BUY);
  EXPECT_TRUE(hand.open<DiamondsDialog>());
  EXPECT_EQ(driver.http().requests.size(), sent);
  EXPECT_TRUE(dialog->isAllEnabled());
  expectNothingBought(seller.price - 1);
}

TEST_P(SpendingTest, DiamondsThatWereSpentElsewhereBuyNothing) {
  openOffer(50);
  // The backend now holds 2 diamonds while the offer was opened with 50. The purchase has to be
  // refused there, and the counter must take over the real amount.
  backend.changePlayer(Value::object({{"diamonds", 2}}));
  hand.press(BUY);
  hand.await<DiamondsDialog>();
  EXPECT_THAT(overlays(), Contains("2")) << "the counter";
  EXPECT_TRUE(dialog->isAllEnabled());
  // The level must still be waiting on its offer, so that the player can buy diamonds and go on.
  EXPECT_EQ(level()->isPreDefeated, seller.kind == Seller::moves);
  expectNothingBought(2);
}

TEST_P(SpendingTest, ALockedAccountBuysNothing) {
  openOffer(50);
  saved()->setIsCheater(true);
  hand.press(BUY);
  hand.await<CheaterDialog>();
  // Over the offer for moves the counter is hidden while the notice is up, and it must be visible
  // again once the notice is closed.
  EXPECT_EQ(game()->currencyCount->content->visible(), seller.kind != Seller::moves);
  hand.press(CLOSE);
  waitFor(1);
  EXPECT_TRUE(dialog->isAllEnabled() && game()->currencyCount->content->visible());
  expectNothingBought(50);
}

// The location also serves as the name of each case, so it has to be unique and made of characters
// that GoogleTest accepts in names.
INSTANTIATE_TEST_SUITE_P(Every, SpendingTest,
                         testing::Values(Seller{Seller::moves, "continue", "preDefeatDialog", 9, 5, 7},
                                         Seller{Seller::startBoosters, "prelvl_booster_qz7_itm_HorVerBomb",
                                                "PreLvlBoostDial", 9, 3, 10},
                                         Seller{Seller::tools, "qz7_colorBoost3", "boosterShop", 39, 3, 10}),
                         [](const auto& info) { return info.param.location; });

class ShoppingTest : public FlowTest {};

TEST_F(ShoppingTest, ThePackThatWasTappedIsBoughtWhateverTabFollows) {
  saved()->colorBoostCount = 0;
  board.open(randomBoard(20, 20));
  ToolHand(board).tap(ToolHand::pistol);
  hand.await<BoostersShopDialog>();
  backend.mode = TestBackend::silent;
  hand.press("Shop_BtnBgY");
  // Lets the next press pass through this layer and reach the tab while the request is still open.
  game()->layers->superDialog->setTouchable(false);
  hand.press("buyBooster3Btn");
  EXPECT_THAT(hand.art(), Contains("ShopBoosterIcon3_3"));
  // The answer arrives when another tab is showing. The goods must follow the tap and not the
  // visible tab.
  backend.mode = TestBackend::answers;
  backend.settle();
  EXPECT_EQ(saved()->colorBoostCount, 3);
  EXPECT_EQ(saved()->painterBoostCount, 3);
  EXPECT_THAT(artIn(ToolHand::button(ToolHand::pistol)->content), Contains("3"));
}

TEST_F(ShoppingTest, TheSlotsShowAtOnceWhatAPackHasBrought) {
  saved()->popBombCount = saved()->arrowBombCount = 0;
  backend.setDiamonds(0);
  openPreLevel(20);
  const auto dialog = hand.open<PreLevelBoostersDialog>();
  tapSlot(popBomb);
  hand.await<BuyPreLevelBoosterDialog>();
  hand.press(BUY);
  hand.await<DiamondsDialog>();
  // Two slots with empty stock carry the mark for adding. The pack is then granted directly, and
  // the open dialog must show 3 in both places without being opened again.
  ASSERT_THAT(artIn(dialog->content), Contains("add_boosters").Times(2));
  game()->itemPurchased(PacksConfig::SILVER_PACK_NAME);
  EXPECT_THAT(artIn(dialog->content), testing::AllOf(Contains("3").Times(2), Not(Contains("add_boosters"))));
}

TEST_F(ShoppingTest, TheToolsShowAtOnceWhatTheBackendGrants) {
  saved()->colorBoostCount = 0;
  board.open(randomBoard(20, 20));
  // The event is sent as the backend's grant would send it, and the tool button must show the new
  // number with no frame in between.
  VornCloud::instance()->Event_AddSomeBatch.dispatch(FreeBoosters{.colorBoostCount = 7});
  EXPECT_THAT(artIn(ToolHand::button(ToolHand::pistol)->content), Contains("7"));
}

TEST_F(ShoppingTest, OnTheMapItsOwnCounterAndItsOnePopupServe) {
  saved()->setMaxDoneLevel(4);
  saved()->levelNum = 5;
  saved()->popBombCount = 0;
  board.changeTo(make<LevelPackCloud>(true));
  // The first try fails and the second succeeds. Both start from the same dialog, so the failure
  // must have left it usable.
  for (const auto mode : {TestBackend::offline, TestBackend::answers}) {
    hand.await<PreLevelBoostersDialog>();
    tapSlot(popBomb);
    hand.await<BuyPreLevelBoosterDialog>();
    Pictures::take(driver, "start-offer-on-map");
    backend.mode = mode;
    hand.press(BUY);
    if (mode == TestBackend::answers) break;
    hand.await<NoInternetDialog>();
    // The dialog with the slots and one popup: the purchase dialog must be gone, and no second
    // notice may be stacked.
    EXPECT_THAT(board.screen()->dialogs(), SizeIs(2));
    hand.press("OkGBtnStatic");
  }
  hand.await<PreLevelBoostersDialog>();
  // The counter has gone from 50 to 38, so the price was taken once and the failed try cost
  // nothing.
  EXPECT_THAT(overlays(), Contains("38"));
  EXPECT_THAT(hand.art(), testing::AllOf(Contains("3"), Not(Contains("ActivBoombIcon"))));
}

}  // namespace
