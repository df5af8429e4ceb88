/*
 * Checks the markers of friends on the map, the sign shown during a sync, and the counters fed by
 * the cloud. Scripted friends and a test backend are installed before the game begins, so that
 * logging in and syncing run without a network. Tests then change a friend's progress or the
 * backend's mode, send the app to the back and to the front again, and read from the icons which
 * levels carry markers.
 */
#include "MapTest.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/BeatenDialog.h"
#include "platform/display/TextField.h"
#include "support/ScriptedSocial.h"
#include "support/TestBackend.h"
#include "ui/dialogs/NoInternetDialog.h"

namespace {

class FriendsOnMapTest : public MapTest {
 protected:
  // The player is to play level 13.
  void SetUp() override {
    begin(12);
    // A friend stands on the level after the last finished one. Ann and bob share level 10, eve
    // stands on 12 and cay on 13; dee has finished all 280 and gets no marker.
    for (const auto& [id, finished] :
         {std::pair{"ann", 9}, {"bob", 9}, {"cay", 12}, {"dee", 280}, {"eve", 11}})
      social->addFriend(id, id, finished);
    social->connect(driver);
    cloud()->clearFriendBeaten();
  }
  static Ref<VornCloud> cloud() { return VornCloud::instance(); }
  static bool isSyncing() { return shows(*map()->content, "loadUserIcon"); }
  void comeToFront() {
    driver.deactivate();
    driver.activate();
  }
  // As a refresh ends that finds the friend further on.
  void advance(const std::string& id, int finished) {
    // The refresh started by coming to the front gets no answer, so the number set below is not
    // overwritten before the event announces it.
    backend.mode = TestBackend::silent;
    comeToFront();
    cloud()->getFriendDataByFriendFBID(id)->maxDoneLevel = finished;
    cloud()->Event_FB_FriendsPicturesLoaded.dispatch();
  }

  const Ref<ScriptedSocial> social = ScriptedSocial::install(*this);
  TestBackend backend{driver};
};

TEST_F(FriendsOnMapTest, StandOneToALevelAndMakeWayForThePlayer) {
  enter(false, 12);
  EXPECT_THAT(friends(), ElementsAre(10, 12, 13));
  driver.step(85);
  // The player first appears on 12, where eve gives way. Moving on to 13 the marker displaces cay,
  // and eve comes back.
  EXPECT_THAT(player(), ElementsAre(12));
  EXPECT_THAT(friends(), ElementsAre(10, 13));
  driver.step(4 * SECOND);
  EXPECT_THAT(player(), ElementsAre(13));
  EXPECT_THAT(friends(), ElementsAre(10, 12));

  advance("ann", 14);
  driver.step(3 * SECOND);
  // Ann goes from 10 to 15, and bob, who shared level 10 with her, does not take her place there.
  EXPECT_THAT(friends(), ElementsAre(12, 15));
}

TEST_F(FriendsOnMapTest, ADiscBehindAMarkerStillTakesTaps) {
  // Puts the player on 17, so that 14 and 15 are finished levels free for ann's marker and the
  // tap.
  data()->setMaxDoneLevel(16);
  enter();
  driver.step(4 * SECOND);
  advance("ann", 13);  // her marker covers most of level 15
  driver.step(3 * SECOND);
  closeDialogs();
  ASSERT_THAT(friends(), testing::Contains(14));
  tapIcon(driver, 15);
  EXPECT_TRUE(screen()->isHaveDialog<PreLevelBaseDialog>());
  EXPECT_EQ(data()->levelNum, 15);
}

TEST_F(FriendsOnMapTest, ALogoutTakesEvenOneWhoIsOnTheWay) {
  enter();
  driver.step(4 * SECOND);
  advance("ann", 14);
  // Three frames in, ann is still between level 10 and level 15, so her marker belongs to neither
  // icon when the logout comes.
  driver.step(3);
  cloud()->Event_FB_LogOut.dispatch();
  driver.step(3 * SECOND);
  EXPECT_THAT(friends(), IsEmpty());
  EXPECT_THAT(player(), ElementsAre(13));
}

TEST_F(FriendsOnMapTest, TheSyncSignStaysUntilAllIsAnsweredAndOneSyncRuns) {
  enter();
  EXPECT_TRUE(isSyncing());
  driver.step(4 * SECOND);
  EXPECT_FALSE(isSyncing());

  backend.mode = TestBackend::silent;
  comeToFront();
  driver.step(10);
  // The first sync is still unanswered here. Coming to the front again must not send a second set
  // of requests, so the number has to stay the same.
  const std::size_t asked = driver.http().requests.size();
  comeToFront();
  driver.step(10);
  EXPECT_EQ(driver.http().requests.size(), asked);
  EXPECT_TRUE(isSyncing());
  backend.mode = TestBackend::answers;
  backend.settle();
  EXPECT_FALSE(isSyncing());
}

TEST_F(MapTest, TheCountersFollowTheCloud) {
  TestBackend backend(driver);
  begin(4);
  enter();
  finishOpening();
  const auto says = [](const Container& place, const std::string& text) {
    return std::ranges::any_of(all<TextField>(place),
                               [&](const auto& field) { return field->text() == text; });
  };
  // begin gave levels 1 to 4 the stars 1, 2, 3 and 0. Three for level 4 make 9, out of 3 * 280 =
  // 840.
  data()->starCount(3, 4);
  // Changes the player on the backend's side; the game learns of it when it comes to the front and
  // syncs.
  TestBackend::changePlayer(Value::object({{"diamonds", 77}}));
  driver.deactivate();
  driver.activate();
  backend.settle();
  EXPECT_TRUE(says(*map()->content, "9/840"));
  EXPECT_TRUE(says(*game()->currencyCount->content, "77"));

  backend.mode = TestBackend::offline;
  VornCloud::instance()->getDiamondCount();
  driver.step(5);
  EXPECT_TRUE(screen()->isHaveDialog<NoInternetDialog>());
}

}  // namespace
