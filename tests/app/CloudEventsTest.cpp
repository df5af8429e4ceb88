/*
 * Dispatches the events of the cloud by hand and checks what the game makes of them: stock, log
 * rows, dialogs, results and ads. The fixture starts a game and plays, then forgets the requests
 * made so far, so that only later ones count. `gifts` reads the log and `bonuses` the dialogs of
 * the current screen. Some tests reopen the storage or restart the game to see what was really
 * kept. The last test has no fixture, as it needs several starts with and without a backend.
 */
#include "app/AppLayers.h"
#include "app/Game.h"
#include "app/screens/ScreenNames.h"
#include "cloud/VornCloud.h"
#include "flow/BoosterItemData.h"
#include "platform/data/Storage.h"
#include "shop/rewards/BatchDialog.h"
#include "shop/rewards/InviteRewardDialog.h"
#include "support/PlainScreen.h"
#include "support/ScriptedPhone.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CloudEventsTest : public testing::Test, protected PlayedGame {
 protected:
  void SetUp() override {
    comeBack();
    play();
    driver.http().requests.clear();
  }
  // What was logged of gifts since the last look: product, count, type.
  std::vector<std::string> gifts() {
    std::vector<std::string> rows;
    for (const Value& row : sentRows(driver, "FreeBonus"))
      rows.push_back(row["product"].toText().value() + " " + row["count"].toText().value() + " " +
                     row["type"].toText().value());
    // Clearing makes the next look start afresh, so a test can tell when a gift was logged.
    driver.http().requests.clear();
    return rows;
  }
  static std::vector<std::string> bonuses() {
    std::vector<std::string> items;
    for (const auto& dialog : screen()->dialogs())
      if (const auto bonus = std::dynamic_pointer_cast<BatchDialog>(dialog)) items.push_back(bonus->item);
    return items;
  }
  static Ref<VornCloud> cloud() { return VornCloud::instance(); }
  static Ref<AppData> data() { return game()->data; }
};

TEST_F(CloudEventsTest, GrantedBoostersAreStockedLoggedAndShown) {
  const int designer = data()->designerBoostCount, painter = data()->painterBoostCount;
  // The counts stand for designer, color and painter in this order. Kinds with a count of 0 get
  // neither a row nor a dialog.
  cloud()->Event_AddSomeBatch.dispatch(FreeBoosters{2, 0, 1, 0});
  EXPECT_EQ(data()->designerBoostCount, designer + 2);
  EXPECT_EQ(data()->painterBoostCount, painter + 1);
  EXPECT_THAT(gifts(), ElementsAre("qz7_itm_DesignerBoost 2 FreeBonusToUser",
                                   "qz7_itm_PainterBoost 1 FreeBonusToUser"));
  EXPECT_THAT(bonuses(), ElementsAre(BoosterItemData::ItemDesignerBoost, BoosterItemData::ItemPainterBoost));
  const auto layer = Controller::appLayers()->superDialog;
  // The first dialog of the list lies on top of the second.
  EXPECT_GT(layer->indexOf(screen()->dialogs()[0]->content), layer->indexOf(screen()->dialogs()[1]->content));
}

TEST_F(CloudEventsTest, BoostersThatArriveDuringAChangeOutliveTheProgram) {
  const int stock = data()->colorBoostCount;
  // Only begins the change; the gifts that follow meet a game between two screens.
  game()->changeScreen(make<PlainScreen>(ScreenNames::TEST));
  cloud()->Event_AddSomeBatch.dispatch(FreeBoosters{0, 1, 0, 0});
  cloud()->Event_AddSomeBatch.dispatch(FreeBoosters{0, 2, 0, 0});
  EXPECT_THAT(bonuses(), IsEmpty());

  storage().open(storage().folder());  // killed: only what reached the device is left
  Game::instance()->desApp();
  driver.step(2);
  arrive();
  // 1 + 2 from the two events are granted together: one dialog and one row with a count of 3.
  EXPECT_EQ(data()->colorBoostCount, stock + 3);
  EXPECT_THAT(bonuses(), ElementsAre(BoosterItemData::ItemColorBoost));
  EXPECT_THAT(gifts(), ElementsAre("qz7_itm_ColorBoost 3 FreeBonusToUser"));

  // Another change of screen would grant them again if they were still kept as waiting.
  changeTo(make<PlainScreen>(ScreenNames::TEST));
  EXPECT_EQ(data()->colorBoostCount, stock + 3) << "granted once";
}

TEST_F(CloudEventsTest, RewardsWaitForAScreen) {
  const auto next = make<PlainScreen>(ScreenNames::LEVEL_PACK);
  game()->changeScreen(next);
  // The old screen must be gone and the new one not yet there, or the rewards would have a place
  // to be shown.
  ASSERT_TRUE(driver.until([] { return !screen(); }));
  cloud()->Event_FB_ConnReward.dispatch();
  cloud()->Event_FB_InviteRevard.dispatch(InviteReward{Value::list(), 36});
  // The invitation is logged at once and only its dialog waits, while the 18 diamonds of the
  // connection are not logged before a screen has arrived.
  EXPECT_THAT(gifts(), ElementsAre("qz7_itm_diamonds 36 invReward"));
  arrive();
  EXPECT_THAT(gifts(), ElementsAre("qz7_itm_diamonds 18 rewByFB"));
  EXPECT_THAT(bonuses(), ElementsAre(BoosterItemData::ItemDiamonds));
  ASSERT_TRUE(next->isHaveDialog<InviteRewardDialog>());
  EXPECT_EQ(next->getDialog<InviteRewardDialog>()->reward.count, 36);
}

TEST_F(CloudEventsTest, TheBetterResultOfALevelCounts) {
  data()->scores[0] = 100;
  data()->stars[0] = 3;
  data()->scores[1] = 50;
  // Score and stars are compared apart: level 0 takes the 200 but keeps its 3 stars, level 1 keeps
  // its 50 and takes the 2 stars. The entries for 280 and -1 name no level and must neither count
  // nor raise an error.
  cloud()->Event_SET_ScoreData.dispatch(std::vector<LevelScoreData>{
      {0, 200, 1, "row"}, {1, 20, 2, "row"}, {280, 9, 3, "row"}, {-1, 9, 3, "row"}});
  EXPECT_THAT((std::vector{data()->scores[0], data()->stars[0], data()->scores[1], data()->stars[1]}),
              ElementsAre(200, 3, 50, 2));
  // 200 + 50, so nothing of the two stray entries got in.
  EXPECT_EQ(data()->getTotalScore(), 250);
  storage().open(storage().folder());  // killed, and started without a network
  // Fresh data read from the reopened storage; nobody asked for a write, so the event itself must
  // have saved the scores.
  const auto later = make<AppData>();
  later->initialize();
  EXPECT_EQ(later->scores, data()->scores);
  EXPECT_THAT(driver.errors(), IsEmpty());
}

TEST_F(CloudEventsTest, ALockedAccountGetsItsAdsBackAndAPayingOneLosesThem) {
  phone().advertising = make<ScriptedAdvertising>();
  cloud()->Event_DisableAds.dispatch();
  EXPECT_TRUE(cloud()->wasAnyPurchase());
  EXPECT_TRUE(Main::CONFIG["paid"].toFlag());
  EXPECT_FALSE(game()->isBottomAdsShow());
  // The lock takes the purchase back, and with it the reason to hide the ads.
  cloud()->Event_CHEATER.dispatch(true);
  EXPECT_FALSE(cloud()->wasAnyPurchase());
  EXPECT_TRUE(data()->isCheater());
  EXPECT_TRUE(game()->isBottomAdsShow());
  cloud()->Event_DisableAds.dispatch();
  cloud()->Event_CHEATER.dispatch(true);
  EXPECT_FALSE(game()->isBottomAdsShow()) << "only the first lock brings them back";
  cloud()->Event_CHEATER.dispatch(false);
  EXPECT_FALSE(data()->isCheater());
}

TEST(DrawnPrices, StayWhateverBecomesOfTheFirstStarts) {
  PlayedGame player;
  TestBackend backend(player.driver);
  // Restarts the game, lets the backend settle and tells which prices the player then has.
  const auto isCheapAfterAStart = [&] {
    player.playAgain();
    backend.settle();
    return player.game()->data->isCheapIAP;
  };
  backend.mode = TestBackend::offline;
  // The result is ignored, as the draw may go either way. Setting the flag below makes the rest of
  // the test independent of it.
  isCheapAfterAStart();
  player.game()->data->isCheapIAP = true;  // as if drawn so
  player.game()->data->write();
  EXPECT_TRUE(isCheapAfterAStart());
  backend.mode = TestBackend::answers;
  // The first start with an answer must keep the local draw and also send it to the player's row.
  EXPECT_TRUE(isCheapAfterAStart());
  EXPECT_TRUE(backend.player()["isCheapIAP"].toFlag()) << "for another phone";
  // A null in the row means not drawn yet and may not overwrite the true on the phone.
  backend.changePlayer(Value::object({{"isCheapIAP", nullptr}}));  // a row of an earlier build
  EXPECT_TRUE(isCheapAfterAStart());
}

}  // namespace
