/*
 * Prepares a player in a known state for the shop tests: a chosen level, normal prices, prompts
 * put off and an empty screen. Tests open dialogs on it, press buttons through the hand and
 * compare goods() before and after with gainSince(). The account's state is fetched anew by each
 * call to saved() and cloud(), so the helpers also work after playAgain. The free functions at the
 * end read visible texts and turn stage units into design units.
 */
#pragma once
#include <gmock/gmock.h>

#include "app/Game.h"
#include "app/Main.h"
#include "cloud/VornCloud.h"
#include "map/LevelPackCloud.h"
#include "platform/data/Calendar.h"
#include "platform/data/Json.h"
#include "platform/data/Numbers.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "support/AllServices.h"
#include "support/DialogHand.h"
#include "support/PlayedBoard.h"
#include "support/ScriptedSocial.h"
#include "ui/currency/CurrencyAddMenu.h"

using testing::AllOf, testing::Contains, testing::ContainsRegex, testing::ElementsAre, testing::HasSubstr,
    testing::IsEmpty, testing::IsSupersetOf, testing::Not, testing::SizeIs, testing::StartsWith,
    testing::UnorderedElementsAre;

// A player who has come some way, on an empty screen: with a phone that has every service, or with none.
struct Shopper : PlayedGame {
  static constexpr double MINUTE = KVMobileUtils::MINUTE, HOUR = 60 * MINUTE, DAY = KVMobileUtils::DAY;
  enum Services { none, every };

  explicit Shopper(Services services, int maxDoneLevel = 12, int width = 640, int height = 1136)
      : PlayedGame(width, height) {
    // The services have to be in place before play() starts the game, which looks for them.
    if (services == every) {
      phone.emplace(*this);
      social = ScriptedSocial::install(*this);
    }
    comeBack(maxDoneLevel);
    play();
    // The variant is fixed in the saved data and in the cloud, so that the two agree and the tests
    // can count on the normal amounts.
    saved()->isCheapIAP = false;
    cloud()->setIsCheapIAP(false);
    cloud()->dontShowFBDialofAgain();
    saved()->setNextPushNotShown(now() + 1000 * DAY);
    clear();
  }
  // Any error the driver recorded fails the test at its end. The message is read only when the
  // check fails, so errors()[0] is not touched on an empty list.
  ~Shopper() { EXPECT_THAT(driver.errors(), testing::IsEmpty()) << driver.errors()[0].message; }

  static Ref<AppData> saved() { return game()->data; }
  static Ref<VornCloud> cloud() { return VornCloud::instance(); }
  // Diamonds and stocks, by kind of goods.
  static std::vector<int> goods() {
    const auto d = saved();
    return {cloud()->diamonds(), d->popBombCount,      d->arrowBombCount,
            d->crossBombCount,   d->colorBombCount,    d->designerBoostCount,
            d->colorBoostCount,  d->painterBoostCount, d->icecreamBoostCount};
  }
  // Works on its own copy: every entry becomes the present count minus the earlier one. The
  // argument must come from goods(), since transform writes as many values as that returns.
  static std::vector<int> gainSince(std::vector<int> before) {
    std::ranges::transform(goods(), before, before.begin(), std::minus());
    return before;
  }

  void clear() {
    game()->changeScreen(make<EmptyScreen>(), false);
    driver.step(2);
  }
  // Until the map's arrival has had its turn.
  void toMap() {
    changeTo(make<LevelPackCloud>());
    // A failed ASSERT leaves only this method, so the calling test goes on.
    ASSERT_TRUE(
        driver.until([] { return game()->currencyCount && game()->currencyCount->content->visible(); }));
  }
  static void skipDailyBonus() { cloud()->lastSmartDailyBonusDate = now(); }

  template <class D, class... A>
  Ref<D> open(A... arguments) {
    screen()->addDialog(make<D>(arguments...));
    return hand.await<D>();
  }
  int played(const std::string& sound) const {
    return static_cast<int>(std::ranges::count(driver.playedSounds(), sound));
  }

  // A remote configuration with a deal on 115 diamonds and a push sale of the starter pack; 0: without it.
  static void offer(double dealMinutes, double saleDays) {
    // Starts from an empty configuration, so offer(0, 0) takes away the offers of an earlier call.
    Value remote = Value::object();
    if (dealMinutes > 0) {
      const LocalDate end = localDate(now() + dealMinutes * MINUTE);
      const auto n = [](int number) { return std::to_string(number); };
      Value deal = parseJson(
          R"({"product": "qz7_pack3_sale", "start": "1/1/2000", "text1": "Half the price, today only!",
                                 "oldprice": 9.99, "newprice": 4.99})");
      // Written as month/day/year and time in local time, without leading zeros: 9 March 2030,
      // 7:05:02 becomes 3/9/2030 7:5:2.
      deal.set("end", n(end.month) + "/" + n(end.day) + "/" + n(end.year) + " " + n(end.hour) + ":" +
                          n(end.minute) + ":" + n(end.second));
      remote.set("iapsale", deal);
    }
    if (saleDays > 0)
      remote.set(
          "iappush",
          Value::list({Value::object({{"product", "qz7_starter"}, {"start", 0}, {"duration", saleDays}})}));
    KVMobileUtils::setRemoteConfig(remote);
  }

  std::optional<AllServices> phone;
  Ref<ScriptedSocial> social;
  // Bound to the driver of the base class, which is built before this member and outlives it.
  DialogHand hand{driver};
};

// What is written in a node, where it is visible.
inline std::vector<std::string> textsIn(const Ref<Container>& node) {
  std::vector<std::string> texts;
  for (const auto& field : all<TextField>(*node)) {
    bool isShown = true;
    // Walks up to the root, because a field can be visible itself while a container above it is
    // hidden.
    for (const Node* part = field.get(); part; part = part->parent()) isShown &= part->visible();
    if (isShown) texts.push_back(field->text());
  }
  return texts;
}

// Lets tests state positions in design units, whatever the size of the stage.
inline double design(double stageUnits) { return DeviceAdapt::deAdaptsize(stageUnits); }
