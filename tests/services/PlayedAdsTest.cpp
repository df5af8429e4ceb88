// A phone with every service, played by touch.
#include "ServicesTest.h"
#include "cloud/VornCloud.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PreDefeatDialog.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "shop/settings/PushNotificationsDialog.h"
#include "support/AllServices.h"
#include "support/DialogHand.h"
#include "support/PlayedBoard.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

// The members build on one another in the order of their declaration: phone needs the board, and
// hand needs the driver that belongs to it.
class PlayedAdsTest : public testing::Test {
 protected:
  void SetUp() override {
    board.comeBack();
    board.playAgain();
    // Marks the daily bonus as just given, so that it does not come up between the dialogs the
    // tests wait for.
    VornCloud::instance()->lastSmartDailyBonusDate = now();
  }
  void TearDown() override { EXPECT_THAT(driver.errors(), IsEmpty()); }

  void open(ElementTask goal, int moves) {
    board.open({.tiles = Rows(7, "0 0 0 0 0 0 0"), .goals = {goal}, .moves = moves, .level = 5});
  }
  // Plays hints until the level pauses. With one move left another is added, so the moves cannot
  // run out before the goal is met; the limit of 100 keeps a stuck board from looping forever.
  void win() {
    open({TilesInfo::TILE_ONE, 1}, 2);
    for (int move = 0; move < 100 && !board.level()->isPaused; ++move) {
      if (board.level()->movesLeft() == 1) board.level()->addMoves(1);
      board.playHint();
    }
    hand.await<CompleteDialog>();
  }
  void lose() {
    // 999 tiles cannot be collected in one move, so the level is lost whatever the hint does.
    open({TilesInfo::TILE_SIX, 999}, 1);
    board.playHint();
    hand.await<PreDefeatDialog>();
    hand.press(ButtonUtil::ICON_TONE_CLOSE);
    hand.await<DefeatDialog>();
  }

  PlayedBoard board;
  Driver& driver = board.driver;
  AllServices phone{board};
  DialogHand hand{driver};
};

// The first loss falls within the interval after the installation, and the loss right after the
// win within the one the win's ad has started. Once two more minutes have passed, the next loss
// shows its own placement.
TEST_F(PlayedAdsTest, WinsAndLossesShareOneInterval) {
  phone.mediation->hasInterstitial = true;
  lose();
  EXPECT_THAT(phone.mediation->shown, IsEmpty()) << "just installed";
  driver.advanceNow(2 * KV::MINUTE);
  win();
  lose();
  EXPECT_THAT(phone.mediation->shown, ElementsAre("interlevel"));
  driver.advanceNow(2 * KV::MINUTE);
  lose();
  EXPECT_THAT(phone.mediation->shown, ElementsAre("interlevel", "gameover"));
  EXPECT_EQ(board.game()->data->adsCount, 2);
  EXPECT_EQ(phone.analytics->count("levelCompleted"), 1);
  EXPECT_EQ(phone.advertising->banner, Advertising::Edge::bottom);

  // A purchase ends both kinds of ads, so the win below adds nothing to the two shown and the
  // banner goes.
  board.game()->itemPurchased("qz7_pack1");
  driver.advanceNow(2 * KV::MINUTE);
  win();
  EXPECT_THAT(phone.mediation->shown, SizeIs(2));
  EXPECT_FALSE(phone.advertising->banner);
}

TEST_F(PlayedAdsTest, PlayBringsItsAdAndTheMapAsksForReminders) {
  KV::setRemoteConfig(parseJson(R"({"fsAds": {"activate": {"interval": 0, "networks": [["am"]]}}})"));
  board.changeTo(make<MainMenu>());
  driver.step(60);
  driver.tap(*all<TouchButton>(*board.screen()->content).at(0));
  hand.await<PushNotificationsDialog>();
  EXPECT_EQ(phone.advertising->shown, 1);
  // Reaching the dialog schedules nothing. The eleven reminders wait for the player's consent.
  EXPECT_THAT(phone.notifications->scheduled, IsEmpty());
  hand.press("Yes, please");
  EXPECT_THAT(phone.notifications->scheduled, SizeIs(11));
}

}  // namespace
