/*
 * Drives a level's goals, colours and rules through the editor's dialogs and compares the level
 * that results. Touches go through the shared hand, and results are read back with level(), which
 * has the editor recount its goals before the copy is taken. Goals are compared as kind:count
 * pairs joined by commas, so one string pins both amounts and order. Each test starts on a new
 * level of seven columns, five rows and colours 1 to 6.
 */
#include "EditorHand.h"
#include "editor/dialogs/ColorsSelectingDialog.h"
#include "editor/dialogs/ContiniusTilesIndicatorPanel.h"
#include "editor/dialogs/SmallColorCountDialog.h"
#include "editor/dialogs/TaskElem.h"
#include "editor/dialogs/TasksCreationDialog.h"
#include "editor/dialogs/TasksSortingDialog.h"
#include "editor/dialogs/grids/ColorsCountPanel.h"
#include "editor/dialogs/grids/PercentPanel.h"
#include "play/LevelLayers.h"
#include "support/All.h"

using namespace Tools;
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

class EditorGoalsTest : public EditorTest {
 protected:
  static std::string goals() { return tasksText(level().elementTasks, false); }
  // The place counts the panels shown at the moment, so it shifts when a tick adds or removes a
  // rule above it.
  static Ref<Container> rulePanel(int place) {
    return dialog<TasksCreationDialog>()->rulePanels.at(place)->content;
  }
  // Takes the first text of each panel as its title, so a panel must hold at least one text.
  static std::vector<std::string> ruleTitles() {
    std::vector<std::string> titles;
    for (const auto& panel : dialog<TasksCreationDialog>()->rulePanels)
      titles.push_back(EditorHand::textsIn(panel->content).front());
    return titles;
  }
  void order(int place, const std::string& label) {
    hand.pressIn(dialog<TasksSortingDialog>()->cells().at(place)->content, label);
  }
  // A column's label reads "D" while it follows the level's colours and "C" once it has its own.
  // Both are kept, so the index stays the column's number whatever was changed before.
  void openColumn(int col) {
    auto labels = all<TextField>(*editor()->layers->tile);
    std::erase_if(labels, [](const auto& text) { return text->text() != "D" && text->text() != "C"; });
    driver.tap(*labels.at(col));
  }
  void tickInColumn(std::initializer_list<int> places) {
    for (const int place : places)
      hand.tick(dialog<ColorsSelectingDialog>()->grid->cells().at(place)->content);
  }
};

}  // namespace

// Goals that come from the board lead the list, and the one set by hand follows. The 61:7 is three
// cells of CHOCOLATE_1 at 1 each and two of CHOCOLATE_2 at 2 each, since the ring took the place
// of the third. The 14:7 is two nuts on the board and the 5 still to come.
TEST_F(EditorGoalsTest, TheBoardGivesItsGoalsAndTakesThemBack) {
  hand.setGoals({{3, 4}});
  hand.use(CHOCOLATE_1, {{0, 0}, {1, 0}, {2, 0}});
  hand.use(CHOCOLATE_2, {{3, 0}, {4, 0}, {5, 0}});
  hand.use(RING_4, {{5, 0}});
  hand.use(SOCK_S, {{0, 1}});
  hand.use(CHEST, {{1, 1}, {2, 1}});
  hand.use(MIXER, {{3, 1}});
  hand.use(NUT, {{4, 1}, {5, 1}});
  hand.use(BUBBLE, {{0, 2}, {1, 2}, {2, 2}});
  hand.use(BASKET, {{0, 4}});
  hand.press("OK");
  editor()->dropDonwObj.totalCount = 5;
  editor()->setTasks({{56, 3}});
  EXPECT_EQ(goals(), "57:3,14:7,13:1,12:2,11:1,15:1,61:7,3:4");
  EXPECT_EQ(editor()->dropDonwObj.maxOnStage, 2);
  EXPECT_EQ(editor()->bubbleObj.maxOnStage, 3);

  // Painting over all 35 cells must take back each goal the board gave, along with the totals in
  // its rules; only 3:4 remains, renumbered to index 0.
  hand.choose(RANDOM);
  for (int row = 0; row < 5; ++row)
    for (int col = 0; col < 7; ++col) hand.tap({col, row});
  EXPECT_EQ(level().getElementTasksString(), "3:4:0");
  EXPECT_EQ(level().contTiles.at(0), (ContiniusTiles{.type = 14}));
  EXPECT_EQ(level().contTiles.at(1), (ContiniusTiles{.type = 57, .minMoves = 1, .maxMoves = 1}));
}

// Without the second argument, setTasks takes a total for a kind and leaves other kinds alone.
// Kind 1 starts with 10 + 5 = 15: a total of 20 raises the last goal to 10, 12 lowers it to 2, and
// 8 uses up the last goal and cuts the first to 8. A kind not yet listed is appended, unless its
// total is 0.
TEST_F(EditorGoalsTest, ANewTotalChangesTheLastGoalsOfItsKind) {
  const std::pair<ElementTask, const char*> cases[] = {
      {{1, 20}, "1:10,2:3,1:10"}, {{1, 15}, "1:10,2:3,1:5"},   {{1, 12}, "1:10,2:3,1:2"},
      {{1, 10}, "1:10,2:3"},      {{1, 8}, "1:8,2:3"},         {{1, 0}, "2:3"},
      {{4, 0}, "1:10,2:3,1:5"},   {{4, 6}, "1:10,2:3,1:5,4:6"}};
  for (const auto& [total, expected] : cases) {
    editor()->setTasks({{1, 10}, {2, 3}, {1, 5}}, true);
    editor()->setTasks({total});
    EXPECT_EQ(goals(), expected);
    // The editor's own list is counted as well, so that a goal brought down to zero cannot linger
    // there.
    EXPECT_EQ(editor()->elementTasks.size(), 1u + std::ranges::count(std::string_view(expected), ','));
  }
}

TEST_F(EditorGoalsTest, CountersStartAtTheSumRepeatWhileHeldAndStopAtZero) {
  editor()->setTasks({{1, 4}, {2, 1}, {1, 6}}, true);
  hand.press("Tasks");
  EXPECT_THAT(hand.textsIn(hand.goalCell(1)), Contains("10"));
  // Three presses on a count of 1 must stop at 0, which removes the goal.
  hand.pressIn(hand.goalCell(2), "-", 3);
  // The plus of kind 3 is held down by raw touches, because pressIn lifts the finger after each
  // tap. Held for 25 steps it counts to 4, as 3:4 shows. Kind 1 was not touched and stays split in
  // two.
  const Point plus = hand.pixelOf({200 + 2 * 86 + 38, 390});
  driver.down(plus.x, plus.y);
  driver.step(25);
  driver.up();
  hand.press("OK");
  EXPECT_EQ(goals(), "1:4,1:6,3:4");
}

TEST_F(EditorGoalsTest, AnUntickedColourLeavesGoalsColumnsAndBoard) {
  hand.setGoals({{6, 3}, {1, 2}});
  hand.use(jam(1), {{0, 0}});
  hand.use(fixed(6), {{0, 0}});
  hand.use(LOCK_2, {{0, 0}});
  hand.use(BUBBLE, {{0, 0}});
  openColumn(1);
  // Column 1 starts with colours 1 to 6, so these five ticks leave it only 6. Unticking 6 for the
  // level then empties the column, which must fall back to the level's list.
  tickInColumn({0, 1, 2, 3, 4});
  hand.press("OK");
  hand.setGoals({}, {6});

  EXPECT_EQ(goals(), "57:1,1:2");
  EXPECT_THAT(level().colors, ElementsAre(1, 2, 3, 4, 5));
  for (const ColumnColors& column : level().colColors) EXPECT_EQ(column.colors, level().colors);
  // No stone may keep the colour that left, though what else lay on the painted cell stays: its
  // mark and its bubble.
  hand.solver().forEachStone([](const Ref<StoneBase>& stone) { EXPECT_NE(stone->type, 6); });
  const auto stone = hand.solver().getStone(0, 0);
  EXPECT_TRUE(stone->marked && stone->bubbleCount() == 1 && stone->lockCount() == 0);
}

// Unticking 3 to 6 leaves two colours, so the "OK" inside setGoals opens a warning instead of
// closing the goals. The next "OK" closes only the warning, and kind 7 then serves as the third
// colour.
TEST_F(EditorGoalsTest, ThreeKindsMustBeDealtAndEggsCount) {
  hand.setGoals({}, {3, 4, 5, 6});
  ASSERT_TRUE(dialog<SmallColorCountDialog>());
  hand.press("OK");
  ASSERT_EQ(openDialogs(), 1u);
  hand.tick(hand.goalCell(7));
  hand.press("OK");
  EXPECT_EQ(openDialogs(), 0u);
  EXPECT_THAT(level().colors, ElementsAre(1, 2, 7));
}

// Panels stand in a fixed order: kind 9 (Bottles) comes before 7 (Eggs) although it was ticked
// later.
TEST_F(EditorGoalsTest, RulesAreShownForWhatTheLevelHasAndKeepTheirValues) {
  hand.use(NUT, {{0, 0}});
  hand.use(BUBBLE, {{1, 1}, {2, 1}});
  hand.press("Tasks");
  EXPECT_THAT(ruleTitles(), ElementsAre("Drop down", "Bubles"));
  hand.tick(hand.goalCell(7));
  hand.tick(hand.goalCell(9));
  EXPECT_THAT(ruleTitles(), ElementsAre("Drop down", "Bubles", "Bottles", "Eggs"));

  // The last argument picks the counter within a panel: 0 is the total and 3 the most on stage.
  // The nuts' total of 4 is added to the one on the board, giving 14:5, while the bubbles' total
  // of 3 is itself the goal.
  hand.pressIn(rulePanel(0), "+", 4, 0);
  hand.pressIn(rulePanel(0), "-", 2, 1);
  hand.pressIn(rulePanel(0), "+", 1, 3);
  hand.pressIn(rulePanel(1), "-", 2, 0);
  hand.pressIn(rulePanel(1), "+", 1, 0);
  hand.pressIn(rulePanel(2), "+", 6, 2);
  // Unticking bottles hides their panel, yet the saved rule must still hold the 7 reached by six
  // presses from 1.
  hand.tick(hand.goalCell(9));
  EXPECT_THAT(ruleTitles(), ElementsAre("Drop down", "Bubles", "Eggs"));
  hand.press("OK");
  EXPECT_EQ(goals(), "57:3,14:5");
  EXPECT_EQ(level().contTiles, (std::vector<ContiniusTiles>{
                                   {14, 4, 0, 0, 2}, {57, 3, 1, 1, 2}, {9, 0, 1, 7, 0}, {7, 0, 1, 1, 0}}));
}

TEST_F(EditorGoalsTest, StarsArePercentagesOfGoalsAndMoves) {
  editor()->setTasks({{1, 21}, {2, 10}});
  hand.press("Tasks");
  const auto panel = dialog<TasksCreationDialog>()->percentsPanel->content;
  EXPECT_THAT(hand.textsIn(panel), IsSupersetOf({"1 star %", "131", "3 star %", "196"}));
  hand.pressIn(panel, "-", 25, 0);
  hand.pressIn(panel, "+", 10, 1);
  EXPECT_THAT(hand.textsIn(panel), Contains("262"));
  hand.press("OK");
  EXPECT_THAT(level().percents, ElementsAre(0, 200));
}

TEST_F(EditorGoalsTest, AColumnHasItsOwnColoursAndGainsThoseOfTheLevel) {
  hand.setGoals({}, {4});
  openColumn(2);
  tickInColumn({3, 4, 5});  // the level lacks the first of them
  hand.press("OK");
  // Place 3 is colour 4, which the level lacks, so its tick does nothing; the other two remove 5
  // and 6. When 4 returns to the level, the column gains it but not the two taken out by hand.
  EXPECT_THAT(level().colColors.at(2).colors, ElementsAre(1, 2, 3));
  EXPECT_TRUE(hand.shown("C"));

  hand.setGoals({}, {4});
  EXPECT_THAT(level().colColors.at(2).colors, ElementsAre(1, 2, 3, 4));
  openColumn(2);
  hand.press("Default");
  hand.press("OK");
  EXPECT_EQ(level().colColors.at(2).colors, level().colors);
  EXPECT_FALSE(hand.shown("C"));
}

// Each case presses one button on one goal of the same list. "+" moves a goal forward, "split"
// halves 5 into 2 and 3, and "con" adds a goal to an earlier one of its kind, so 1:1 joins 1:6 as
// 1:7. "up" and "dn" pass a single unit to the neighbour of the same kind, and a goal left with
// none disappears. Without such a neighbour nothing changes.
TEST_F(EditorGoalsTest, GoalsAreMovedSplitJoinedAndShared) {
  struct Case {
    int place;
    const char *label, *expected;
  };
  const Case cases[] = {{0, "+", "1:6,2:5,14:4,1:1,3:3"},     {4, "-", "1:6,2:5,14:4,1:1,3:3"},
                        {2, "-", "1:6,2:5,14:4,1:1,3:3"},     {2, "+", "1:6,14:4,2:5,1:1,3:3"},
                        {3, "+", "1:6,2:5,1:1,14:4,3:3"},     {1, "split", "1:6,2:2,2:3,14:4,1:1,3:3"},
                        {2, "split", "1:6,2:5,14:4,1:1,3:3"}, {4, "split", "1:6,2:5,14:4,1:1,3:3"},
                        {0, "con", "1:6,2:5,14:4,1:1,3:3"},   {3, "con", "1:7,2:5,14:4,3:3"},
                        {3, "up", "1:7,2:5,14:4,3:3"},        {0, "dn", "1:5,2:5,14:4,1:2,3:3"},
                        {1, "dn", "1:6,2:5,14:4,1:1,3:3"}};
  editor()->_isUseDefaultTaskSorting = false;
  for (const auto& [place, label, expected] : cases) {
    editor()->setTasks({{1, 6, 0}, {2, 5, 1}, {14, 4, 2}, {1, 1, 3}, {3, 3, 4}}, true);
    hand.press("Tsk.ord.");
    order(place, label);
    hand.press("OK");
    EXPECT_EQ(goals(), expected) << label << " on " << place;
    // The goals must be renumbered after a move, split or join, so the last index is always the
    // size less one.
    EXPECT_EQ(level().elementTasks.back().indx, std::ssize(level().elementTasks) - 1);
  }
}

TEST_F(EditorGoalsTest, AnOrderLastsUntilTheBoardChanges) {
  hand.use(CHEST, {{0, 0}, {0, 4}, {6, 0}});
  hand.press("Tsk.ord.");
  EXPECT_EQ(openDialogs(), 0u) << "one goal has no order";
  hand.setGoals({{1, 2}});
  // The changes run in turn on one board that starts with three chests. Losing row 4 removes one,
  // losing column 6 another, and the tap paints a new one, as CHEST is still the chosen tool.
  // After each, the chests lead again and the order set by hand is gone.
  const std::pair<std::function<void()>, const char*> changes[] = {
      {[&] { hand.tapAt(EditorHand::LESS_ROWS); }, "12:2,1:2"},
      {[&] { hand.tapAt(EditorHand::LESS_COLUMNS); }, "12:1,1:2"},
      {[&] {
         hand.tap({1, 1});
       },
       "12:2,1:2"}};
  for (const auto& [change, expected] : changes) {
    hand.press("Tsk.ord.");
    order(1, "+");
    hand.press("OK");
    EXPECT_TRUE(goals().starts_with("1:2,12:"));
    change();
    EXPECT_EQ(goals(), expected);
  }
}
