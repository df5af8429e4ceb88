/*
 * Draws a sock of one of three sizes and keeps the number of candies it still wants. The number
 * starts from the first task of the record, and each later change goes through setElemsCount(),
 * which stores it and refreshes the badge together. One table of sizes serves both the badge and
 * the editor's buttons, and a size outside it is refused when the graphics are added.
 */
#include "board/objects/SockObject.h"

#include <algorithm>

#include "board/SomeCounter.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TextShapeButton.h"

namespace {

// Design units.
struct SockSize {
  int width, height;   // cells
  const char* number;  // in the names of its art
  Point badge, plus, minus;
};
constexpr SockSize sockSizes[] = {{1, 1, "1", {74, 86}, {50, 0}, {50, 70}},
                                  {2, 2, "2", {212, 228}, {100, 20}, {100, 120}},
                                  {2, 3, "3", {212, 350}, {100, 20}, {100, 120}}};

const SockSize* sizeOf(const SockObject& sock) {
  for (const SockSize& size : sockSizes)
    if (size.width == sock.dimWidth && size.height == sock.dimHeight) return &size;
  return nullptr;
}

}  // namespace

SockObject::SockObject(const SpecialElemsTask& record)
    : CollectingObject(record),
      elemsCount_(record.elementTasks.empty() ? 0 : record.elementTasks.front().count) {}

void SockObject::addGraphics() {
  const SockSize* size = sizeOf(*this);
  if (!size) refuseDimensions();
  const std::string number = size->number;
  addLook({"SockCmpl_" + number, "SockTakeAnim_" + number, "SockDoneAnim_" + number});
  const double shift = SomeCounter::narrowShift();
  addBadge({size->badge.x * pieceScale() - shift, size->badge.y * pieceScale() - shift}, elemsCount_);
}

// A negative count becomes 0, so one candy too many leaves the sock finished at 0.
void SockObject::setElemsCount(int count) {
  elemsCount_ = std::max(count, 0);
  showCount(elemsCount_);
}

Point SockObject::getDestPoint() const {
  const Point first = getPositionInGrid(col, row);
  // The shift is 0 for one column and one half cell for two, which puts x in the middle of the
  // sock's width.
  return {first.x + (dimWidth - 1) * halfCell(), first.y - halfCell()};
}

void SockObject::showCounterView() {
  // The exchange sets the flag while testing it, so a second call adds no second pair of buttons.
  if (!editor() || std::exchange(isEditCntrShowed, true)) return;
  const SockSize& size = *sizeOf(*this);
  content->addChild(ButtonUtil::createSquareTxtButton(size.plus, "+", bind(this, &SockObject::wantMore)));
  content->addChild(ButtonUtil::createSquareTxtButton(size.minus, "-", bind(this, &SockObject::addCounter)));
}
