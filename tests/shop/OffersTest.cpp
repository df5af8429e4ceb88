// Timed offers: what they show, when they may be shown, and their countdowns.
#include "Shopper.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/AwesomeIcon.h"
#include "shop/offers/SpecialOfferPackBase.h"
#include "shop/offers/SpecialOffersDialog.h"
#include "shop/offers/SuperTimer.h"
#include "shop/packs/PackScrollContainer.h"
#include "support/Pictures.h"

namespace {

const auto game = PlayedGame::game;
const auto screen = PlayedGame::screen;
constexpr double MINUTE = Shopper::MINUTE, HOUR = Shopper::HOUR;

// Finds the button by its background art anywhere below the root. It returns null when there is
// none, so callers test the result before they dereference it or rely on an icon known to be
// there.
Ref<TouchButton> offersIcon() {
  for (const auto& button : all<TouchButton>(*game()->appRoot))
    if (std::ranges::count(artIn(button), "sale_iconBg")) return button;
  return nullptr;
}

// Time passes as for a sleeping device; then one tick.
void sleep(Shopper& player, double milliseconds) {
  // One second is held back and made up by frames: at 60 frames a second, 61 of them last a little
  // longer, so a countdown that ends at that moment is just past it. The time given must be at
  // least 1000, or the clock would run backwards.
  player.driver.advanceNow(milliseconds - 1000);
  player.driver.step(61);
}

TEST(Offers, ACountdownCutsToSecondsAndFiresOnceAfterItsEnd) {
  Shopper player(Shopper::none);
  // A day part appears only from one whole day on; below that a space stands in its place. At 0
  // the countdown shows zeros but has not fired yet; below 0 it fires already within start().
  const struct {
    double left;
    const char* text;
    int fired;
  } cases[] = {{172'800'000, "2d 00:00:00", 0},
               {172'799'000, "1d 23:59:59", 0},
               {5'400'000, " 01:30:00", 0},
               {5'399'999, " 01:29:59", 0},
               {999, " 00:00:00", 0},
               {0, " 00:00:00", 0},
               {-1, " 00:00:00", 1},
               {-86'400'000, " 00:00:00", 1}};
  for (const auto& c : cases) {
    const auto owner = make<Container>();
    // The timer takes minutes. The extra 0.01 ms makes up for rounding in the division: without it
    // 5,400,000 could come back slightly smaller and show 01:29:59.
    const auto timer = make<SuperTimer>(owner, Point{}, (c.left + 0.01) / MINUTE);
    int fired = 0;
    timer->Event_Timer_EXPIRED.addListener([&] { ++fired; });
    timer->start();
    EXPECT_EQ(textsIn(owner).back(), c.text) << c.left;
    EXPECT_EQ(fired, c.fired) << c.left;

    player.driver.deactivate();
    // 49 hours outlast the longest case of 48. The cases that fired at the start must still stand
    // at one after it.
    player.driver.advanceNow(49 * HOUR);
    player.driver.activate();
    player.driver.step(200);
    EXPECT_EQ(fired, 1) << c.left;
    timer->destroy();
  }
}

TEST(Offers, ADealForDecadesCountsItsDaysWhereverItIsShown) {
  Shopper player(Shopper::none);
  // 26,000 days are 2,246,400,000 seconds, more than a signed 32-bit integer can hold, so a narrow
  // type anywhere in the countdown would show here. The extra 90 minutes have just begun to run
  // when the text is read, hence 01:2.
  player.offer(26'000 * 24 * 60 + 90, 0);
  player.toMap();
  const auto days = Contains(ContainsRegex("^26000d 01:2"));
  EXPECT_THAT(textsIn(player.hand.await<AwesomeDealDialog>()->content), days);
  Pictures::take(player.driver, "decades-deal");
  player.hand.press("close_icon_e1");
  player.hand.awaitNone();
  EXPECT_THAT(textsIn(game()->appRoot), days);
  Pictures::take(player.driver, "decades-icon");
  player.driver.tap(*offersIcon());
  EXPECT_THAT(textsIn(player.hand.await<SpecialOffersDialog>()->content), days);
  Pictures::take(player.driver, "decades-card");
}

TEST(Offers, ARecordChangesWhatIsShownButNeverWhatIsGranted) {
  Shopper player(Shopper::none);
  EXPECT_EQ(Offer::ofPack(*PacksConfig::getPack("qz7_silver_pack")).oldPrice, "$10");
  EXPECT_EQ(Offer::ofPack(*PacksConfig::getPack("qz7_gold_pack")).oldPrice, "$30");
  // The old price is worked out from the price of $1.99: 1.99 / (1 - 0.5) = 3.98 shows as $4, and
  // 90 percent gives 19.9, shown as $20. A number written as text counts too. 0, 100, values
  // beyond them and words fall back to $7.
  const std::pair<Value, const char*> discounts[] = {{0, "$7"},   {50, "$4"},  {"90", "$20"}, {100, "$7"},
                                                     {250, "$7"}, {-10, "$7"}, {"half", "$7"}};
  for (const auto& [discount, old] : discounts)
    EXPECT_EQ(Offer::ofPushSale(Value::object({{"product", "qz7_starter"}, {"discount", discount}})).oldPrice,
              old)
        << writeJson(discount);

  // The record replaces amounts only for display: 900 diamonds and 8 painters are shown. An amount
  // of 0 changes nothing, and an item that the pack lacks is not added.
  const Value record = parseJson(
      R"({"product": "qz7_starter", "diamondCount": 900, "designerBoost": 0, "painterBoost": 8, "pre_cross_bomb": 77})");
  const auto before = player.goods();
  const auto texts = textsIn(player.open<AwesomeDealDialog>(record)->content);
  EXPECT_THAT(texts, AllOf(IsSupersetOf({"+900", "+2", "+1", "+8", "+3"}), Not(Contains("+77"))));
  player.hand.press("$1.99");
  // The second press must not buy again: 50 + 30 is 80, and the gain below holds the pack's own
  // amounts once.
  player.hand.press("$1.99");
  player.driver.step(40);
  EXPECT_THAT(textsIn(game()->currencyCount->content), Contains("80"));
  player.hand.awaitNone();
  EXPECT_THAT(player.gainSince(before), ElementsAre(30, 3, 0, 3, 0, 2, 1, 0, 0));
  // Away from the map the counter stays only as long as the dialog that needed it.
  EXPECT_FALSE(game()->currencyCount);
}

TEST(Offers, OnlyKnownPacksOfTheRightKindAndLevelAreOffered) {
  Shopper player(Shopper::none, 24);
  // isValid looks at the product alone; the other two also ask for the kind of pack and the level.
  // The record's level is a minimum: for this player at 24, 24 passes and 25 does not, although
  // that record stays valid.
  const struct {
    const char* record;
    bool valid, deal, push;
  } cases[] = {{R"({"product": "qz7_pack3"})", true, true, false},
               {R"({"product": "qz7_pack3_sale"})", true, true, false},
               {R"({"product": "qz7_starter"})", true, false, true},
               {R"({"product": "qz7_starter_sale"})", false, false, false},
               {R"({"product": "qz7_gold_pack"})", false, false, false},
               {R"({"level": 1})", false, false, false},
               {"null", false, false, false},
               {R"({"product": "qz7_pack3", "level": 25})", true, false, false},
               {R"({"product": "qz7_starter", "level": 24})", true, false, true}};
  for (const auto& c : cases) {
    const Value record = parseJson(c.record);
    EXPECT_EQ(AwesomeDealDialog::isValid(record), c.valid) << c.record;
    EXPECT_EQ(AwesomeDealDialog::isIAPDealValid(record), c.deal) << c.record;
    EXPECT_EQ(AwesomeDealDialog::isPushDealValid(record), c.push) << c.record;
  }
}

TEST(Offers, UpToTwoCardsStandStillAndMoreScroll) {
  // end is where a swipe to the left leaves the list. A fourth card moves it by one step, 562 +
  // 678 = 1240, while lists of one or two cards stay at -34. The single card lies at 0 whatever
  // the step, so its step is given as 0.
  const struct {
    int level;
    double dealMinutes, saleDays;
    std::vector<std::string> products;
    double listX, step, end;
  } cases[] = {
      {20, 90, 3, {"qz7_pack3_sale", "qz7_starter", "qz7_silver_pack", "qz7_gold_pack"}, 0, 678, 1240},
      {20, 0, 3, {"qz7_starter", "qz7_silver_pack", "qz7_gold_pack"}, 0, 678, 562},
      {20, 0, 0, {"qz7_silver_pack", "qz7_gold_pack"}, 49, 728, -34},
      {19, 90, 0, {"qz7_pack3_sale"}, 413, 0, -34}};
  Shopper player(Shopper::none);
  for (const auto& c : cases) {
    player.saved()->setMaxDoneLevel(c.level);
    player.offer(c.dealMinutes, c.saleDays);
    const double opened = now();
    const auto dialog = player.open<SpecialOffersDialog>();
    // Opening the dialog moves this moment to 5 days after the opening, 432,000,000 ms.
    EXPECT_EQ(player.saved()->nextPushNotShown(), opened + 432'000'000);
    std::vector<std::string> products;
    for (const auto& card : dialog->cards()) {
      // The count of cards seen so far is the index of this one, so the product is added only
      // after the comparison.
      EXPECT_EQ(design(card->content->x()), products.size() * c.step);
      products.push_back(card->offer.product);
    }
    EXPECT_EQ(products, c.products);

    const auto list = all<PackScrollContainer>(*dialog->content).at(0);
    player.driver.swipe({600, 500}, {20, 500});
    player.driver.step(180);
    EXPECT_EQ(design(list->x()), c.listX);
    EXPECT_EQ(design(list->horizontalScrollPosition()), c.end);
    player.hand.press("close_icon_e1");
    player.hand.awaitNone();
  }
}

TEST(Offers, TheyAppearOnTheMapCountDownExpireAndAreGranted) {
  Shopper player(Shopper::none);
  player.toMap();
  EXPECT_FALSE(offersIcon());

  player.offer(91, 3);
  // The offers came after the first map was built, so a new map is needed to show them.
  player.toMap();
  player.hand.await<AwesomeDealDialog>();
  EXPECT_TRUE(game()->isIAPPromoActive);
  Pictures::take(player.driver, "map-push-sale");
  player.hand.press("close_icon_e1");
  player.hand.awaitNone();
  ASSERT_TRUE(offersIcon());
  // The icon starts from whole minutes: of 91 minutes a few seconds are gone when it is built, so
  // it begins at 01:30:00 and has now ticked below that.
  EXPECT_THAT(textsIn(game()->appRoot), Contains(StartsWith("01:29:5")));
  Pictures::take(player.driver, "map-icon");

  // The deal ends under the player's eyes, and takes the icon with it.
  player.driver.tap(*offersIcon());
  const auto cards = player.hand.await<SpecialOffersDialog>()->cards();
  // After 89 minutes the deal still has more than a minute left, and 2 minutes later it is over.
  // The sale of 3 days goes on, yet the icon disappears.
  sleep(player, 89 * MINUTE);
  EXPECT_TRUE(offersIcon());
  EXPECT_FALSE(cards.at(0)->isExpired());
  sleep(player, 2 * MINUTE);
  EXPECT_FALSE(offersIcon());
  EXPECT_TRUE(cards[0]->isExpired());
  Pictures::take(player.driver, "map-expired");
  // The expired card is still on the screen, but pressing its price must leave the balance at 50.
  player.hand.press("$4.99");
  EXPECT_EQ(player.cloud()->diamonds(), 50);

  // A new map builds the icon again for the sale that is still running, now with a single card.
  player.toMap();
  player.driver.tap(*offersIcon());
  EXPECT_EQ(player.hand.await<SpecialOffersDialog>()->cards().size(), 1u);
  player.hand.press("$1.99");
  player.hand.press("$1.99");
  Pictures::strip(player.driver, "map-granted", 6, 6);
  player.hand.awaitNone();
  EXPECT_THAT(textsIn(game()->currencyCount->content), Contains("80"));
  EXPECT_FALSE(offersIcon()) << "nothing is left to offer";
}

TEST(Offers, TheIconExpiresAlsoWholeDaysAfterItsEnd) {
  Shopper player(Shopper::none);
  const auto icon =
      make<AwesomeIcon>(parseJson(R"({"timeremaining": 90.9})"), parseJson(R"({"timeremaining": 4320})"));
  int expired = 0;
  icon->saleHasExpired.addListener([&] { ++expired; });
  EXPECT_THAT(textsIn(icon->content), ElementsAre("Sale", "01:30:00"));
  // Wakes half a second before a whole day has passed since the end, then runs across that point.
  // Near it, hours, minutes and seconds alone would read as zero again, so the expiry has to
  // follow from the full difference, and only once.
  sleep(player, 90 * MINUTE + Shopper::DAY - 500);
  player.driver.step(200);
  EXPECT_EQ(expired, 1);
  icon->destroy();
  EXPECT_THAT(textsIn(make<AwesomeIcon>(std::nullopt, std::nullopt)->content), ElementsAre("Sale"));
}

TEST(Offers, ADealOpensByItselfEveryTwelveHoursAndRestsLongerAfterAPurchase) {
  Shopper player(Shopper::none);
  // 9000 minutes are 150 hours, longer than the 48 hours this test walks through, so a refusal
  // never comes from an expired deal.
  player.offer(9000, 0);
  const auto opensAt = [&](double moment) {
    player.clear();
    // Moves the clock to an absolute moment, so the moments must be given in rising order.
    player.driver.advanceNow(moment - now());
    return AwesomeDealDialog::openIfDue(*screen()) != nullptr;
  };
  // A whole number of milliseconds keeps fractions from blurring the comparisons one millisecond
  // beside the limit.
  const double first = std::ceil(now()) + 1000;
  EXPECT_TRUE(opensAt(first));
  // A refused try must not restart the wait: the next line still counts its 12 hours from the
  // first opening.
  EXPECT_FALSE(opensAt(first + 12 * HOUR - 1));
  EXPECT_TRUE(opensAt(first + 12 * HOUR + 1));
  player.hand.await<AwesomeDealDialog>();
  player.hand.press("$4.99");
  const double bought = now();
  EXPECT_EQ(player.cloud()->diamonds(), 165);
  // The purchase was noted some frames before `bought` was read, so its rest ends slightly
  // earlier; the 100 ms leave room for that.
  EXPECT_FALSE(opensAt(bought + 36 * HOUR - 100));
  EXPECT_TRUE(opensAt(bought + 36 * HOUR + 1));
}

TEST(Offers, ADealThatRunsOutClosesOnceAndSellsNoMore) {
  Shopper player(Shopper::none);
  player.offer(2, 0);
  int removed = 0;
  const auto dialog = player.open<AwesomeDealDialog>(*KVMobileUtils::getIAPDealData());
  dialog->removeEvent.addListener([&] { ++removed; });
  sleep(player, 2 * MINUTE);
  // Buying is shut off as soon as the time is up, while the dialog is still on its way out. The
  // frames after it let the closing end, and the count shows that it closed once.
  EXPECT_FALSE(dialog->isAllEnabled());
  player.driver.step(120);
  EXPECT_EQ(removed, 1);
}

}  // namespace
