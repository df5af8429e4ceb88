// The daily bonus and the gifts: each arrives exactly once.
#include "Shopper.h"
#include "app/CloudEvents.h"
#include "flow/PreDefeatDialog.h"
#include "shop/rewards/BatchDialog.h"
#include "shop/rewards/InviteRewardDialog.h"
#include "shop/rewards/SmartDayliBonusDialog.h"
#include "support/Pictures.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"
#include "support/TimeZone.h"
#include "ui/dialogs/NoInternetDialog.h"

namespace {

const auto game = PlayedGame::game;
const auto screen = PlayedGame::screen;

// Stores the two friends as players of the test backend and returns a reward of 36 diamonds that
// refers to them. Every call adds two new rows, so two calls leave four players behind.
InviteReward twoFriends() {
  InviteReward reward{Value::list(), 36};
  for (const auto& [name, level] : {std::pair{"Maximiliane Rose", 9}, std::pair{"Ann", 0}}) {
    Value row = Value::object({{"name", name}, {"maxDoneLevel", level}});
    // The id exists only after the row is added, so the backend gets a copy without it and the
    // reward's row receives it afterwards.
    row.set("objectId", TestBackend::add("Player", row.clone()));
    reward.players.push(row);
  }
  return reward;
}

// Walks one player through a list of arrivals; day 0 stands for a visit without a bonus. Local
// calendar days count and not 24 hours: 23:50 and 0:10 are two days, 0:10 and 22:00 are one. The
// night to 31 March 2030 brings summer time, which makes that day an hour shorter. After day 7 the
// ladder starts again, and the gap on 7 April sends the player from day 2 back to 1.
TEST(DailyBonus, ArrivalsOnFollowingDaysClimbTheLadder) {
  const TimeZone centralEurope;
  Shopper player(Shopper::none, 14);
  const struct {
    LocalDate arrival;
    int day;
  } visits[] = {{{2030, 3, 29, 23, 50}, 1}, {{2030, 3, 30, 0, 10}, 2}, {{2030, 3, 30, 22}, 0},
                {{2030, 3, 31, 12}, 3},     {{2030, 4, 1, 12}, 4},     {{2030, 4, 2, 12}, 5},
                {{2030, 4, 3, 12}, 6},      {{2030, 4, 4, 12}, 7},     {{2030, 4, 5, 12}, 1},
                {{2030, 4, 6, 12}, 2},      {{2030, 4, 8, 12}, 1}};
  // The seventh day's is drawn.
  const std::map<int, std::tuple<Goods::Kind, int, const char*>> prizes = {
      {1, {Goods::diamonds, 2, "diamond"}},
      {2, {Goods::arrowBomb, 1, "qz7_itm_HorVerBomb"}},
      {3, {Goods::popBomb, 1, "qz7_itm_popcorn"}},
      {4, {Goods::diamonds, 5, "diamond"}},
      {5, {Goods::colorBomb, 1, "qz7_itm_ColorBomb"}},
      {6, {Goods::crossBomb, 1, "qz7_itm_CrossBomb"}}};

  for (const auto& [arrival, day] : visits) {
    SCOPED_TRACE(arrival.day);
    // Moves the clock by the distance to the next arrival, so the visits must stay in ascending
    // order.
    player.driver.advanceNow(fromLocal(arrival) - now());
    const auto before = player.goods();
    player.toMap();
    ASSERT_EQ(screen()->isHaveDialog<SmartDayliBonusDialog>(), day != 0);
    if (day == 0) continue;

    const auto dialog = player.hand.await<SmartDayliBonusDialog>();
    Pictures::strip(player.driver, "daily-reveal-" + std::to_string(day), 12, 9);
    const auto texts = textsIn(dialog->content);
    // The days up to today's are uncovered: on day 3 four question marks are left, on day 7 none.
    EXPECT_EQ(std::ranges::count(texts, "?"), 7 - day);
    // Read before the dialog is confirmed: the counter must already agree with the account.
    EXPECT_THAT(textsIn(game()->currencyCount->content),
                Contains(std::to_string(player.cloud()->diamonds())));
    player.hand.press("Ok_icon_e1");
    player.hand.awaitNone();

    const Value row = sentRows(player.driver, "FreeBonus").back();
    EXPECT_EQ(row.text("type"), "SmDaBo");
    std::vector<int> expected(before.size());
    // The expected gain is built from the logged row, because the prize of day 7 is known from
    // nowhere else. This also ties the log to what the player really got.
    expected[Goods::kindOf(*row.text("product"))] = row["count"].toInt();
    if (day < 7) {
      const auto& [kind, count, product] = prizes.at(day);
      EXPECT_EQ(expected[kind], count);
      EXPECT_EQ(row.text("product"), product);
    } else {
      EXPECT_THAT(texts, Contains("+" + std::to_string(row["count"].toInt())));
      // The drawn prize must still be the same one after playAgain, neither lost nor drawn anew.
      player.playAgain();
    }
    EXPECT_EQ(player.gainSince(before), expected);
  }
}

// Seven kinds weigh two shares and the two outer ones a single share, 7 × 2 + 2 = 16 in all. With
// 16,000 draws a share is 1000, so kinds 0 and 8 should come near 1000 and the others near 2000.
// The fixed seed makes the run repeatable.
TEST(DailyBonus, TheSeventhDayDrawsItsFirstAndLastPrizeHalfAsOften) {
  seedRandom(1);
  std::array<int, 9> drawn{};
  for (int i = 0; i < 16'000; ++i) ++drawn[SmartDailyBonusConfig::draw(7).kind];
  for (int kind = 0; kind < 9; ++kind) EXPECT_NEAR(drawn[kind], kind % 8 == 0 ? 1000 : 2000, 150) << kind;
}

// Crosses every reward with every interruption and each of its moments, on one player. The gain is
// checked right after the interruption and again 200 frames later, so a payment that comes late
// shows as well as one that comes twice.
TEST(Rewards, EachIsPaidExactlyOnceWhateverComesInBetween) {
  Shopper player(Shopper::none);
  // The day is set just before the dialog is made, so each run has to call this anew. That is why
  // the table holds functions and not finished dialogs.
  const auto daily = [](int day) {
    Shopper::saved()->smartDailyBonusIndex = day;
    return make<SmartDayliBonusDialog>();
  };
  const struct {
    const char* name;
    std::function<Ref<Dialog>()> create;
    Goods::Kind kind;
    int count;
  } rewards[] = {
      {"day 4", [&] { return daily(4); }, Goods::diamonds, 5},
      {"day 6", [&] { return daily(6); }, Goods::crossBomb, 1},
      {"connect", [] { return make<BatchDialog>("qz7_itm_diamonds", 18, "", true); }, Goods::diamonds, 18},
      {"friends", [] { return make<InviteRewardDialog>(twoFriends()); }, Goods::diamonds, 36}};
  const struct {
    const char* name;
    std::function<void()> happen;
    // Frames that pass between adding the dialog and the interruption; 0 strikes before it has had
    // a single step.
    std::vector<int> frames;
  } interruptions[] = {
      {"screen change", [&] { player.clear(); }, {0, 30, 52, 120, 148, 200}},
      {"away", [&] { player.driver.deactivate(), player.driver.activate(); }, {0, 30, 120, 200}},
      {"quit", [&] { player.driver.deactivate(), player.playAgain(); }, {30}},
      {"new start", [&] { game()->appRoot->desApp(), player.driver.step(2), player.arrive(); }, {30}}};

  for (const auto& reward : rewards) {
    for (const auto& interruption : interruptions) {
      for (const int frames : interruption.frames) {
        SCOPED_TRACE(std::string(reward.name) + ", " + interruption.name + " at " + std::to_string(frames));
        const auto before = player.goods();
        screen()->addDialog(reward.create());
        player.driver.step(frames);
        interruption.happen();
        std::vector<int> expected(before.size());
        expected[reward.kind] = reward.count;
        EXPECT_EQ(player.gainSince(before), expected);
        player.driver.step(200);
        player.clear();
        EXPECT_EQ(player.gainSince(before), expected);
        // The empty screen has no counter of its own, so one that remains was left behind by a
        // reward.
        EXPECT_FALSE(game()->currencyCount);
      }
    }
  }
}

// Both rewards arrive while there is no screen to show them. Going inactive must still pay them,
// 50 + 18 + 36 = 104, and the dialogs that appear after the return may not pay again.
TEST(Rewards, NoneIsLostWhileItWaitsForAScreen) {
  Shopper player(Shopper::none);
  game()->changeScreen(make<LevelPackCloud>(), false);
  ASSERT_FALSE(screen()) << "its art is being loaded";
  game()->cloudEvents->onRevardByFBConnect();
  player.cloud()->Event_FB_InviteRevard.dispatch(twoFriends());
  player.driver.deactivate();
  EXPECT_EQ(player.cloud()->diamonds(), 50 + 18 + 36);
  player.driver.activate();
  player.hand.await<InviteRewardDialog>();
  EXPECT_TRUE(screen()->isHaveDialog<BatchDialog>());
  player.playAgain();
  EXPECT_EQ(player.cloud()->diamonds(), 50 + 18 + 36);
}

TEST(Rewards, InvitedFriendsAreListedAndReportedOnceAlsoWhenTheDialogIsNeverSeen) {
  Shopper player(Shopper::every);
  TestBackend backend(player.driver);
  // Settles first, so that pending reports have reached the backend before its rows are counted.
  const auto invited = [&] {
    backend.settle();
    return backend.rows("Player", Value::object({{"wasInvited", true}})).size();
  };
  const auto dialog = player.open<InviteRewardDialog>(twoFriends());
  // Friends are shown with the level they are playing, one above the last they finished: 9 becomes
  // Level 10 and 0 becomes Level 1. The long name is cut to fit.
  EXPECT_THAT(textsIn(dialog->content),
              IsSupersetOf({"+36", "Maximiliane ..", "Ann", "Level 10", "Level 1"}));
  EXPECT_THAT(textsIn(game()->currencyCount->content), Contains("86"));
  player.clear();
  EXPECT_EQ(invited(), 2u);

  // Added and cleared without waiting for it, so the report may not depend on the dialog having
  // been shown.
  screen()->addDialog(make<InviteRewardDialog>(twoFriends()));
  player.clear();
  EXPECT_EQ(invited(), 4u);
  // Counts the rewards and not the friends: two dialogs with two friends each give 2.
  EXPECT_EQ(backend.player()["invitesAccepted"].toInt(), 2);
}

TEST(Rewards, DiamondsStayAndAreCountedWhenTheBackendCannotBeReached) {
  Shopper player(Shopper::none);
  TestBackend backend(player.driver);
  backend.settle();
  backend.mode = TestBackend::offline;
  screen()->addDialog(make<BatchDialog>("qz7_itm_diamonds", 18, "", true));
  // The notice about the connection does not take the reward back; the counter keeps 50 + 18 = 68.
  player.hand.await<NoInternetDialog>();
  EXPECT_THAT(textsIn(game()->currencyCount->content), Contains("68"));
}

// Every reward brings its own counter and must restore the one it found. With two rewards open at
// once the order matters: the first close uncovers the other reward's counter, which has no
// button, and the second the one of the offer, which has one.
TEST(Rewards, AnOpenOfferOfMovesGetsItsCounterBack) {
  PlayedBoard board;
  DialogHand hand(board.driver);
  board.openLevel(20);
  board.RunningGame::open(make<PreDefeatDialog>());
  hand.await<PreDefeatDialog>();
  const auto counter = game()->currencyCount;
  const auto close = [&] {
    // Gives the reward time to play out before its close button is pressed.
    board.driver.step(150);
    hand.press("close_icon_e1");
    board.driver.step(60);
  };

  board.RunningGame::open(make<BatchDialog>("qz7_itm_ColorBoost", 2, ""));
  close();
  EXPECT_EQ(game()->currencyCount, counter);

  // Two at once, as a first connect can bring them.
  board.RunningGame::open(make<InviteRewardDialog>(twoFriends()));
  board.RunningGame::open(make<BatchDialog>("qz7_itm_diamonds", 18, "", true));
  close();
  EXPECT_THAT(all<TouchButton>(*game()->currencyCount->content), IsEmpty()) << "the other reward's";
  close();
  ASSERT_TRUE(game()->currencyCount);
  // 50, 36 for the friends and 18 for connecting. The restored counter must show both rewards
  // although it was set aside while they were paid.
  EXPECT_THAT(textsIn(game()->currencyCount->content), Contains("104"));
  EXPECT_THAT(all<TouchButton>(*game()->currencyCount->content), SizeIs(1));
  EXPECT_THAT(board.driver.errors(), IsEmpty());
}

}  // namespace
