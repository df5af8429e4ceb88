/*
 * Builds one level by touch from an empty start and takes a picture at each stage, once for each
 * stage size. Before a picture is taken, the scene is checked for texts that run off the stage.
 * The steps depend on each other, since later dialogs show the board, goals and colours made
 * earlier. The test has a game of its own for each size, so it checks the driver's errors itself
 * at the end.
 */
#include "EditorHand.h"
#include "editor/dialogs/ColorsSelectingDialog.h"
#include "editor/dialogs/SavedLevelDialog.h"
#include "editor/dialogs/TaskElem.h"
#include "editor/dialogs/TasksSortingDialog.h"
#include "editor/dialogs/grids/ColorsCountPanel.h"
#include "play/LevelLayers.h"
#include "support/All.h"
#include "support/Pictures.h"

using namespace Tools;

namespace {

struct Shape {
  const char* name;
  int width, height;
};

// Every text is on the stage as a whole, except on the strip, which is wider.
void expectTextsOnStage(const std::string& scene) {
  const Node& root = *program().root();
  // Texts that begin in the lowest 350 units belong to the strip and are skipped. The slack lets a
  // text's bounds reach 8 units past the left, top or right edge.
  const double strip = Main::stageHeight - DeviceAdapt::adaptSize(350), slack = DeviceAdapt::adaptSize(8);
  for (const auto& text : all<TextField>(*program().root())) {
    const Rect area = text->getBounds(&root);
    if (text->text().empty() || area.top > strip) continue;
    if (area.right() <= 0 || area.bottom() <= 0) continue;  // the closed cheat menu
    EXPECT_TRUE(area.left > -slack && area.top > -slack && area.right() < Main::stageWidth + slack)
        << scene << ": " << text->text();
  }
}

class EditorPicturesTest : public testing::TestWithParam<Shape> {};

}  // namespace

// A level is made from an empty start; docs/levels.md shows these pictures.
TEST_P(EditorPicturesTest, ALevelIsMade) {
  EditorHand hand("office", GetParam().width, GetParam().height);
  // The 32 frames let a dialog or screen settle before texts are measured and the picture is
  // taken.
  const auto take = [&](const std::string& scene) {
    hand.driver.step(32);
    expectTextsOnStage(scene);
    Pictures::take(hand.driver, std::string("editor-") + GetParam().name + "-" + scene);
  };
  hand.openNew();
  take("new");
  hand.press("Play");
  take("no-goals");
  hand.press("OK");

  // The board must grow first: from 7 by 5 to 9 columns and 8 rows, so that column 8 and row 7
  // exist for the tools below.
  hand.tapAt(EditorHand::MORE_ROWS, 3);
  hand.tapAt(EditorHand::MORE_COLUMNS, 2);
  hand.use(HOLE, {{0, 0}, {8, 0}});
  hand.use(EMPTY, {{1, 0}});
  hand.use(fixed(2), {{2, 0}, {2, 0}});
  hand.use(jam(4), {{3, 0}});
  hand.use(CHOCOLATE_1, {{3, 3}, {5, 3}});
  hand.use(CHOCOLATE_2, {{4, 3}});
  hand.use(LOCK_3, {{4, 2}});
  hand.use(RING_4, {{1, 2}});
  hand.use(BELT_LEFT, {{3, 4}, {4, 4}, {5, 4}});
  hand.use(BUBBLE, {{7, 2}});
  hand.use(BOMB, {{6, 0}});
  hand.use(NUT, {{4, 0}});
  hand.use(COOKIE_2, {{2, 7}});
  hand.use(SOCK_L, {{0, 5}});
  hand.use(SODA_M, {{7, 6}});
  hand.use(SODA_S, {{8, 4}});
  // Painting a basket opens its own goals dialog, which is where goalCell looks until "OK" closes
  // it.
  hand.use(BASKET, {{3, 7}});
  hand.pressIn(hand.goalCell(1), "+", 6);
  hand.pressIn(hand.goalCell(3), "+", 4);
  take("basket");
  hand.press("OK");
  take("board");

  hand.press("Tasks");
  // Only colours 1 and 2 are left, so "OK" brings up the warning. The goals dialog stays open
  // beneath it, and the next ticks go straight there.
  for (const int kind : {3, 4, 5, 6}) hand.tick(hand.goalCell(kind));
  hand.press("OK");
  take("few-colours");
  hand.press("OK");
  for (const int kind : {3, 4, 5, 7, 9}) hand.tick(hand.goalCell(kind));
  hand.pressIn(hand.goalCell(1), "+", 24);
  hand.pressIn(hand.goalCell(4), "+", 12);
  take("goals");
  hand.press("2x");
  take("goals-large");
  hand.press("OK");

  hand.press("Tsk.ord.");
  // The cells are fetched again for each press, because a split adds a goal and changes which cell
  // is last.
  for (int i = 0; i < 2; ++i)
    hand.pressIn(hand.screen()->getDialog<TasksSortingDialog>()->cells().back()->content, "split");
  take("order");
  hand.press("OK");
  hand.pressIn(hand.editor()->layers->tile, "D", 1, 5);
  take("column");
  // Unticks every colour the column may have except 1, so that saving is refused for a column with
  // a single colour.
  for (const auto& cell : hand.screen()->getDialog<ColorsSelectingDialog>()->grid->cells())
    if (cell->isEnabled && cell->colorNum > 1) hand.tick(cell->content);
  hand.press("OK");
  hand.press("Save");
  take("one-colour");
  hand.press("OK");

  hand.screen()->addDialog(make<SavedLevelDialog>(
      "error: a very long reason, such as the server of the levels may give when it refuses one of them"));
  take("refused");
  // With the 32 frames of the last picture this makes 72, enough for the refusal to be gone before
  // the next message.
  hand.driver.step(40);
  hand.screen()->addDialog(make<SavedLevelDialog>("success: saved"));
  take("saved");
  EXPECT_THAT(hand.driver.errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(, EditorPicturesTest,
                         testing::Values(Shape{"wide", 768, 1024}, Shape{"narrow", 720, 1440}),
                         [](const auto& info) { return info.param.name; });
