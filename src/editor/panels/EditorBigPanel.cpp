/*
 * Sets the controls above and below the board and keeps track of the active tool. The size
 * steppers and text buttons act on the level through EditorLocation, after checking that the
 * editor isn't covered. The palettes report a chosen tool to onActivatePanel, which moves the mark
 * from the old one to the new. Brown bands are added before what stands on them, since later
 * children are drawn on top.
 */
#include "editor/panels/EditorBigPanel.h"

#include "app/Main.h"
#include "editor/EditorLocation.h"
#include "editor/palettes/ElementsPanelsContainer.h"
#include "editor/palettes/Palettes.h"
#include "editor/panels/PrivateLevelPanel.h"
#include "framework/ImageUtil.h"
#include "play/LevelLayers.h"
#include "rules/grid/Solver.h"
#include "ui/buttons/TextButton.h"

using namespace EditorLook;

namespace {

// Design units.
constexpr double WIDTH = 1536, TOP_BAND = 150, SECOND_ROW = 90;
constexpr double SIZE_MINUS_X = 634, SIZE_LETTER_X = 754, SIZE_PLUS_X = 814;
constexpr double BUTTON_HEIGHT = 80;
constexpr int BUTTON_TEXT = 50;

// A finger may have been on a button since before a dialog opened.
Callback unlessCovered(Callback action) {
  // Asked at the tap, not when the button is made.
  return [action] {
    if (!Controller::editor()->isCovered()) action();
  };
}

// What is on the stage of a button around that point; its label is centred in that.
Rect buttonArea(Point middle, double width) {
  // Save, with its middle at (1466, 20) and width 145, starts at 1393.5; just 142.5 of it fits
  // before 1536, and its top is cut from -20 to 0, which leaves a height of 60.
  const double left = middle.x - width / 2, top = std::max(middle.y - BUTTON_HEIGHT / 2, 0.0);
  return {left, top, std::min(width, WIDTH - left), middle.y + BUTTON_HEIGHT / 2 - top};
}

int rows() { return Solver::getInstance().vertLen(); }
int columns() { return Solver::getInstance().horLen(); }

}  // namespace

void EditorBigPanel::build() {
  createContent(layers()->gameMenu);
  add(ImageUtil::createSquare("brownSquare", 0, 0, WIDTH, TOP_BAND));
  // Building a Stepper sets its value, so the level number here and the move count below are also
  // written to the saved data.
  levelNumPanel = addPart<LevelNumPanel>(Point{90, SECOND_ROW}, editor()->lvlNum);
  difficultPanel = addPart<LevelDifficultPanel>(Point{90, 0}, editor()->difficult);
  createSizeStepper(
      "H", 0,
      [] {
        // Read afresh at each tap, so the limit holds after earlier changes.
        if (rows() > EditorLocation::MIN_ROW_COUNT) editor()->removeRow();
      },
      [] {
        if (rows() < EditorLocation::MAX_ROW_COUNT) editor()->addRow();
      });
  createSizeStepper(
      "W", SECOND_ROW,
      [] {
        if (columns() > EditorLocation::MIN_COL_COUNT) editor()->removeCol();
      },
      [] {
        if (columns() < EditorLocation::MAX_COL_COUNT) editor()->addCol();
      });
  privatePanel_ = addPart<PrivateLevelPanel>(Point{380, SECOND_ROW});
  moveCountPanel = addPart<MoveCountPanel>(Point{350, 0}, editor()->movesCount);
  createTextButtons();
  createPalettes();
}

void EditorBigPanel::createSizeStepper(const char* letter, double y, Callback onMinus, Callback onPlus) {
  add(smallButton("-", {SIZE_MINUS_X, y}, unlessCovered(std::move(onMinus))));
  add(label(letter, {SIZE_LETTER_X, y}, 60));
  add(smallButton("+", {SIZE_PLUS_X, y}, unlessCovered(std::move(onPlus))));
}

void EditorBigPanel::createTextButtons() {
  const auto addButton = [&](const char* text, Point middle, double width, Callback onTap) {
    add(button(text, buttonArea(middle, width), BUTTON_TEXT, unlessCovered(std::move(onTap))));
  };
  addButton("Play", {WIDTH - 215, 20}, 135, bind(editor(), &EditorLocation::onPlayBtn));
  addButton("Save", {WIDTH - 70, 20}, 145, bind(editor(), &EditorLocation::onSaveBtn));
  addButton("Levels", {WIDTH - 80, 105}, 170, &EditorLocation::onLevelsBtn);
  addButton("Tasks", {WIDTH - 365, 20}, 160, bind(editor(), &EditorLocation::onTaskCreateDialog));
  addButton("Tsk.ord.", {WIDTH - 550, 20}, 200, bind(editor(), &EditorLocation::onSortTasksOrder));
}

void EditorBigPanel::createPalettes() {
  // In design units, because EditorPart scales the strip's Point itself; setY below takes stage
  // units, so top is scaled by hand there.
  const double top = deAdaptsize(Main::stageHeight) - BaseElementPanel::panelHeight;
  add(ImageUtil::createSquare("brownSquare", 0, 0, WIDTH, BaseElementPanel::panelHeight))
      ->setY(adaptSize(top));
  strip = addPart<ElementsPanelsContainer>(Point{0, top});
  const Callback onActivate = bind(this, &EditorBigPanel::onActivatePanel);
  strip->addPalette<FrontFixedTilesPanel>(onActivate);
  // The background palette marks a tool in createTools; onActivatePanel relies on having a
  // previous one to switch off.
  activePanel = strip->addPalette<BackTilesPanel>(onActivate)->activePanel();
  strip->addPalette<BoostersTilesPanel>(onActivate);
  strip->addPalette<OtherTilesPanel>(onActivate);
}

void EditorBigPanel::onActivatePanel(const Ref<EditorPanel>& tool) {
  // Off before on: a second tap on the active tool would otherwise end with it switched off.
  activePanel->setActivity(false);
  activePanel = tool;
  activePanel->setActivity(true);
}
