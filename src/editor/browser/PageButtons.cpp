/*
 * Lays out numbered buttons in rows and moves a frame to the one of the current page. Buttons and
 * frame go through the same place function, so they can't drift apart.
 */
#include "editor/browser/PageButtons.h"

#include "editor/browser/LevelsTextButton.h"

namespace {

constexpr int FIRST_OF_ROW[] = {1, 16, 32};  // pages

// Pages 1 to 15 make the first row, 16 to 31 the second, and the rest the third. Page 20 is 4
// steps to the right and 1 down.
void place(Node& node, int page) {
  const int row = (page >= FIRST_OF_ROW[1]) + (page >= FIRST_OF_ROW[2]);
  const double step = DeviceAdapt::adaptSize(LevelsTextButton::SIDE);
  node.setPosition((page - FIRST_OF_ROW[row]) * step, row * step);
}

}  // namespace

void PageButtons::build() {
  for (int page = 1; page <= pageCount_; ++page)
    place(*addChild(make<LevelsTextButton>(page, bind(this, &PageButtons::onPressed))), page);
  // Added last, so it lies above the buttons.
  mark_ = addChild(LevelsTextButton::createFrame("editorBtn"));
  mark_->setBrightness(1);  // white among the dark edges of the others
  mark_->setVisible(pageCount_ > 0);
}

void PageButtons::markPage(int page) { place(*mark_, page); }

void PageButtons::onPressed(const Ref<LevelsTextButton>& button) { onPage_(button->pagNum); }
