/*
 * Feeds small XML lessons to the tip system and checks, frame by frame, what a player can and
 * cannot touch while they run. Most tests go through show(), which opens a still board, loads the
 * lesson and starts its first tip; they then step frames, touch the board or let the Pupil read
 * and follow the tip. isDark() asks the menu layer what a touch would hit, which is how the
 * openings in the shadow are measured. The last test opens no level and lets the tips teach a
 * dialog, which notes the calls it gets.
 */
#include "Seen.h"
#include "app/AppLayers.h"
#include "hud/BottomPanel.h"
#include "hud/Shade.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tutorial/TaughtDialog.h"
#include "hud/tutorial/TipFactory.h"
#include "platform/data/Xml.h"
#include "platform/display/Shapes.h"
#include "play/LevelBase.h"
#include "support/Pupil.h"
#include "support/SentRows.h"
#include "ui/dialogs/Dialog.h"

namespace {

using testing::ElementsAre;

class TipManagerTest : public BoardTest {
 protected:
  static constexpr int LEVEL = 20;
  Pupil pupil{board};

  static void teach(const std::string& tips) {
    // The level number in this text is written by hand and has to stay equal to LEVEL, or the
    // board that show() opens would have no lesson.
    TipFactory::initTips(XmlDocument::parse("<t><tipData levelNum='20'>" + tips + "</tipData></t>"));
  }
  // Shows the first of these tips on a still board; its delay has just begun.
  void show(const std::string& tips) {
    board.open({.tiles = STILL_BOARD, .columns = {5, 4, 5, 1, 2}, .level = LEVEL});
    teach(tips);
    // The lesson has to be loaded before these two calls, since the check starts a tip from what
    // is known by then.
    board.game()->resetTips();
    board.game()->checkOnTip();
    // A failed ASSERT leaves only this helper, so the calling test would still run on.
    ASSERT_TRUE(Pupil::tip());
  }
  // Whether a touch there, in design units, ends on a dark part of a shadow.
  static bool isDark(double x, double y) {
    return isDark(Point{DeviceAdapt::adaptSize(x), DeviceAdapt::adaptSize(y)});
  }
  static bool isDark(Cell cell) {
    return isDark(Point{Shade::cell(cell).left + 5, Shade::cell(cell).top + 5});
  }
  static bool isDark(Point place) {
    // The cast gives null for no hit as well as for a hit on something other than an Image, so an
    // open place and such a control both count as not dark.
    const auto* hit = dynamic_cast<Image*>(level()->layers->gameMenu->hitTest(place));
    return hit && hit->texture() == PlayedBoard::game()->commonAtlas->texture("blackBack");
  }
};

TEST_F(TipManagerTest, NothingCanBeDoneDuringItsDelay) {
  show("<oneTip index='1' isBigButton='true'/><oneTip index='2' isBigButton='true' delay='2'/>");
  // Tip 2 asks for 2 seconds, which is 120 frames; tip 1 names no delay and gets about 30. For tip
  // 1, 22 frames pass, both touches are ignored, and 6 frames later the view is there. The tap
  // that ends each turn then moves on to the next tip.
  for (const auto& [number, frames] : {std::pair{1, 30}, {2, 120}}) {
    driver.step(frames - 8);
    driver.tap(*Pupil::tip()->skipButton());
    board.tap({0, 0});
    EXPECT_EQ(board.game()->_tipNum, number);
    EXPECT_FALSE(Pupil::tip()->tipView());
    driver.step(6);
    EXPECT_TRUE(Pupil::tip()->tipView());
    board.tap({0, 0});
  }
  EXPECT_FALSE(Pupil::tip());
}

TEST_F(TipManagerTest, OneThatIsEndedDuringItsDelayLeavesTheBoardFree) {
  show(
      "<oneTip index='1' shouldShadow='true' ableTileNum='1' isBigButton='true'/><oneTip index='2' "
      "moveNum='9'/>");
  driver.step(10);
  board.game()->checkOnDeleteTip();
  // Long enough for the delay of the ended tip to run out, so a view that still came from it would
  // be noticed.
  driver.step(120);
  EXPECT_FALSE(board.game()->tipManager->tipView());
  board.play({1, 1}, {1, 0});
  EXPECT_EQ(level()->doneMoveCount(), 1);
}

TEST_F(TipManagerTest, NothingOfItOutlivesItsScreen) {
  const auto leaveAfter = [&](int frames) {
    show(
        "<oneTip index='1' shouldShadow='true' ableBonusNum='1' isBigButton='true' disabledHints='true'>"
        "<movingPoints>1,1</movingPoints><movingPoints>1,0</movingPoints></oneTip><oneTip index='2'/>");
    // Weak, so that the test itself does not keep the manager alive.
    const WeakRef<TipManager> tip = Pupil::tip();
    driver.step(frames);
    board.leave();
    EXPECT_TRUE(tip.expired());
    EXPECT_FALSE(Pupil::tip());
    // Whatever the tip might have left scheduled gets its chance to run before the objects are
    // counted.
    driver.step(120);
    return Driver::livingObjects();
  };
  // The baseline is taken after a whole round, so what the first board loads for good is already
  // in it. The other rounds leave at 10 frames, within the delay, and at 40, 70 and 130, after it.
  const long living = leaveAfter(0);
  for (const int frames : {10, 40, 70, 130}) EXPECT_EQ(leaveAfter(frames), living) << frames;
}

TEST_F(TipManagerTest, OnlyTheTaughtSwapIsTakenAndOnlyInItsDirection) {
  show(
      "<oneTip index='1' lockTwoSide='true'><movingPoints>1,1</movingPoints><movingPoints>1,0</movingPoints>"
      "</oneTip>");
  ASSERT_TRUE(pupil.read());
  // The same two cells as in the lesson, but swapped from the other end.
  board.play({1, 0}, {1, 1});
  EXPECT_EQ(board.rows(), STILL_BOARD);
  pupil.follow();
  EXPECT_FALSE(pupil.read());
  EXPECT_EQ(level()->doneMoveCount(), 1);
}

TEST_F(TipManagerTest, HintsComeBackAfterATipThatHadNone) {
  show("<oneTip index='1' isBigButton='true' disabledHints='true'/>");
  EXPECT_FALSE(driver.until([] { return level()->isHintShowed; }, 600));
  board.tap({0, 0});
  EXPECT_TRUE(driver.until([] { return level()->isHintShowed; }, 600));
}

TEST_F(TipManagerTest, TheShadowLeavesOpenWhatTheTipNames) {
  const auto shadow = [&](const std::string& attributes, const std::string& inner = "") {
    show("<oneTip index='1' canSkip='false' shouldShadow='true' " + attributes + '>' + inner + "</oneTip>");
    driver.step(40);
  };
  shadow("ableSpecial='3'", "<ablePoints>2,1</ablePoints>");
  // The points here and below bracket the opening: its left edge lies between 230 and 240, its
  // right one between 500 and 510, its lower one between 348 and 360.
  EXPECT_FALSE(isDark(240, 10) || isDark(500, 348) || isDark(Cell{2, 1}));
  EXPECT_TRUE(isDark(230, 10) && isDark(510, 10) && isDark(300, 360) && isDark(Cell{1, 2}) &&
              isDark(700, 2700));

  shadow("", "<ableRect x='100' y='200' width='300' height='400'/>");
  // The rect ends at 100 + 300 = 400 and 200 + 400 = 600, so the points lie 2 units inside or
  // outside its edges.
  EXPECT_FALSE(isDark(102, 202) || isDark(398, 598));
  EXPECT_TRUE(isDark(98, 300) && isDark(402, 300) && isDark(200, 198) && isDark(200, 602) &&
              isDark(Cell{2, 2}));

  shadow("ableTileNum='1'");
  EXPECT_TRUE(isDark(Cell{0, 0}) && isDark(Cell{4, 3}) && isDark(5, 5));
  shadow("ableTileNum='1' enableTapping='true'");
  board.play({1, 1}, {1, 0});
  EXPECT_EQ(level()->doneMoveCount(), 1);
}

TEST_F(TipManagerTest, ALessonGivesItsBoosterAndASkipTakesItBack) {
  show("<oneTip index='1' shouldShadow='true' ableBonusNum='1' skipPos='TL'/>");
  ASSERT_TRUE(pupil.read());
  // One more than the 3 that remain once the skip has taken the loan back.
  EXPECT_EQ(saved()->designerBoostCount, 4);
  EXPECT_THAT(textsOf(*level()->buttonFirstBooster), ElementsAre("4"));
  const Rect button = areaOf(*level()->buttonFirstBooster->content),
             skip = areaOf(*Pupil::tip()->skipButton());
  EXPECT_FALSE(isDark(Point{button.left + button.width / 2, button.top + button.height / 2}));
  for (Point p; p.y < Main::stageHeight; p.y += 15)
    for (p.x = 0; p.x < Main::stageWidth; p.x += 15)
      ASSERT_TRUE(isDark(p) || button.contains(p) || skip.contains(p));

  driver.tap(*Pupil::tip()->skipButton());
  EXPECT_EQ(saved()->designerBoostCount, 3);
  EXPECT_THAT(textsOf(*level()->buttonFirstBooster), ElementsAre("3"));
}

TEST_F(TipManagerTest, ABoosterCannotBeAimedBesideTheOpenCell) {
  show(
      "<oneTip index='1' shouldShadow='true' ableBonusNum='5'/>"
      "<oneTip index='2' shouldShadow='true' isArrow='true'><ablePoints>2,2</ablePoints></oneTip>");
  ASSERT_TRUE(pupil.read());
  pupil.follow();
  ASSERT_TRUE(pupil.read());
  // Calls the handler directly, because the shadow would stop a touch before it got there: the
  // handler itself has to refuse the neighbour of the open cell.
  level()->_level->pressStoneHandler(nullptr, {.col = 3, .row = 2});
  EXPECT_FALSE(level()->isBoosterUsed());
  level()->_level->pressStoneHandler(nullptr, {.col = 2, .row = 2});
  EXPECT_TRUE(level()->isBoosterUsed());
}

TEST_F(TipManagerTest, OnlyABeginnersSkipIsLogged) {
  for (const int finished : {0, 1}) {
    saved()->setMaxDoneLevel(finished);
    show("<oneTip index='1'/>");
    ASSERT_TRUE(pupil.read());
    // Drops what was sent while the level opened, so that the rows below come from the skip alone.
    driver.http().requests.clear();
    driver.tap(*Pupil::tip()->skipButton());
    const auto rows = sentRows(driver, "Events");
    ASSERT_EQ(rows.size(), finished ? 0u : 1u);
    if (finished) continue;
    EXPECT_EQ(rows[0]["name"].toText(), "onTipSkipped");
    EXPECT_EQ(rows[0]["screen"].toText(), board.screenName());
    EXPECT_EQ(rows[0]["levelNum"].toInt(), LEVEL);
  }
}

// A dialog with two controls that notes what a tip asks of it.
class NotingDialog : public Dialog, public TaughtDialog {
 public:
  void build() override {
    createContent();
    first->rect(100, 300, 40, 40, 0);
    play->rect(300, 700, 200, 100, 0);
    content->addChild(first);
    content->addChild(play);
  }
  void updateBoostersCount() override { asked.push_back("count"); }
  void showTipFirst() override { asked.push_back("first"); }
  void showTipSecond() override { asked.push_back("second"); }
  Ref<Node> firstIconPicture() const override { return first; }
  Ref<Node> playButtonPicture() const override { return play; }

  // Made together with the dialog, so the pictures handed to a tip are the very nodes that build()
  // places.
  const Ref<Shapes> first = make<Shapes>(), play = make<Shapes>();
  std::vector<std::string> asked;
};

TEST_F(TipManagerTest, OutsideALevelItTeachesTheDialogAndGoesWithTheScreen) {
  teach(
      "<oneTip index='1' shouldShadow='true' ableSpecial='20' ableBonusNum='20' yPosition='440'/>"
      "<oneTip index='2' shouldShadow='true' ableSpecial='21' ableBonusNum='21' yPosition='440'/>");
  const auto dialog = make<NotingDialog>();
  board.screen()->addDialog(dialog);
  const auto pointsAt = [&] {
    driver.step(40);
    return Point{Pupil::hand()->x(), Pupil::hand()->y()};
  };
  const auto near = [](Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y) < 0.01; };
  const int bombs = saved()->popBombCount;
  // No level is open to set this number, and the lesson is found by it.
  saved()->levelNum = LEVEL;
  board.game()->checkOnTip();
  // The hand points at the middle of a control: 100 + 40 / 2 = 120 and 300 + 40 / 2 = 320 here,
  // 300 + 200 / 2 = 400 and 700 + 100 / 2 = 750 for the second.
  EXPECT_TRUE(near(pointsAt(), {120, 320}));
  board.game()->checkOnDeleteTip();
  EXPECT_TRUE(near(pointsAt(), {400, 750}));
  EXPECT_THAT(dialog->asked, ElementsAre("count", "first", "second"));
  EXPECT_EQ(saved()->popBombCount, bombs + 1);
  // The second tip is still showing here, so its nodes have to go together with the screen.
  board.leave();
  EXPECT_EQ(board.game()->layers->superDialog->childCount(), 0);
}

}  // namespace
