/*
 * Plays the part of a person at the editor: finds buttons, cells and tools on the stage and
 * touches them through the driver. Positions are given as board cells or design units and turned
 * into device pixels just before a touch. Painting goes through choose and then tap; goals go
 * through setGoals, which needs no other dialog in the way. EditorTest wraps this for a suite,
 * clearing the saved data and opening a new level before each test.
 */
#include "EditorHand.h"

#include "editor/EditorScreen.h"
#include "editor/dialogs/SpecialPlatformTaskDialog.h"
#include "editor/dialogs/TasksCreationDialog.h"
#include "editor/dialogs/grids/ElementCountPanel.h"
#include "editor/dialogs/grids/ElementCountPanelPlatformVers.h"
#include "editor/palettes/ElementsPanelsContainer.h"
#include "editor/panels/EditorBigPanel.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "support/All.h"
#include "ui/buttons/TouchButton.h"

void EditorHand::openNew() {
  game()->changeScreen(make<EditorScreen>(), false);
  arrive();
}

// The level must be in the game's data before the screen is made, since the screen is only told to
// take up a stored level, not which one.
void EditorHand::open(const EditingLevelData& level) {
  game()->data->editingLevelData = level;
  game()->changeScreen(make<EditorScreen>(true), false);
  arrive();
}

// Tool numbers start at 1 and the list at 0, so CHEST, number 7 of palette 3, is at index 6.
Ref<EditorPanel> EditorHand::panelOf(Tool tool) {
  return editor()->editorBigPanel->strip->palettes().at(tool.palette)->tools().at(tool.number - 1);
}

void EditorHand::choose(Tool tool) {
  const auto panel = panelOf(tool);
  const Rect area = panel->content->getBounds(editor()->layers->gameMenu.get());
  // One tap on the strip's arrow has to bring the tool into view. If it does not, the assertion
  // below fails, but it leaves only this method, so the caller goes on with the former tool.
  if (area.left < 0 || area.right() > DeviceAdapt::adaptSize(1446))
    tapAt({1490, DeviceAdapt::deAdaptsize(Main::stageHeight) - 100});
  driver.tap(*panel->content);
  ASSERT_EQ(editor()->editorBigPanel->activePanel, panel);
}

Point EditorHand::placeOf(Cell cell) {
  return editor()->layers->tile->localToStage(
      TileCreator::getInstance().getPositionByColRow(cell.col, cell.row));
}

Point EditorHand::pixelOf(Point design) { return program().root()->localToStage(EditorLook::scaled(design)); }

void EditorHand::tap(Cell cell) {
  const Point place = placeOf(cell);
  driver.tap(place.x, place.y);
  driver.step();
}

void EditorHand::use(Tool tool, std::initializer_list<Cell> cells) {
  choose(tool);
  for (const Cell cell : cells) tap(cell);
}

void EditorHand::tapAt(Point design, int times) {
  const Point place = pixelOf(design);
  for (int i = 0; i < times; ++i) driver.tap(place.x, place.y);
}

// Counts only texts equal to the label, so which = 1 with "-" means the second minus of the part.
// The text is looked up once, and repeated taps all go to that same object.
void EditorHand::pressIn(const Ref<Container>& part, const std::string& label, int times, int which) {
  auto texts = all<TextField>(*part);
  std::erase_if(texts, [&](const auto& text) { return text->text() != label; });
  ASSERT_LT(which, std::ssize(texts)) << label;
  for (int i = 0; i < times; ++i) driver.tap(*texts[which]);
}

void EditorHand::tick(const Ref<Container>& cell) {
  // The tick box is the first button without any text, which sets it apart from "+" and "-".
  for (const auto& button : all<TouchButton>(*cell))
    if (all<TextField>(*button).empty()) return driver.tap(*button);
  FAIL() << "no tick box";
}

// One of the two dialogs must be open; the goals dialog wins if both are. A missing kind throws,
// as ASSERT macros cannot be used in a method that returns a value.
Ref<Container> EditorHand::goalCell(int kind) {
  const auto goals = screen()->getDialog<TasksCreationDialog>();
  const Ref<GoalGrid> grid =
      goals ? Ref<GoalGrid>(goals->grid) : screen()->getDialog<SpecialPlatformTaskDialog>()->grid;
  for (const auto& cell : grid->cells())
    if (cell->colorNum == kind) return cell->content;
  throw Error("No cell " + std::to_string(kind));
}

// Counts are presses of "+", so they add to what a cell already shows. The final "OK" may leave
// the dialog open, as it does with too few colours.
void EditorHand::setGoals(const std::vector<ElementTask>& more, const std::vector<int>& flipped) {
  press("Tasks");
  for (const int kind : flipped) tick(goalCell(kind));
  for (const ElementTask& goal : more) pressIn(goalCell(goal.colorNum), "+", goal.count);
  press("OK");
}

EditingLevelData EditorHand::level() {
  editor()->getTotalTasksElements();
  return game()->data->editingLevelData;
}

std::vector<std::string> EditorHand::textsIn(const Ref<Container>& part) {
  std::vector<std::string> texts;
  for (const auto& text : all<TextField>(*part)) texts.push_back(text->text());
  return texts;
}

void EditorTest::SetUp() {
  // The driver keeps its errors across the suite, so the count at the start tells this test's own
  // from earlier ones.
  errors_ = driver.errors().size();
  saved().clear();
  hand.openNew();
}

void EditorTest::TearDown() {
  for (std::size_t i = errors_; i < driver.errors().size(); ++i) ADD_FAILURE() << driver.errors()[i].message;
}
