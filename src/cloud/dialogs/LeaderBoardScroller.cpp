/*
 * Builds one cell per data entry, side by side in an elastic area that scrolls only sideways, and
 * keeps the cells so that destroy() can take them down before the view itself.
 */
#include "cloud/dialogs/LeaderBoardScroller.h"

#include "cloud/dialogs/LeaderBoardElemView.h"
#include "platform/display/ScrollArea.h"

namespace {
// Design units.
constexpr Point FIRST_CELL{20, 15};
constexpr int CELL_STEP = 222, HEIGHT = 234;
constexpr double ELASTICITY = 0.2;
}  // namespace

void LeaderBoardScroller::build() {
  createContent();
  const auto area = make<ScrollArea>(width_, adaptSize(HEIGHT));
  area->setVertical(false);
  area->setElasticity(ELASTICITY);
  area->setClip(false);
  for (const LeaderBoardData& data : data_) {
    const auto cell = make<LeaderBoardElemView>(data, dialog_);
    // This cell is not in cells_ yet, so the size is its index: the first stands at 20, the second
    // at 242.
    cell->content->setPosition(adaptSize(FIRST_CELL.x + CELL_STEP * std::ssize(cells_)),
                               adaptSize(FIRST_CELL.y));
    area->content()->addChild(cell->content);
    cells_.push_back(cell);
  }
  content->addChild(area);
}

double LeaderBoardScroller::maxNonVisHorizontalScroll() const {
  return adaptSize(CELL_STEP * (std::ssize(data_) - 1) + LeaderBoardElemView::WIDTH);
}

void LeaderBoardScroller::destroy() {
  for (; !cells_.empty(); cells_.pop_back()) cells_.back()->destroy();
  View::destroy();
}
