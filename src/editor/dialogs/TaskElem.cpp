/*
 * Draws one goal as an icon with its place and count, and turns its buttons into events. It
 * decides nothing about the list: a listener does that and answers through setGoalCount() and
 * setIndex(), which keep task_ and the shown text equal. Both need the texts that build() makes,
 * so they must not be called before it.
 */
#include "editor/dialogs/TaskElem.h"

#include "board/ObjectsCreator.h"
#include "editor/panels/RectCreator.h"
#include "framework/text/TextUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TextButton.h"

using namespace EditorLook;

namespace {
constexpr Rect FRAME{0, 0, 170, 200};
constexpr double ICON = 75, WIDE_BUTTON = 100;
constexpr double TOP = 4, MIDDLE = 70, BOTTOM = 136, TEXT_Y = 80, RIGHT = 174;
constexpr int TEXT_SIZE = 40;
}  // namespace

void TaskElem::build() {
  EditorPart::build();
  add(RectCreator::around(FRAME, 5));
  add(fitted(ObjectsCreator::create(task_.colorNum), {12, (FRAME.height - ICON) / 2}, ICON));
  // Both texts start empty and are filled by the setters below, so they have to be created first.
  indexText_ = add(label("", {-30, TEXT_Y}, TEXT_SIZE));
  countText_ = add(label("", {126, TEXT_Y}, TEXT_SIZE, WHITE, Align::center, int(ICON)));
  setGoalCount(task_.count);
  setIndex(task_.indx);

  addButton("+", {RIGHT, TOP}, &TaskElem::onChangeIndex, UP);
  addButton("-", {RIGHT, BOTTOM}, &TaskElem::onChangeIndex, DOWN);
  addButton("split", {RIGHT, MIDDLE}, &TaskElem::onPressSplit, 0, WIDE_BUTTON);
  addButton("con", {RIGHT + WIDE_BUTTON + 4, MIDDLE}, &TaskElem::onConnect, 0, WIDE_BUTTON, 0xFF0000);
  addButton("up", {96, TOP + 4}, &TaskElem::onShareCount, UP);
  addButton("dn", {96, BOTTOM - 4}, &TaskElem::onShareCount, DOWN);
}

// The signal is a pointer to a member, so one helper serves all four events. The way is sent along
// with the event: -1 or 1 for the moving and sharing buttons, 0 for "split" and "con".
void TaskElem::addButton(const char* text, Point corner, EventSender TaskElem::*signal, int way, double width,
                         Colour colour) {
  const auto fire = [this, signal, way] { (this->*signal).dispatch(way); };
  add(ButtonUtil::createForEditorButton(text, corner, fire, false, width, colour));
}

void TaskElem::setGoalCount(int count) {
  task_.count = count;
  countText_->setText(std::to_string(count));
}

void TaskElem::setIndex(int index) {
  task_.indx = index;
  indexText_->setText(TextUtil::timeFormatInt(index));
}
