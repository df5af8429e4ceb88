/*
 * Tests the counter of diamonds: how its number runs, when gains, losses and flying coins show,
 * and how it opens a shop and goes away. The fixture hangs a counter on the superDialog layer and
 * registers it with the application, as the code under test expects to find it there. Its helpers
 * read the display tree by child index, so they depend on the order in which the counter builds
 * its parts.
 */
#include "app/AppLayers.h"
#include "cloud/VornCloud.h"
#include "platform/display/TextField.h"
#include "shop/packs/DiamondsDialog.h"
#include "support/GameTest.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {

class CurrencyTest : public GameTest {
 protected:
  void SetUp() override {
    GameTest::SetUp();
    counter = make<CurrencyAddMenu>(true, "Predefeat");
    app->layers->superDialog->addChild(counter->content);
    app->currencyCount = counter;
  }
  // The application forgets the counter before it is destroyed, and the game goes last because the
  // counter hangs on its layers.
  void TearDown() override {
    app->currencyCount = nullptr;
    counter->destroy();
    GameTest::TearDown();
  }
  std::string shown() const {
    return std::dynamic_pointer_cast<TextField>(counter->content->childAt(1))->text();
  }
  // The burst's content lies on the layer below the counter.
  int coinsInTheAir() const {
    const auto layer = app->layers->superDialog;
    const auto burst = std::dynamic_pointer_cast<Container>(layer->childAt(layer->childCount() - 2));
    int coins = 0;
    for (int i = 0; i < burst->childCount(); ++i)
      coins += dynamic_cast<const Container*>(burst->childAt(i).get())->childCount() == 1;
    return coins;
  }
  // The "+n" beside the balance, while it shows.
  std::string gain() const { return textOf(4); }
  std::string loss() const { return textOf(3); }

  const Ref<Application> app = Application::instance();
  Ref<CurrencyAddMenu> counter;

 private:
  // Hidden texts are skipped; the result is empty when none shows, and the last one wins if
  // several do.
  std::string textOf(int part) const {
    std::string found;
    for (const auto& text :
         all<TextField>(*std::dynamic_pointer_cast<Container>(counter->content->childAt(part))))
      if (text->visible()) found = text->text();
    return found;
  }
};

// Every sixth frame the number goes to the midpoint, rounded down: from 75 towards 50 it is 62. In
// these cases a rest of 10 or less is taken in one step, as from 110 to 100, while 12 is still
// halved. The start reaches the counter just as the difference, so each row works whatever was
// shown before.
TEST_F(CurrencyTest, CountsInHalvingSteps) {
  const struct {
    int from, to;
    std::vector<int> steps;
  } counts[] = {{50, 150, {100, 125, 137, 143, 150}},
                {150, 50, {100, 75, 62, 56, 50}},
                {10, 17, {17}},
                {120, 100, {110, 100}},
                {0, 1000, {500, 750, 875, 937, 968, 984, 992, 1000}}};
  for (const auto& count : counts) {
    const std::string before = shown();
    counter->setNewCurrencyVal(count.to, count.to - count.from);
    EXPECT_EQ(shown(), before);
    driver.step(1);
    for (const int step : count.steps) {
      driver.step(6);
      EXPECT_EQ(shown(), std::to_string(step));
    }
    driver.step(30);
    EXPECT_EQ(shown(), std::to_string(count.to));
  }
}

// A change of 0 in the middle of a count must neither stop it nor start it anew; it still arrives
// at 150.
TEST_F(CurrencyTest, NoChangeLeavesARunningCountAlone) {
  counter->setNewCurrencyVal(150, 100);
  driver.step(8);
  counter->setNewCurrencyVal(150, 0);
  driver.step(60);
  EXPECT_EQ(shown(), "150");
}

TEST_F(CurrencyTest, SpentDiamondsShowAtOnceEarnedOnesWhenTheyHaveLanded) {
  counter->setNewCurrencyVal(100, -20);
  driver.step();
  EXPECT_EQ(loss(), "-20");
  driver.step(90);
  EXPECT_EQ(loss(), "");

  counter->setNewCurrencyVal(120, 20);  // nobody knows from where
  driver.step(70);
  EXPECT_EQ(coinsInTheAir(), 0);
  EXPECT_EQ(gain(), "");

  // The rows stand on both sides of the jump: 4 diamonds make 5 coins, 5 make 10, and 300 make no
  // more than that.
  const std::pair<int, int> bursts[] = {{1, 2}, {4, 5}, {5, 10}, {300, 10}};
  for (const auto& [diamonds, coins] : bursts) {
    // The starting point is used up by each burst, so it has to be set again for the next one.
    app->pointStartCoins = Point{100, 900};
    counter->setNewCurrencyVal(500, diamonds);
    driver.step();
    EXPECT_EQ(coinsInTheAir(), coins) << diamonds;
    EXPECT_EQ(gain(), "");
    // The gain appears when the coins have landed, so by then none is in the air and the starting
    // point is cleared.
    ASSERT_TRUE(driver.until([&] { return !gain().empty(); }, 80));
    EXPECT_EQ(gain(), "+" + std::to_string(diamonds));
    EXPECT_FALSE(app->pointStartCoins);
    EXPECT_EQ(coinsInTheAir(), 0);
    driver.step(90);
  }
}

// The tap and the direct call together must open a single shop. Diamonds are added while it is
// open, so the final comparison shows that its removal also refreshes the number.
TEST_F(CurrencyTest, ItsButtonOpensOneShopAndWaitsForItsEnd) {
  const auto button = counter->content->childAt(2);
  counter->setIsEnabled(false);
  driver.tap(*button);
  EXPECT_TRUE(game.screen()->dialogs().empty());
  EXPECT_TRUE(sounds().empty());
  counter->setIsEnabled(true);
  driver.tap(*button);
  counter->onAddTouched();
  EXPECT_EQ(game.screen()->dialogs().size(), 1u);
  EXPECT_FALSE(button->visible());
  EXPECT_EQ(counter->content->y(), 20);
  VornCloud::instance()->addDiamondsToUser(7);
  game.screen()->lastDialog()->removeEvent.dispatch();
  EXPECT_TRUE(button->visible());
  EXPECT_EQ(counter->content->y(), Main::stageHeight / 2 - 262);
  EXPECT_EQ(shown(), counter->countDiamonds());
}

TEST_F(CurrencyTest, LeavesNothingBehind) {
  app->pointStartCoins = Point{100, 900};
  counter->setNewCurrencyVal(500, 9);
  counter->onAddTouched();
  const auto shop = game.screen()->lastDialog();
  // The counter is destroyed with coins in flight and its shop still open. The later frames and
  // the shop's removal must then do no harm.
  driver.step(20);
  counter->destroy();
  EXPECT_FALSE(app->currencyCount);
  EXPECT_FALSE(app->pointStartCoins);
  EXPECT_EQ(app->layers->superDialog->childCount(), 0);
  driver.step(60);
  shop->removeEvent.dispatch();
  // TearDown() destroys a counter too, so it needs a fresh one.
  counter = make<CurrencyAddMenu>();
}

}  // namespace
