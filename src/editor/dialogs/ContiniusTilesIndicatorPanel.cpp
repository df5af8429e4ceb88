/*
 * Draws a framed stack of number rows for one ContiniusTiles rule and lets its buttons change
 * them. Each row remembers a pointer to the member it shows, so the same two functions serve
 * whichever field is given. The rule is held by reference, so a tap changes it at once, and it
 * must outlive the panel.
 */
#include "editor/dialogs/ContiniusTilesIndicatorPanel.h"

#include "editor/panels/RectCreator.h"
#include "rules/levels/TilesInfo.h"
#include "ui/buttons/TextButton.h"

using namespace EditorLook;

namespace {

using T = TilesInfo;

constexpr Rect FRAME{0, 0, 244, 608};
constexpr double MIDDLE = 124, MARGIN = 16, FIRST_ROW = 80, ROW_STEP = 130, BUTTONS_Y = 42;
constexpr int TEXT_SIZE = 30, VALUE_SIZE = 44;

const char* titleOf(int type) {
  if (type == T::TILE_NUTS_DOWN) return "Drop down";
  if (type == T::BACK_BUBBLE) return "Bubles";
  return type == T::TILE_SPEC_BOTTLE ? "Bottles" : "Eggs";
}

}  // namespace

void ContiniusTilesIndicatorPanel::build() {
  EditorPart::build();
  add(RectCreator::around(FRAME, 4));
  add(label(titleOf(rule_.type), {MIDDLE, MARGIN}, TEXT_SIZE));
  addRow("count", &ContiniusTiles::totalCount);
  addRow("min moves", &ContiniusTiles::minMoves);
  addRow("max moves", &ContiniusTiles::maxMoves);
  // Nuts alone can change this number; bubbles and bottles show it without buttons.
  if (rule_.type != T::TILE_SPEC_ONE)
    addRow("max on stage", &ContiniusTiles::maxOnStage, rule_.type == T::TILE_NUTS_DOWN);
}

void ContiniusTilesIndicatorPanel::addRow(const char* name, Field field, bool hasButtons) {
  // The rows already made give the place, so this is read before values_ grows: the tops are 80,
  // 210, 340 and 470.
  const double top = FIRST_ROW + double(values_.size()) * ROW_STEP, y = top + BUTTONS_Y;
  add(label(name, {MIDDLE, top}, TEXT_SIZE));
  values_.emplace_back(field, add(label(std::to_string(rule_.*field), {MIDDLE, y + 8}, VALUE_SIZE, VALUE)));
  if (!hasButtons) return;
  const double plusX = FRAME.width - MARGIN - SMALL_BUTTON;
  add(button("-", {MARGIN, y, SMALL_BUTTON, SMALL_BUTTON}, VALUE_SIZE, [this, field] { change(field, -1); }));
  add(button("+", {plusX, y, SMALL_BUTTON, SMALL_BUTTON}, VALUE_SIZE, [this, field] { change(field, 1); }));
}

void ContiniusTilesIndicatorPanel::change(Field field, int by) {
  // The bubbles on the board are part of their count.
  const bool isBubbleCount = rule_.type == T::BACK_BUBBLE && field == &ContiniusTiles::totalCount;
  // Steps up have no limit. Steps down stop at 0, or at maxOnStage for the bubble count: with 5 on
  // stage, a count of 6 can fall to 5 and no further.
  if (by > 0 || rule_.*field > (isBubbleCount ? rule_.maxOnStage : 0)) rule_.*field += by;
  for (const auto& [shown, text] : values_) text->setText(std::to_string(rule_.*shown));
}
