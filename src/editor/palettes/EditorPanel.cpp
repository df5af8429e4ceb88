#include "editor/palettes/EditorPanel.h"

#include "editor/panels/RectCreator.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"

using namespace EditorLook;

namespace {

constexpr double SIDE = 180, FRAME = 10, PICTURE = 152;
constexpr Rect LETTER_PLATE{104, 104, 66, 66};
constexpr int LETTER_SIZE = 60;
constexpr Colour ACTIVE = 0xFF0000, IDLE = 0xFFFF00;
constexpr Colour PLATE = 0xB4C8E6;  // caramel and chocolate can't be told on the brown band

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
  const auto plate = ImageUtil::createSquare("editorFrame", 0, 0, SIDE, SIDE, true, editorAtlas(), true);
  plate->setColour(PLATE);
  add(ButtonUtil::createDisplObjButton(plate, "", {}, bind(this, &EditorPanel::onSelectElementButton)));
  constexpr double margin = (SIDE - PICTURE) / 2;
  add(fitted(picture(), {margin, margin}, PICTURE))->setTouchable(false);
}

void EditorPanel::setActivity(bool isActive) {
  _isActive = isActive;
  _rect->setRColor(isActive ? ACTIVE : IDLE);
}
