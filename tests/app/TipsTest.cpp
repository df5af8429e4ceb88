/*
 * Checks two things that depend on progress: the tips shown during a level and the daily bonus on
 * the map. The tip tests load a small table of their own, enter a level and report each settling
 * of the board with a chosen move count. The bonus tests move the clock to local dates in a set
 * time zone and ask which day of the bonus is due, each visit building on the one before.
 */
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenNames.h"
#include "cloud/VornCloud.h"
#include "hud/tutorial/TipFactory.h"
#include "hud/tutorial/TipManager.h"
#include "platform/data/Calendar.h"
#include "platform/data/Xml.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "support/PlainScreen.h"
#include "support/TimeZone.h"

namespace {

using testing::ElementsAre;

class TipsTest : public testing::Test, protected PlayedGame {
 protected:
  void SetUp() override {
    comeBack();
    play();
    // Tips 1 and 2 share move 0, to show that one follows the other, and tip 3 waits for move 2.
    // The table and the level number must be set before the level is entered.
    TipFactory::initTips(XmlDocument::parse(R"(<tipsGenerator><tipData levelNum="5">
      <oneTip index="1" moveNum="0"/><oneTip index="2" moveNum="0"/><oneTip index="3" moveNum="2"/>
      </tipData></tipsGenerator>)"));
    game()->data->levelNum = 5;
    changeTo(make<LevelScreen>());
  }
  // The number of the shown tip, or 0.
  static int shown() {
    const auto tip = game()->tipManager;
    // The tip number alone is not enough, since it keeps its value after the tip has gone.
    return tip && tip->isTip ? game()->_tipNum : 0;
  }
  static void boardSettles(int moves) {
    GameLocation::instance()->_level->_moveCount = moves;
    game()->checkOnTip();
  }
};

TEST_F(TipsTest, EachTipComesAtItsMove) {
  boardSettles(0);
  EXPECT_EQ(shown(), 1);
  boardSettles(0);
  EXPECT_EQ(shown(), 1);
  // Removing a tip brings the next one of the same move at once, without the board settling again.
  game()->destroyCurrentTip();
  EXPECT_EQ(shown(), 2);
  game()->destroyCurrentTip();
  EXPECT_EQ(shown(), 0);
  boardSettles(1);
  EXPECT_EQ(shown(), 0);
  boardSettles(2);
  EXPECT_EQ(shown(), 3);
}

TEST_F(TipsTest, WhoSkipsThemSeesNoneUntilTheNextScreen) {
  boardSettles(0);
  game()->skipTips = true;
  game()->destroyCurrentTip();
  // Tip 3 would be due at this move, but skipping holds until a new level screen starts with the
  // first tip again.
  boardSettles(2);
  EXPECT_EQ(shown(), 0);
  changeTo(make<LevelScreen>());
  boardSettles(0);
  EXPECT_EQ(shown(), 1);
}

class DailyBonusTest : public testing::Test, protected PlayedGame {
 protected:
  const TimeZone zone;
  // The day of the bonus that is due when the map is entered then, or 0.
  static int enterMap(const LocalDate& date) {
    // The moment is worked out once and then stands still, so both calls below see the same time.
    setNow([moment = fromLocal(date)] { return moment; });
    game()->getParseDateForSmDaBo();
    return game()->checkOnSmartDailyBonus() ? game()->data->smartDailyBonusIndex : 0;
  }
};

TEST_F(DailyBonusTest, GoesOnFromDayToDayOfTheCalendar) {
  comeBack(14);
  start();
  driver.step(3);
  // Twenty minutes lie between the first two visits, but midnight as well, so the second day
  // counts. The third visit falls on the same date as the second and gives nothing.
  EXPECT_EQ(enterMap({2025, 3, 29, 23, 50}), 1);
  EXPECT_EQ(enterMap({2025, 3, 30, 0, 10}), 2);
  EXPECT_EQ(enterMap({2025, 3, 30, 22, 0}), 0);
  EXPECT_EQ(enterMap({2025, 3, 31, 0, 5}), 3);  // after a day of 23 hours
  // Two dates were missed, so the count begins again at 1.
  EXPECT_EQ(enterMap({2025, 4, 3, 12, 0}), 1);
  for (int day = 2; day <= 7; ++day) EXPECT_EQ(enterMap({2025, 4, 2 + day, 12, 0}), day);
  // The day after the seventh starts a new round.
  EXPECT_EQ(enterMap({2025, 4, 10, 12, 0}), 1);
  EXPECT_EQ(enterMap({2025, 4, 1, 12, 0}), 1) << "the clock was set back";

  const double last = VornCloud::instance()->lastSmartDailyBonusDate;
  // With 14 finished levels the bonus came; with 13 it does not, and the refused visit must leave
  // the stored date alone.
  game()->data->setMaxDoneLevel(13);
  EXPECT_EQ(enterMap({2025, 4, 12, 12, 0}), 0);
  EXPECT_EQ(VornCloud::instance()->lastSmartDailyBonusDate, last);
}

}  // namespace
