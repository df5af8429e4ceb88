/*
 * Checks that a player's diamonds, kept in a free and a bought purse, are neither lost nor doubled
 * by spends, packs, resets, failed writes and restarts. A test acts through the cloud, lets the
 * backend settle, and compares the backend's purses with the expected ones and often with the
 * cached ones. Several tests also compare the requests sent, since a write repeated at the wrong
 * time is how an amount would count twice. The last test mixes all of this at random and keeps its
 * own sum beside it.
 */
#include <random>

#include "CloudTest.h"
#include "cloud/backend/LocalBackend.h"
#include "support/FailingFileSystem.h"

namespace {

// With an address: a start sends the backend inside the program the cache's purses, whatever it has missed.
class PursesTest : public CloudTest {
 protected:
  void SetUp() override {
    backendAddress = "https://backend.test/parse/";
    // The former reply is copied into the lambda before the lambda takes its place. The request
    // comes by value so that it can be pointed at the backend inside the program, although an
    // address is set.
    driver.http().reply = [steered = driver.http().ownReply](HttpRequest request) {
      request.ownServer = &LocalBackend::answer;
      return steered(request);
    };
  }
};

TEST_F(PursesTest, ASpendTakesFreeDiamondsFirstAndIsLogged) {
  join();
  state().maxDoneLevel = 15;
  backend.setDiamonds(4, 20);
  // 25 is more than the 4 free and 20 bought diamonds together, so the spend is refused on the
  // spot and nothing is sent.
  EXPECT_EQ(cloud()->buySomethingByDiamonds(25, "continue:preDefeatDialog", 12), "not enought diamonds");
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_EQ(cloud()->buySomethingByDiamonds(10, "continue:preDefeatDialog", 12), "ok");
  backend.settle();
  // The price of 10 takes all 4 free diamonds and 6 of the 20 bought ones, which leaves 0 and 14.
  EXPECT_EQ(onServer(), (Diamonds{0, 14}));
  EXPECT_EQ(pick(sentRows(driver, "BoostersPurchased").at(0),
                 {"product", "location", "levelNum", "maxDoneLevel", "diamondsLeft", "realDiamondLeft"}),
            R"({"product":"continue","location":"preDefeatDialog","levelNum":12,"maxDoneLevel":15,)"
            R"("diamondsLeft":14,"realDiamondLeft":14})");
  EXPECT_THAT(heard(), ElementsAre("diamonds"));
}

TEST_F(PursesTest, AReadThatASpendOvertakesIsSentAgain) {
  join();
  cloud()->getDiamondCount();
  cloud()->buySomethingByDiamonds(10);
  backend.settle();
  // The first read may have been answered from before the spend, so its result can't be relied on.
  // A second read follows the write and brings 50 - 10 = 40.
  EXPECT_THAT(sent(), ElementsAre("GET Player", "POST BoostersPurchased", "PUT Player", "GET Player"));
  EXPECT_EQ(onServer(), (Diamonds{40, 0}));
  EXPECT_EQ(state().purses, onServer());
}

TEST_F(PursesTest, AFailedSpendIsNotSentAgain) {
  join();
  fail("PUT Player");
  cloud()->buySomethingByDiamonds(10);
  backend.settle();
  EXPECT_THAT(sent(), ElementsAre("PUT Player", "POST BoostersPurchased"));
  EXPECT_THAT(heard(), ElementsAre("diamonds"));
}

// Launched without joining, so there is no player to write to: the 18 are added to the 50 in the
// cache alone, and the read ends in an error without a request.
TEST_F(PursesTest, WithoutAPlayerEarningWorksAndReadingDoesNot) {
  launch();
  cloud()->addDiamondsToUser(18);
  cloud()->getDiamondCount();
  EXPECT_THAT(heard(), ElementsAre("diamonds"));
  backend.settle();
  EXPECT_THAT(heard(), ElementsAre("diamondsError"));
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_EQ(cloud()->diamonds(), 68);
}

TEST_F(PursesTest, APackKeepsWhatAnotherDeviceHasEarned) {
  join();
  backend.changePlayer(Value::object({{"diamonds", 200}}));
  cloud()->addRealDiamondsToUser(30);
  backend.settle();
  // The other device has raised the free purse to 200 while this one still believes in 50. The
  // pack must add its 30 to the bought purse and not write the old 50 back.
  EXPECT_EQ(onServer(), (Diamonds{200, 30}));
  EXPECT_EQ(state().purses, onServer());
}

TEST_F(PursesTest, AResetKeepsEveryBoughtDiamondOnce) {
  for (const auto how : {TestBackend::answers, TestBackend::refuses, TestBackend::losesAnswer}) {
    join();
    backend.setDiamonds(7, 10);
    fail("PUT Player", how);
    cloud()->addRealDiamondsToUser(30);
    backend.settle();
    fail("");
    // What became of a write without an answer can be told only while nobody else has written.
    const int elsewhere = how == TestBackend::losesAnswer ? 0 : 500;
    backend.changePlayer(Value::object({{"realDiamond", onServer().bought + elsewhere}}));
    cloud()->clearProgress();
    cloud()->startSync();
    backend.settle();
    // A reset puts the free purse back to 50 and leaves the bought one alone. If the pack's write
    // was refused, the backend holds 10, then 510 with the purchases from elsewhere, and the
    // missing 30 must still follow to make 540.
    EXPECT_EQ(onServer(), (Diamonds{50, 40 + elsewhere})) << how;
    EXPECT_EQ(state().purses, onServer());
  }
}

TEST_F(PursesTest, EarningsCountOnceWhateverBecomesOfTheirWrite) {
  for (const auto how : {TestBackend::refuses, TestBackend::losesAnswer, TestBackend::silent}) {
    join();
    backend.setDiamonds(50);
    fail("PUT Player", how);
    cloud()->addDiamondsToUser(18);
    backend.settle();
    // The restart forgets whatever was in memory, so the 18 can only be recovered from what was
    // saved as unconfirmed. In the end they count once, 50 + 18 = 68, and nothing may be left
    // unconfirmed.
    driver.restart();
    fail("");
    launch();
    sync();
    EXPECT_EQ(onServer(), (Diamonds{68, 0})) << how;
    EXPECT_EQ(state().unconfirmed, Diamonds{});
  }
}

TEST_F(PursesTest, NoDiamondIsLostOrDoubled) {
  static const bool isFull = true;  // records stay in memory: a disk would take a minute
  storage().open(storage().folder(), std::make_unique<FullDisk>(isFull));
  for (unsigned seed = 1; seed <= 40; ++seed) {
    SCOPED_TRACE(seed);
    std::mt19937 dice(seed);
    // A spend whose write fails is given back, as meant; so it is spared until a read has followed it.
    std::optional<std::size_t> spentAt;
    // A spend is open until a player read has been sent after it. The position is kept as an
    // index, since the list of requests grows and would invalidate an iterator.
    const auto isSpendOpen = [&] {
      const auto& requests = driver.http().requests;
      return spentAt && std::none_of(requests.begin() + *spentAt, requests.end(),
                                     [](const HttpRequest& one) { return kindOf(one) == "GET Player"; });
    };
    backend.modeOf = [&](const HttpRequest&) {
      // Of 20 rolls, 0 to 11 stay silent, 12 loses the answer, 13 is offline, 14 refuses and 15 to
      // 19 answer. While a spend is open, 13 and 14 answer as well.
      const unsigned roll = dice() % 20;
      if (roll < 12) return TestBackend::silent;
      if (roll == 12) return TestBackend::losesAnswer;
      if (roll > 14 || isSpendOpen()) return TestBackend::answers;
      return roll == 13 ? TestBackend::offline : TestBackend::refuses;
    };
    int sum = 50, price = 0, spends = 0;
    const auto start = [&] {
      launch();
      cloud()->Event_DiamondsSynced.addListener([&] {
        // The price is cleared before buying, so one wish buys at most once, even if the purchase
        // raises this same event again. The sum falls only when the purchase was accepted.
        const int wanted = std::exchange(price, 0);
        if (wanted == 0 || !cloud()->isCloudCreated() || cloud()->buySomethingByDiamonds(wanted) != "ok")
          return;
        sum -= wanted;
        ++spends;
        spentAt = driver.http().requests.size();
      });
      cloud()->startSync(true);
    };
    forgetCache();
    sent();
    start();
    for (int turn = 0; turn < 150; ++turn) {
      // Rolls 0 and 1 earn, 2 buys a pack, 3 to 5 wish for a purchase that the listener makes once
      // the count is read, 6 syncs and 7 restarts. On 8 and 9 only time passes.
      const int roll = dice() % 10, count = 1 + dice() % 30;
      if (roll < 2) cloud()->addDiamondsToUser(count);
      if (roll == 2) cloud()->addRealDiamondsToUser(count);
      if (roll <= 2) sum += count;
      if (roll >= 3 && roll <= 5) price = count, cloud()->getDiamondCount();
      if (roll == 6) cloud()->startSync();
      if (roll == 7 && !isSpendOpen()) {
        // What was under way has arrived, or never will; its answer finds nobody.
        VornCloud::destroyInst();
        // The random mode is set aside for a single step, in which waiting writes either all
        // arrive (odd count) or all fail (even count), and put back before the next start.
        const auto flaky = backend.modeOf;
        fail("PUT Player", count % 2 ? TestBackend::answers : TestBackend::offline);
        driver.step();
        backend.modeOf = flaky;
        start();
      }
      driver.step(dice() % 5);
    }
    // A wish left over would otherwise be bought during the closing syncs, which run without
    // failures so that everything still unconfirmed can arrive.
    price = 0;
    fail("");
    for (int i = 0; i < 3; ++i) sync();
    // Guards the test itself: a seed that hardly ever managed to spend would prove little.
    EXPECT_GT(spends, 5);
    ASSERT_EQ(cloud()->diamonds(), sum);
    ASSERT_EQ(onServer(), state().purses);
  }
}

}  // namespace
