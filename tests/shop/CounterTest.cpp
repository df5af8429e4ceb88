// The diamond counter while diamonds come in: it counts up to the balance and never falls.
#include "Shopper.h"
#include "cloud/CloudState.h"
#include "editor/cheats/CheatActions.h"
#include "flow/BoostersShopDialog.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOffersDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/rewards/BatchDialog.h"
#include "shop/rewards/InviteRewardDialog.h"
#include "shop/rewards/SmartDayliBonusDialog.h"
#include "support/TestBackend.h"

namespace {

// Names the accessor of PlayedGame, so game() asks for the game anew at each call, also after a
// change of map.
const auto game = PlayedGame::game;

class CounterTest : public testing::Test {
 protected:
  void SetUp() override {
    // A deal is on offer, but the daily bonus is skipped and the sale marked as just shown, so
    // that neither opens over the dialog under test. Settling ends the traffic of the start before
    // a test changes the backend's mode.
    player.offer(90, 0);
    player.skipDailyBonus();
    player.saved()->setLastSaleShown(now());
    backend.settle();
  }
  // What it shows in each frame from now on, without repetitions.
  std::vector<int> watch(int frames) {
    std::vector<int> numbers;
    for (; frames > 0; --frames) {
      // The number is read before the step, so the first entry is what stood there at the call.
      // Frames without a counter add nothing.
      if (const auto counter = game()->currencyCount)
        numbers.push_back(std::stoi(textsIn(counter->content)[0]));
      player.driver.step();
    }
    // Only neighbouring repetitions go: 50, 50, 60, 50 becomes 50, 60, 50, so a fall stays visible
    // to the check for order.
    numbers.erase(std::ranges::unique(numbers).begin(), numbers.end());
    return numbers;
  }
  void buyInShop(const char* price) {
    // The shop is entered through the counter, which must therefore exist already.
    game()->currencyCount->onAddTouched();
    player.hand.await<DiamondsDialog>();
    player.hand.press(price);
  }

  // Has to stand before the backend, which is built from this player's driver.
  Shopper player{Shopper::none};
  TestBackend backend{player.driver};
};

TEST_F(CounterTest, CountsUpWhateverBringsDiamondsAndHoweverTheBackendAnswers) {
  const struct {
    const char* name;
    bool onMap;
    int diamonds;
    std::function<void()> take;
  } gains[] = {
      {"pack", true, 500, [&] { buyInShop("$39.99"); }},
      {"item pack", true, 40,
       [&] {
         // The loop sets level 12, so the level is raised before the shop is built; the pack for
         // $3.99 belongs to the higher one.
         player.saved()->setMaxDoneLevel(20);
         buyInShop("$3.99");
       }},
      {"deal", true, 115,
       [&] {
         player.open<AwesomeDealDialog>(*KVMobileUtils::getIAPDealData());
         player.hand.press("$4.99");
       }},
      {"offer", true, 115,
       [&] {
         player.open<SpecialOffersDialog>();
         player.hand.press("$4.99");
       }},
      {"daily bonus", true, 5,
       [&] {
         player.saved()->smartDailyBonusIndex = 4;
         player.open<SmartDayliBonusDialog>();
       }},
      {"connect reward", true, 18,
       [&] { PlayedGame::screen()->addDialog(make<BatchDialog>("qz7_itm_diamonds", 18, "", true)); }},
      {"cheat", true, 500, CheatActions::addDiamonds},
      {"pack in the booster shop", false, 500,
       [&] {
         player.open<BoostersShopDialog>(1);
         buyInShop("$39.99");
       }},
      {"invited friends", false, 36,
       [&] {
         PlayedGame::screen()->addDialog(make<InviteRewardDialog>(InviteReward{Value::list(), 36}));
       }},
  };
  // Without a row the player's id is emptied before the gain, as for a player whom the backend has
  // never known.
  const struct {
    const char* name;
    TestBackend::Mode mode;
    bool hasRow;
  } backends[] = {{"in reach", TestBackend::answers, true},
                  {"out of reach", TestBackend::offline, true},
                  {"silent", TestBackend::silent, true},
                  {"never reached", TestBackend::offline, false}};
  for (const auto& connection : backends) {
    for (const auto& gain : gains) {
      SCOPED_TRACE(std::string(gain.name) + ", backend " + connection.name);
      // One player goes through all 36 rounds, 9 gains on 4 connections, so each begins by putting
      // level, pack and balance back. The backend must answer during that; the mode under test
      // comes only after the 50 diamonds have settled.
      backend.mode = TestBackend::answers;
      player.clear();
      player.saved()->setMaxDoneLevel(12);
      player.saved()->boughtSilverPack = false;
      backend.setDiamonds(50);
      if (gain.onMap) player.toMap();
      backend.settle();
      backend.mode = connection.mode;
      const std::string row = player.cloud()->state().playerId;
      if (!connection.hasRow) player.cloud()->state().playerId.clear();

      gain.take();
      const auto shown = watch(400);
      ASSERT_THAT(shown, Not(IsEmpty()));
      EXPECT_TRUE(std::ranges::is_sorted(shown)) << testing::PrintToString(shown);
      EXPECT_EQ(shown.front(), 50);
      EXPECT_EQ(shown.back(), 50 + gain.diamonds);
      // Both sides are truth values. A gain above 5 needs at least one number between start and
      // end, while the 5 of the daily bonus must go straight from 50 to 55.
      EXPECT_EQ(shown.size() > 2, gain.diamonds > 5) << testing::PrintToString(shown);
      // Gives the next round its id back after a round that had emptied it.
      player.cloud()->state().playerId = row;
    }
  }
}

TEST_F(CounterTest, AnAnswerThatArrivesOnTheNextMapMovesNothing) {
  player.toMap();
  backend.mode = TestBackend::silent;
  buyInShop("$39.99");
  player.toMap();
  backend.mode = TestBackend::answers;
  // The new map opens with the purchase already counted, 50 + 500. A late answer that added it
  // again or set the counter back would show as a second number.
  EXPECT_THAT(watch(200), ElementsAre(550));
}

}  // namespace
