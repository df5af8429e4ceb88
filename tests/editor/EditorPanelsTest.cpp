/*
 * Checks the editor's side panels: the ranges of the steppers, typing a level number, two parts
 * used on their own, and that leaving the editor frees it. Values are read from the level as well
 * as from the saved data, because a new editor picks some of them up from there.
 */
#include "EditorHand.h"
#include "editor/palettes/OtherPanel.h"
#include "editor/panels/EditorBigPanel.h"
#include "support/All.h"
#include "support/EmptyScreen.h"

using testing::ElementsAre;

namespace {
class EditorPanelsTest : public EditorTest {};
}  // namespace

// Difficulty stops at 5, so seven presses up and one down give 4. The number stays at 1 for two
// presses down and then climbs to 3. The new level keeps number, moves and the private flag, which
// the second tap therefore turns off, while difficulty starts at 1 again.
TEST_F(EditorPanelsTest, SteppersKeepToTheirRangesAndTheNextLevelStartsFromThem) {
  driver.step();
  const auto& panel = *editor()->editorBigPanel;
  hand.pressIn(panel.difficultPanel->content, "+", 7);
  hand.pressIn(panel.difficultPanel->content, "-");
  hand.pressIn(panel.levelNumPanel->content, "-", 2);
  hand.pressIn(panel.levelNumPanel->content, "+", 2);
  hand.pressIn(panel.moveCountPanel->content, "-", 30);
  hand.tapAt({405, 115});
  EXPECT_THAT((std::array{level().num, level().difficult, level().moves, saved().isPrivateLevels}),
              ElementsAre(3, 4, 1, 1));
  hand.openNew();
  hand.tapAt({405, 115});
  EXPECT_THAT((std::array{level().num, level().difficult, level().moves, saved().isPrivateLevels}),
              ElementsAre(3, 1, 1, 0));
}

TEST_F(EditorPanelsTest, TheLevelNumberCanBeTyped) {
  hand.tapAt({190, 135});
  // Each case continues from the text the last one left: "2" typed after the initial 1 makes 12.
  for (const auto& [typed, number] : {std::pair{"2", 12}, {".9", 12}, {"x", 0}, {"300", 300}}) {
    driver.type(typed);
    EXPECT_EQ(level().num, number);
    EXPECT_EQ(saved().editorLevelNum, number);
    EXPECT_TRUE(hand.shown(std::to_string(number)));
  }
}

TEST_F(EditorPanelsTest, ThePartsThatNoPanelPlacesWork) {
  const auto counter = make<ColorCountPanel>(Point{100, 200}, 4);
  const auto picker = make<OtherPanel>(Point{400, 200});
  for (const auto& part : {counter->content, picker->content}) hand.screen()->content->addChild(part);
  // Three presses from 4 stop at 3, the fewest colours the panel allows.
  hand.pressIn(counter->content, "-", 3);
  EXPECT_THAT(counter->getColorsArr(), ElementsAre(1, 2, 3));
  EXPECT_EQ(saved().editorColorMaxCnt, 3);

  const auto pictures = all<Image>(*picker->content).size();
  // The picker cycles through 13 states. State 0 shows no extra picture, so the thirteenth tap
  // returns to the number counted before the loop.
  for (int tap = 1; tap <= 13; ++tap) {
    driver.tap(*picker->content);
    EXPECT_EQ(picker->selectedOtherNum(), tap % 13);
    EXPECT_EQ(all<Image>(*picker->content).size(), pictures + (tap < 13));
    for (const auto& picture : all<Image>(*picker->content)) EXPECT_TRUE(picture->texture()) << tap;
  }
}

TEST_F(EditorPanelsTest, NothingOfTheEditorOutlivesItsScreen) {
  const auto visit = [&] {
    hand.openNew();
    hand.use(Tools::SOCK_L, {{0, 0}});
    hand.press("Tasks");
    hand.press("2x");
    // Holding a reference shows that leaving the screen itself clears the current editor, rather
    // than the last reference going away. It is released when the visit ends.
    const auto held = editor();
    hand.changeTo(make<EmptyScreen>());
    EXPECT_FALSE(editor() || EditorBoard::current());
    driver.step(60);
  };
  // The first visit creates what the program keeps for good, so only growth during the second
  // counts as a leak.
  visit();
  const long living = Driver::livingObjects();
  visit();
  EXPECT_EQ(Driver::livingObjects(), living) << Driver::livingByClass();
}
