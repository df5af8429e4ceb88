/*
 * Builds a tool from back to front: button with picture, then frame, then an optional lettered
 * plate. A tap dispatches activateEvent, and the look changes later, when setActivity is called.
 */
#include "editor/palettes/EditorPanel.h"

#include "editor/panels/RectCreator.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"

using namespace EditorLook;

namespace {

constexpr double SIDE = 180, FRAME = 10, PICTURE = 152;
constexpr Rect LETTER_PLATE{104, 104, 66, 66};
constexpr int LETTER_SIZE = 60;
constexpr Colour ACTIVE = 0xFF0000, IDLE = 0xFFFF00;
constexpr double IDLE_PLATE = 0.65;  // alpha; caramel and chocolate can't be told on the brown band

}  // namespace

void EditorPanel::build() {
  EditorPart::build();
  elementButton();
  _rect = add(RectCreator::around({0, 0, SIDE, SIDE}, FRAME, IDLE));
  if (letter().empty()) return;
  const auto [x, y, width, height] = LETTER_PLATE;
  add(ImageUtil::createSquare("editorFrame", x, y, width, height, true, editorAtlas()));
  add(label(letter(), {x + width / 2, y + 3}, LETTER_SIZE, 0));
}

void EditorPanel::elementButton() {
  const auto button = ButtonUtil::createButton(
      "editorFrame", "", {}, bind(this, &EditorPanel::onSelectElementButton), editorAtlas());
  button->setWidth(adaptSize(SIDE));
  button->setHeight(adaptSize(SIDE));
  add(button)->setAlpha(IDLE_PLATE);
  plate_ = button;
  // Centres the picture: (180 - 152) / 2 leaves 14 on each side.
  constexpr double margin = (SIDE - PICTURE) / 2;
  // Untouchable, or the picture would take the taps meant for the button beneath.
  add(fitted(picture(), {margin, margin}, PICTURE))->setTouchable(false);
}

void EditorPanel::setActivity(bool isActive) {
  _isActive = isActive;
  _rect->setRColor(isActive ? ACTIVE : IDLE);
  // plate_ stays empty where a subclass replaces elementButton, as HoleElementPanel does; there
  // the frame's colour alone shows the state.
  if (plate_) plate_->setAlpha(isActive ? 1 : IDLE_PLATE);
}
