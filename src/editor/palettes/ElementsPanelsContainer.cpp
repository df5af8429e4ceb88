/*
 * Holds the palettes in one row and slides it between its left and right ends at a press of the
 * bar.
 */
#include "editor/palettes/ElementsPanelsContainer.h"

#include "app/Main.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/ShapeButton.h"

namespace {
constexpr double TOGGLE_WIDTH = 90;
}

void ElementsPanelsContainer::build() {
  EditorPart::build();
  row_ = add(make<Container>());
  add(ButtonUtil::createShapeButton({deAdaptsize(Main::stageWidth) - TOGGLE_WIDTH, 0}, TOGGLE_WIDTH,
                                    BaseElementPanel::panelHeight,
                                    bind(this, &ElementsPanelsContainer::onPressRight)));
}

void ElementsPanelsContainer::onPressRight() {
  _isShowRight = !_isShowRight;
  // A row of 2000 on a stage of 1200 goes to -800; one that fits stays at 0.
  row_->setX(_isShowRight ? std::min(Main::stageWidth - row_->width(), 0.0) : 0);
}
