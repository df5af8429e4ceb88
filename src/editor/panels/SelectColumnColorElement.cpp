/*
 * Puts a small button over one board column and passes that column's number to the editor at a
 * tap.
 */
#include "editor/panels/SelectColumnColorElement.h"

#include "editor/EditorLocation.h"
#include "editor/EditorLook.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"
#include "ui/buttons/TextButton.h"

namespace {
constexpr double LEFT_OF_MIDDLE = 20;  // design units
}

void SelectColumnColorElement::build() {
  const double cell = config()->blockSize;
  // Relative to the tile layer, one cell above its top; with cells of 70, column 3 starts at 210
  // less the adapted 20.
  createContent(layers()->tile, Point{col * cell - adaptSize(LEFT_OF_MIDDLE), -cell});
  button_ = EditorLook::smallButton("D", {}, bind(this, &SelectColumnColorElement::onTap));
  content->addChild(button_);
}

void SelectColumnColorElement::updateBtnText(bool isCustom) { button_->setText(isCustom ? "C" : "D"); }

void SelectColumnColorElement::onTap() { editor()->onSelectConcreteColumn(col); }
