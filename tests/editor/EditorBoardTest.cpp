/*
 * Works the level editor's board by hand and reads the results from the level as it would be
 * saved. Tools are chosen from the palettes and used on cells, given by column and row from 0;
 * codes() then describes one cell and objects() the pieces that may span several. Some tests
 * reopen a level to compare what was drawn during editing with what is drawn from the data, or to
 * start from data that the tools would not make. The board's solver is shared, so values left by
 * another level matter.
 */
#include "EditorHand.h"
#include "board/BackTile.h"
#include "editor/dialogs/SpecialPlatformTaskDialog.h"
#include "editor/palettes/ElementsPanelsContainer.h"
#include "editor/panels/EditorBigPanel.h"
#include "rules/levels/IntList.h"
#include "support/ArtIn.h"

using namespace Tools;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class EditorBoardTest : public EditorTest {
 protected:
  // Stone, back tile and what lies on the stone, as they are saved. A plain back tile counts as 0.
  static std::string codes(Cell cell) {
    const EditingLevelData now = level();
    const int back = codeAt(now.backTilesArr, cell.col, cell.row);
    return joined(std::array{codeAt(now.tilesArr, cell.col, cell.row), back > 0 && back < 61 ? 0 : back,
                             codeAt(now.specTilesArr, cell.col, cell.row)});
  }
  // An object reads as type, column, row and size: "11,1,1 3:1" is type 11 at column 1, row 1,
  // three wide and one high. Each call also checks that the board shows as many views as there are
  // saved objects.
  static std::vector<std::string> objects() {
    std::vector<std::string> found;
    for (const SpecialElemsTask& object : level().platforms)
      found.push_back(joined(std::array{object.type, object.pos.col, object.pos.row}) + " " +
                      object.getDimensionsString());
    EXPECT_EQ(editor()->viewMultiTilesVec.size(), found.size());
    return found;
  }
  // Does nothing without a dialog, so it can follow the use of any tool.
  void closeDialog() {
    if (openDialogs() > 0) hand.press("OK");
  }
  // Each event moves the finger by one pixel within the cell and is followed by a step, so events
  // counts how long it stays there.
  void slide(Cell to, int events) {
    const Point place = hand.placeOf(to);
    for (int i = 0; i < events; ++i) {
      driver.move(place.x + i, place.y);
      driver.step();
    }
  }
  // The finger stays down until the test lifts it.
  void putDown(Cell cell, int finger = 0) { driver.down(hand.placeOf(cell).x, hand.placeOf(cell).y, finger); }
};

}  // namespace

TEST_F(EditorBoardTest, ANewLevelIsSevenByFiveRandomCandies) {
  const EditingLevelData now = level();
  EXPECT_EQ(now.tilesArr, Solver::createEmptyArr(7, 5));
  EXPECT_EQ(now.backTilesArr, Solver::createEmptyArr(7, 5));
  EXPECT_EQ(joined(std::array{now.num, now.difficult, now.moves, now.pointsToOneStar}), "1,1,25,40");
  EXPECT_THAT(now.percents, ElementsAre(100, 150));
  EXPECT_EQ(now.author, "office");
  // No id has been given to the level yet.
  EXPECT_EQ(saved().levelID, -1);
  EXPECT_EQ(editor()->editorBigPanel->activePanel, hand.panelOf(RANDOM));
}

TEST_F(EditorBoardTest, EveryToolLeavesItsCodes) {
  // One list for each palette, in the order of its tools. The sizes are compared too, so a new
  // tool needs a new entry.
  const std::vector<std::vector<std::string>> expected = {
      {"1,0,0", "2,0,0", "3,0,0", "4,0,0", "5,0,0", "6,0,0", "7,0,0", "8,0,0", "9,0,0", "20,0,0", "21,0,0",
       "22,0,0", "23,0,0", "24,0,0", "25,0,0"},
      {"200,200,0", "31,61,0", "31,0,51", "0,0,0",   "31,62,0", "31,0,52", "-1,-1,0", "31,0,53",
       "31,0,54",   "31,70,0", "31,0,55", "31,70,0", "31,70,0", "31,70,0", "31,70,0", "31,70,0",
       "31,70,0",   "31,71,0", "31,72,0", "31,73,0", "31,74,0", "56,0,56", "31,0,57"},
      {"40,0,0", "42,0,0", "41,0,0", "43,0,0", "44,0,0"},
      {"31,0,0", "32,0,0", "33,0,0", "34,0,0", "35,0,0", "11,0,0", "12,0,0", "13,0,0", "14,0,0", "15,0,0",
       "15,0,0", "15,0,0", "16,0,0", "16,0,0"}};
  const Cell cell{1, 1};
  std::vector<int> ringColours;
  std::vector<std::string> placed;
  for (int palette = 0; palette < std::ssize(expected); ++palette) {
    ASSERT_EQ(editor()->editorBigPanel->strip->palettes()[palette]->tools().size(), expected[palette].size());
    for (int number = 1; number <= std::ssize(expected[palette]); ++number) {
      // Puts 31 on the cell first. It remains in the codes wherever the tool changes just the back
      // tile or the lock, as in "31,61,0".
      hand.use({3, 1}, {cell});
      hand.use({palette, number}, {cell});
      closeDialog();
      EXPECT_EQ(codes(cell), expected[palette][number - 1]) << palette << ", " << number;
      EXPECT_FALSE(hand.panelOf(RANDOM)->isActive() && hand.panelOf({3, 1})->isActive());
      // Seven tools leave the same back code 70; they differ in the colour, which is saved beside
      // the grid.
      for (const OtherTileData& ring : level().otherTilesData) ringColours.push_back(ring.int_param_1);
      for (const std::string& object : objects()) placed.push_back(object);
    }
  }
  EXPECT_THAT(ringColours, ElementsAre(1, 2, 3, 4, 5, 6, 7));
  EXPECT_THAT(placed, ElementsAre("11,1,1 3:1", "15,1,1 1:1", "15,1,1 2:2", "15,1,1 2:3", "16,1,1 1:1",
                                  "16,1,1 2:2"));
}

TEST_F(EditorBoardTest, AFixedColourOnItsLikeDoublesAndKeepsTheLock) {
  const Cell cell{2, 2};
  hand.use(jam(1), {cell});
  hand.use(LOCK_3, {cell});
  hand.choose(fixed(2));
  // The first tap replaces the jam and starts the counter at 1. Further taps raise it to 3, after
  // which it begins again at 1; the lock 53 stays throughout.
  for (const int counter : {1, 2, 3, 1, 2}) {
    hand.tap(cell);
    EXPECT_EQ(hand.solver().getStonePnt(cell)->tileCounter(), counter);
    EXPECT_EQ(codes(cell), "2,0,53");
  }
  hand.use(BUBBLE, {cell});
  EXPECT_EQ(codes(cell), "2,0,57");
  hand.use(fixed(2), {cell});
  EXPECT_EQ(codes(cell), "2,0,53");
}

TEST_F(EditorBoardTest, ToolsOnWhatIsThereAlready) {
  // The first tool prepares the board and the second is tested. The codes are those of the second
  // cell; the objects are those of the whole board.
  struct Case {
    const char* what;
    Tool first;
    Cell firstCell;
    Tool second;
    Cell cell;
    std::string codes;
    std::vector<std::string> objects;
  };
  // Sizes explain the cells. A medium sock at 1,1 also covers 2,2, so a tool used there meets the
  // sock. A basket at 5,1 would need columns 5 to 7, and a large sock at 1,3 rows 3 to 5, but the
  // board ends at column 6 and row 4.
  const Case cases[] = {
      {"a back tool on a hole", HOLE, {1, 1}, BELT_LEFT, {1, 1}, "-1,-1,0", {}},
      {"a random candy clears the back", RING_4, {1, 1}, RANDOM, {1, 1}, "0,0,0", {}},
      {"a fixed one does not", CHOCOLATE_2, {1, 1}, NUT, {1, 1}, "14,62,0", {}},
      {"another tool takes the whole sock", SOCK_M, {1, 1}, CHEST, {2, 2}, "12,0,0", {}},
      {"a lock only removes", SOCK_M, {1, 1}, LOCK_1, {2, 2}, "0,0,0", {}},
      {"so does the large soda tool", SODA_S, {1, 1}, SODA_M, {1, 1}, "0,0,0", {}},
      {"the small one selects", SODA_M, {1, 1}, SODA_S, {2, 2}, "16,0,0", {"16,1,1 2:2"}},
      {"a sock tool selects", SOCK_S, {1, 1}, SOCK_L, {1, 1}, "15,0,0", {"15,1,1 1:1"}},
      {"a new object removes what it covers", SOCK_M, {2, 2}, SODA_M, {1, 1}, "16,0,0", {"16,1,1 2:2"}},
      {"also its like", BASKET, {3, 1}, BASKET, {1, 1}, "11,0,0", {"11,1,1 3:1"}},
      {"but not when it does not fit", SODA_S, {6, 1}, BASKET, {5, 1}, "0,0,0", {"16,6,1 1:1"}},
      {"a sock too tall", RANDOM, {0, 0}, SOCK_L, {1, 3}, "0,0,0", {}},
  };
  for (const Case& each : cases) {
    // A new board for each case, so that nothing is left from the one before.
    hand.openNew();
    hand.use(each.first, {each.firstCell});
    closeDialog();
    hand.use(each.second, {each.cell});
    closeDialog();
    EXPECT_EQ(codes(each.cell), each.codes) << each.what;
    EXPECT_EQ(objects(), each.objects) << each.what;
    EXPECT_THAT(level().otherTilesData, IsEmpty()) << each.what;
  }
}

TEST_F(EditorBoardTest, ChocolateAndARingReplaceEachOther) {
  const Cell chocolate{1, 1}, ring{2, 1};
  hand.use(RING_4, {chocolate});
  hand.use(CHOCOLATE_2, {chocolate, ring});
  hand.use(RING_4, {ring});
  EXPECT_EQ(codes(chocolate), "0,62,0");
  EXPECT_EQ(codes(ring), "0,70,0");
  // The ring under the chocolate must take its colour entry with it; the one entry belongs to the
  // new ring.
  EXPECT_EQ(level().otherTilesData.size(), 1u);
  const auto drawn = [&](Cell cell) {
    return artIn(shown(hand.solver().getBackTile(cell.col, cell.row))->content);
  };
  const auto seen = std::array{drawn(chocolate), drawn(ring)};
  // Loading the saved level must give the same pictures as painting it did.
  hand.open(level());
  EXPECT_EQ(seen, (std::array{drawn(chocolate), drawn(ring)}));
}

TEST_F(EditorBoardTest, AFingerPaintsTheCellsItStaysOnOnce) {
  hand.choose(jam(1));
  // One touch over four cells. Those with several events are painted, and once each however many
  // there are; the cell with a single event is passed over.
  putDown({0, 0});
  slide({0, 0}, 3);
  slide({1, 0}, 4);
  slide({2, 0}, 1);  // grazed
  slide({3, 0}, 2);
  driver.up();
  EXPECT_THAT(level().tilesArr[0], ElementsAre(20, 20, 0, 20, 0, 0, 0));
  EXPECT_THAT(level().specTilesArr[0], Each(0));

  // The middle between two diagonal neighbours is the corner where four cells meet, and a tap
  // there paints none of them.
  const Point a = hand.placeOf({4, 2}), b = hand.placeOf({5, 3});
  driver.tap((a.x + b.x) / 2, (a.y + b.y) / 2);
  EXPECT_THAT(level().tilesArr[2], Each(0));
  EXPECT_THAT(level().tilesArr[3], Each(0));
}

TEST_F(EditorBoardTest, ADialogEndsThePaintingOfThatTouch) {
  hand.choose(BASKET);
  putDown({0, 0});
  slide({0, 1}, 3);
  EXPECT_EQ(openDialogs(), 1u);
  const Point ok = hand.pixelOf({768, 70});
  // A second finger presses OK while the first is still down. Moving that first finger on must not
  // place another basket.
  driver.down(ok.x, ok.y, 1);
  driver.up(1);
  slide({0, 2}, 3);
  driver.up();
  EXPECT_EQ(openDialogs(), 0u);
  EXPECT_THAT(objects(), ElementsAre("11,0,0 3:1"));
}

TEST_F(EditorBoardTest, ABasketIsAskedForItsGoalsAgainAtEveryTap) {
  hand.use(BASKET, {{0, 1}});
  hand.pressIn(hand.goalCell(8), "+", 2);
  hand.press("OK");
  hand.tap({0, 3});
  hand.press("OK");
  for (int round = 0; round < 3; ++round) {
    // The basket begins at 0,1 and is three wide, so its last cell opens the dialog as well. Each
    // round adds one to goal 1, which makes 3, and the 2 of goal 8 are kept.
    hand.tap({2, 1});
    ASSERT_TRUE(dialog<SpecialPlatformTaskDialog>());
    hand.pressIn(hand.goalCell(1), "+");
    hand.press("OK");
  }
  EXPECT_EQ(level().platforms.at(0).elementTasks, (std::vector<ElementTask>{{1, 3, 0}, {8, 2, 1}}));
  EXPECT_THAT(level().platforms.at(1).elementTasks, IsEmpty());
}

TEST_F(EditorBoardTest, ASockIsSavedWithItsCountAndNeverWithout) {
  hand.use(SOCK_M, {{1, 1}});
  const auto sock = std::dynamic_pointer_cast<View>(editor()->viewMultiTilesVec.at(0))->content;
  // The sock starts with a count of 5, so three more make 8. Ten less would fall below zero, but
  // the count stops at 1.
  hand.pressIn(sock, "+", 3);
  EXPECT_EQ(level().platforms.at(0).getElementTasksString(), "0:8");
  hand.pressIn(sock, "-", 10);
  EXPECT_EQ(level().platforms.at(0).getElementTasksString(), "0:1");
}

TEST_F(EditorBoardTest, TheBoardGrowsAndShrinksWithinItsLimits) {
  hand.use(SOCK_M, {{1, 3}});
  hand.use(SODA_M, {{3, 0}});
  hand.use(SODA_S, {{0, 0}});
  // Seven columns by five rows shrink to four by four and no further, however often the buttons
  // are tapped. The sock loses its lower row and the medium soda its right column, so both vanish
  // whole; the small one at 0,0 stays.
  hand.tapAt(EditorHand::LESS_ROWS, 3);
  hand.tapAt(EditorHand::LESS_COLUMNS, 5);
  CodeGrid small = Solver::createEmptyArr(4, 4);
  small[0][0] = 16;
  EXPECT_EQ(level().tilesArr, small);
  EXPECT_THAT(objects(), ElementsAre("16,0,0 1:1"));
  EXPECT_EQ(level().colColors.size(), 4u);

  // Here the limits are eight rows and nine columns, though 10 and 11 were asked for. The column
  // colours keep one entry for each column.
  hand.tapAt(EditorHand::MORE_ROWS, 6);
  hand.tapAt(EditorHand::MORE_COLUMNS, 7);
  hand.use(CHOCOLATE_1, {{8, 7}});
  EXPECT_EQ(level().tilesArr.size(), 8u);
  EXPECT_THAT(level().backTilesArr.back(), ElementsAre(0, 0, 0, 0, 0, 0, 0, 0, 61));
  EXPECT_EQ(level().colColors.size(), 9u);
}

TEST_F(EditorBoardTest, RandomCellsAreDealtFromThisLevelAlone) {
  EditingLevelData other = level();
  other.colors = {1, 2, 3};
  // Column 1 allows 3 and 5, but the level has no colour 5, so 3 is all that can be dealt there.
  other.colColors = {{0, {2}}, {1, {3, 5}}};
  hand.solver().colColors = {{2, {6}}};  // of the level that was played last
  hand.open(other);
  for (int row = 0; row < 5; ++row) {
    EXPECT_EQ(hand.solver().getStone(0, row)->type, 2);
    EXPECT_EQ(hand.solver().getStone(1, row)->type, 3);
  }
  // The candies that were dealt are for show: the saved cells stay 0.
  EXPECT_EQ(level().tilesArr, Solver::createEmptyArr(7, 5));
}

TEST_F(EditorBoardTest, ObjectsThatShareAnIdAreToldApart) {
  hand.use(SOCK_S, {{0, 0}});
  hand.use(SODA_S, {{1, 0}});
  EditingLevelData twins = level();
  // Both objects now carry the same id, so it cannot decide which one to remove. Clearing cell 1,0
  // must take the soda and leave the sock.
  twins.platforms[1].id = twins.platforms[0].id;
  hand.open(twins);
  hand.use(RANDOM, {{1, 0}});
  EXPECT_THAT(objects(), ElementsAre("15,0,0 1:1"));
}
