/*
 * Plays the four board tools through touches and checks what each costs, shows, saves and leaves
 * behind. Most tests open mixedBoard(), which has plain tiles and a few special cells, arm a tool
 * with ToolHand and then aim or choose. The USES table ties each tool to its stock, counter and
 * sound, so one loop can cover them all. The order of touches differs: the designer chooses before
 * it aims, the pistol only aims, and the painter and the ice cream aim first and choose last.
 */
#include "hud/tools/AnimatorOne.h"
#include "platform/display/TextField.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "shop/packs/CheaterDialog.h"
#include "support/ToolHand.h"
#include "ui/buttons/AnimTouchButton.h"

namespace {

using Tool = ToolHand::Tool;
constexpr int PLUS = TilesInfo::TILE_MB_PLUS_BOMB;
// Cells are column first, then row, so HOLE is the right end of the top row on the board of 7
// columns and 6 rows.
constexpr Cell GREEN{3, 2}, NUT{5, 0}, JAR{0, 5}, BOMB{6, 5}, HOLE{6, 0};

struct Use {
  Tool tool;
  int choice;
  // A pointer to a member, to be joined with whichever AppData is at hand: *saved().*stock means
  // (*saved()).*stock.
  int AppData::*stock;
  int StatisticData::*counter;
  const char* sound;
};
// The tests compare tools by number: from the painter on, a tool needs a cell before its choice.
constexpr Use USES[] = {
    {ToolHand::designer, PLUS, &AppData::designerBoostCount, &StatisticData::Boost_DesigPlus,
     "SND_SupBoosterOne"},
    {ToolHand::pistol, 0, &AppData::colorBoostCount, &StatisticData::Boost_Color, "SND_SupBoosterTwo"},
    {ToolHand::painter, 1, &AppData::painterBoostCount, &StatisticData::Boost_Painter, "SND_SupBoosterThree"},
    {ToolHand::iceCream, ToolHand::RIGHT, &AppData::icecreamBoostCount, &StatisticData::Boost_ICE,
     "SND_SupBoosterFore"}};

BoardSetup mixedBoard(int level = 20) {
  BoardSetup setup{.tiles = plainRows(7, 6), .level = level};
  put(setup.tiles, NUT, TilesInfo::TILE_NUTS_DOWN);
  put(setup.tiles, JAR, TilesInfo::TILE_SPEC_BOTTLE);
  put(setup.tiles, BOMB, TilesInfo::TILE_NOCOLOR_BOMB);
  put(setup.tiles, HOLE, TilesInfo::TILE_HOLE);
  return setup;
}

class ToolsTest : public BoardTest {
 protected:
  // Reads through a new AppData, so the answer comes from what was saved and not from the object
  // the game is using.
  static int onDisk(int AppData::*stock) {
    const auto reader = make<AppData>();
    reader->initialize();
    return *reader.*stock;
  }
  // Gives an empty string both when the button has no text and when its text is hidden, as it is
  // while the tool is armed.
  static std::string shownStock(Tool tool) {
    const auto texts = all<TextField>(*ToolHand::button(tool)->content);
    return texts.empty() || !texts[0]->visible() ? "" : texts[0]->text();
  }
  // '#' where something of the HUD's layer catches the touch.
  static Rows covered() {
    Rows rows(PlayedBoard::solver().vertLen());
    for (int row = 0; row < std::ssize(rows); ++row)
      for (int col = 0; col < PlayedBoard::solver().horLen(); ++col) {
        const Point place = TileCreator::getInstance().getPositionByColRowGlobal(col, row);
        // Unlike a check for the shadow's own picture, this counts a hit on any node of the layer.
        rows[row] += level()->layers->gameMenu->hitTest(place) ? '#' : '.';
      }
    return rows;
  }

  ToolHand hand{board};
};

TEST_F(ToolsTest, AUnitIsSpentAndSavedWithTheLastTouch) {
  for (const auto& [tool, choice, stock, counter, sound] : USES) {
    SCOPED_TRACE(tool);
    board.open(mixedBoard());
    hand.tap(tool);
    EXPECT_EQ(shownStock(tool), "");
    for (const Use& other : USES) EXPECT_EQ(hand.button(other.tool)->isEnabled(), other.tool == tool);
    if (tool == ToolHand::designer) hand.choose(choice);
    if (tool >= ToolHand::painter) board.tap(GREEN);
    // The tool now lacks only its last touch, and waiting must not spend the unit.
    driver.step(90);
    EXPECT_EQ(*saved().*stock, 3);

    // For the painter and the ice cream the last touch is the choice, for the other two it is the
    // cell.
    tool >= ToolHand::painter ? hand.choose(choice) : board.tap(GREEN);
    EXPECT_EQ(onDisk(stock), 2);
    EXPECT_EQ(shownStock(tool), "2");
    EXPECT_EQ(level()->_statisticData.*counter, 1);
    EXPECT_TRUE(level()->isBoosterUsed());
    // Sounds add up over the whole loop, but each tool has one of its own, so the count is 1 every
    // time.
    EXPECT_EQ(played(sound), 1);

    hand.tap(tool);  // the board is busy
    EXPECT_EQ(shownStock(tool), "2");
    board.settle();
    EXPECT_EQ(*saved().*stock, 2);
    // A tool does not use up a move.
    EXPECT_EQ(level()->movesLeft(), 20);
    for (const Use& other : USES) EXPECT_TRUE(hand.button(other.tool)->isEnabled());
  }
}

TEST_F(ToolsTest, CancellingAtAnyStepCostsNothingAndLeavesNothing) {
  board.open(mixedBoard());
  // Lets the new board come to rest, so that the rows and the child count are fair to compare with
  // later.
  driver.step(60);
  const Rows before = board.rows();
  const int children = level()->layers->gameMenu->childCount();
  for (const Use& use : USES) {
    // With 0 the tool is put down right after it was picked up. With 5 and 100 it is first taken
    // as far as it goes without being spent, then put down early or late.
    for (const int framesAimed : {0, 5, 100}) {
      SCOPED_TRACE(testing::Message() << use.tool << " after " << framesAimed);
      hand.tap(use.tool);
      if (framesAimed > 0 && use.tool == ToolHand::designer) hand.choose(PLUS);
      if (framesAimed > 0 && use.tool >= ToolHand::painter) board.tap(GREEN);
      driver.step(framesAimed);
      hand.tap(use.tool);
      // Counted after the cancel, so that a wobble still running on afterwards shows up as a
      // difference.
      const int wobbles = played("SND_IceWobble");
      driver.step(60);
      EXPECT_EQ(shownStock(use.tool), "3");
      EXPECT_TRUE(board.takesInput());
      EXPECT_EQ(level()->layers->gameMenu->childCount(), children);
      EXPECT_TRUE(all<AnimTouchButton>(*level()->layers->gameMenu).empty());
      EXPECT_EQ(played("SND_IceWobble"), wobbles);
    }
  }
  EXPECT_EQ(board.rows(), before);
  EXPECT_FALSE(level()->isBoosterUsed());
}

TEST_F(ToolsTest, ARefusedStoneGetsASignAndTheToolStaysArmed) {
  const std::pair<Tool, Cell> cases[] = {{ToolHand::designer, NUT},
                                         {ToolHand::pistol, JAR},
                                         {ToolHand::painter, JAR},
                                         {ToolHand::iceCream, BOMB}};
  for (int refusals = 1; const auto& [tool, cell] : cases) {
    SCOPED_TRACE(tool);
    board.open(mixedBoard());
    hand.tap(tool);
    if (tool == ToolHand::designer) hand.choose(PLUS);
    board.tap(cell);
    // Sounds are not forgotten when a new board opens, so the expected count grows from 1 to 4
    // with the cases.
    EXPECT_EQ(played("SND_CanSetBooster"), refusals++);
    // The sign is still fully opaque after 28 frames and has gone by 28 + 35 = 63.
    driver.step(28);
    ASSERT_EQ(level()->layers->effect->childCount(), 1);
    EXPECT_EQ(level()->layers->effect->childAt(0)->alpha(), 1);
    driver.step(35);
    EXPECT_EQ(level()->layers->effect->childCount(), 0);
    EXPECT_EQ(hand.button(tool)->stock(), 3);
    EXPECT_NE(level()->boosterSelectedId, -1);
  }
}

TEST_F(ToolsTest, TwoFingersOnTheFanSpendOneUnit) {
  board.open(mixedBoard());
  hand.tap(ToolHand::painter);
  board.tap(GREEN);
  driver.step(20);
  const auto fan = hand.choosers();
  // Both fingers are down on different choices before either is lifted, so the second must find
  // the unit already spent or the fan closed.
  for (const int finger : {0, 1}) {
    const Point middle = hand.middleOf(*fan[finger]);
    driver.down(middle.x, middle.y, finger);
  }
  driver.up(0);
  driver.up(1);
  board.settle();
  EXPECT_EQ(saved()->painterBoostCount, 2);
}

TEST_F(ToolsTest, AnEmptyStockLeadsToTheShop) {
  for (const Use& use : USES) {
    *saved().*use.stock = 0;
    board.open(mixedBoard());
    int asked = 0;
    level()->boosterEvent.addListener([&](Object*, int number) { asked = number; });
    hand.tap(use.tool);
    EXPECT_EQ(asked, use.tool);
    // No shadow means that the tool was not armed.
    EXPECT_EQ(level()->screenShad, nullptr);
  }
}

TEST_F(ToolsTest, EachOpensAtItsLevel) {
  // The tool number lives outside the turns of the loop and is raised at the end of each, in step
  // with the levels. For the first tool, level 9 must give no click and no shadow, and level 10
  // both.
  for (int tool = ToolHand::designer; const int first : {10, 12, 15, 17}) {
    for (const int number : {first - 1, first}) {
      board.open(mixedBoard(number));
      const int clicks = played("ClickS");
      hand.tap(Tool(tool));
      EXPECT_EQ(played("ClickS") - clicks, number == first) << number;
      EXPECT_EQ(level()->screenShad != nullptr, number == first) << number;
    }
    ++tool;
  }
}

TEST_F(ToolsTest, ALockedAccountIsToldSo) {
  board.open(mixedBoard());
  saved()->setIsCheater(true);
  hand.tap(ToolHand::pistol);
  // Taken back before the checks, because a failed ASSERT would leave the test at once.
  saved()->setIsCheater(false);
  EXPECT_EQ(level()->boosterSelectedId, -1);
  ASSERT_EQ(board.screen()->dialogs().size(), 1u);
  EXPECT_TRUE(std::dynamic_pointer_cast<CheaterDialog>(board.screen()->dialogs()[0]));
}

TEST_F(ToolsTest, TheFanOffersTheOtherColoursAndOpensAwayFromEdges) {
  const struct {
    Cell target;
    std::vector<std::pair<int, int>> colourAndDegrees;
  } cases[] = {{GREEN, {{5, 67}, {4, 22}, {2, -23}, {1, -68}}},
               {{0, 1}, {{5, 158}, {4, 113}, {2, 68}, {1, 23}}},
               {{6, 3}, {{5, -22}, {4, -67}, {2, -112}, {1, -157}}}};
  for (const auto& [target, expected] : cases) {
    board.open(mixedBoard());
    hand.tap(ToolHand::painter);
    board.tap(target);
    const Point centre = TileCreator::getInstance().getPosByColRowGlobNum(target);
    std::vector<std::pair<int, int>> fan;
    for (const auto& button : hand.choosers()) {
      // The vertical axis points down on the stage, hence the reversed difference. With right
      // before up in atan2, 0 degrees is straight up and 90 is to the right. The fan of GREEN thus
      // spreads evenly about the top, from 67 to -68, while the one at the left edge lies between
      // 158 and 23, all to the right.
      const double right = button->x() - centre.x, up = centre.y - button->y();
      fan.emplace_back(button->setTileId, std::lround(std::atan2(right, up) * 180 / std::numbers::pi));
      EXPECT_NEAR(std::hypot(right, up), DeviceAdapt::adaptSize(76), 0.01);
    }
    EXPECT_EQ(fan, expected);
  }
}

TEST_F(ToolsTest, TheShadowLeavesOpenOnlyWhatCanBeAimedAt) {
  board.open(mixedBoard());
  hand.tap(ToolHand::iceCream);
  // Before aiming, the hole is the only cell that cannot be touched.
  EXPECT_EQ(covered(), (Rows{"......#", ".......", ".......", ".......", ".......", "......."}));
  board.tap({2, 4});
  // After aiming at column 2, row 4, that column stays open from row 1 down to the aimed cell.
  EXPECT_EQ(covered(), (Rows{"#######", "##.####", "##.####", "##.####", "##.####", "#######"}));
}

TEST_F(ToolsTest, BothSidesOfTheIceCreamCanBeReachedAtTheEdges) {
  for (const Cell target : {Cell{0, 0}, Cell{6, 1}}) {
    board.open(mixedBoard());
    hand.tap(ToolHand::iceCream);
    board.tap(target);
    driver.step(60);
    ASSERT_EQ(hand.choosers().size(), 2u);
    for (const auto& button : hand.choosers()) {
      const Rect box = button->getBounds(button->parent());
      EXPECT_TRUE(box.left >= 0 && box.right() <= Main::stageWidth && box.top >= 0);
    }
  }
}

TEST_F(ToolsTest, ABreathingObjectKeepsItsOwnSize) {
  const auto object = make<Container>();
  object->setScale(0.5);
  const auto breathing = make<AnimatorOne>(object);
  // Breathing swings 3 percent about the object's own scale: 0.5 * 1.03 = 0.515 and 0.5 * 0.97 =
  // 0.485. It starts at the larger end, and 24 frames take it to the other. The 7 frames while it
  // is stopped must not count.
  for (const double scale : {0.515, 0.485, 0.515}) {
    EXPECT_NEAR(object->scaleY(), scale, 0.0001);
    breathing->stop();
    driver.step(7);
    breathing->resume();
    driver.step(24);
  }
  breathing->destroy();
  driver.step(12);
  // The last turn of the loop ended at 0.485, and after destroy() the scale has to stay there.
  EXPECT_NEAR(object->scaleY(), 0.485, 0.0001);
}

TEST(ToolPictures, EveryChoiceIsWholeOnTheStage) {
  for (const auto& [width, height] : {std::pair{768, 1024}, {1080, 2400}}) {
    PlayedBoard board(width, height);
    ToolHand hand(board);
    board.game()->data->colorBoostCount = 120;
    board.game()->data->painterBoostCount = 45;
    board.open(mixedBoard());
    for (const Use& use : USES) {
      hand.tap(use.tool);
      // A plain tile would fire the pistol at once, and there would be no aiming left to draw.
      if (use.tool != ToolHand::designer) board.tap(use.tool == ToolHand::pistol ? NUT : Cell{1, 3});
      board.driver.step(use.tool == ToolHand::iceCream ? 50 : 25);
      board.picture("tool_" + std::to_string(use.tool) + '_' + std::to_string(width));
      for (const auto& button : hand.choosers()) {
        const Point middle = hand.middleOf(*button);
        // The radius follows the width of the stage: 30 at 768 and about 42 at 1080.
        const double radius = 60.0 * width / 1536;
        EXPECT_TRUE(middle.x >= radius && middle.x <= width - radius) << use.tool << " at " << width;
      }
      // The second tap puts the tool down unspent, and the frames after it clear the stage for the
      // next one.
      hand.tap(use.tool);
      board.driver.step(60);
    }
  }
}

}  // namespace
