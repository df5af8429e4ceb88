/*
 * Draws a basket with a row of icons for the kinds it wants and a badge for the number still
 * missing. The total is summed from the tasks once, when the basket is made, and addCounter()
 * counts the stones taken against it.
 */
#include "board/objects/SpecialPlatformObject.h"

#include <algorithm>
#include <numeric>

#include "board/ObjectsCreator.h"
#include "board/SomeCounter.h"
#include "framework/ImageUtil.h"

namespace {

// Design units, on a basket of three cells of 152.
constexpr Point BADGE{356, 98}, ICONS_TOP_MIDDLE{228, 44};
constexpr double ICON_STEP = 86, ICON_SCALE = 0.5;

// Tasks of 5 and 7 give 12. An empty list gives 0, and such a basket counts as finished from the
// start.
int sumOfCounts(const std::vector<ElementTask>& tasks) {
  return std::transform_reduce(tasks.begin(), tasks.end(), 0, std::plus(), std::mem_fn(&ElementTask::count));
}

// What it wants, each kind on a small plate.
Ref<Container> makeIcons(const std::vector<ElementTask>& tasks) {
  auto row = make<Container>();
  double x = 0;
  for (const ElementTask& task : tasks) {
    row->addChild(ImageUtil::createTwoVertImages(Controller::commonAtlas(), "counterBg", Point{x - 2, 4}));
    const auto icon = row->addChild(ObjectsCreator::crateForTask(task.colorNum));
    icon->setScale(ICON_SCALE);
    icon->setX(DeviceAdapt::adaptSize(x - 4));
    // Each kind moves on by 86 units, so the plates stand at -2, 84 and 170.
    x += ICON_STEP;
  }
  return row;
}

}  // namespace

SpecialPlatformObject::SpecialPlatformObject(const SpecialElemsTask& record)
    : CollectingObject(record), elementTasks(record.elementTasks), globalCounter(sumOfCounts(elementTasks)) {}

void SpecialPlatformObject::addGraphics() {
  addLook({"BasketAssemb", "TileBasketAnim", "BackDone_Anim"});
  const double scale = pieceScale(), shift = SomeCounter::narrowShift();
  const auto icons = content->addChild(makeIcons(elementTasks));
  // The row is centred by its unscaled width, so half of that width is scaled here along with the
  // place.
  icons->setPosition((adaptSize(ICONS_TOP_MIDDLE.x) - icons->width() / 2) * scale,
                     adaptSize(ICONS_TOP_MIDDLE.y) * scale);
  icons->setScale(scale);
  addBadge({(BADGE.x - shift) * scale, (BADGE.y - shift) * scale}, globalCounter);
}

bool SpecialPlatformObject::isHaveTypeInTasks(int wanted) const {
  return std::ranges::find(elementTasks, wanted, &ElementTask::colorNum) != elementTasks.end();
}

void SpecialPlatformObject::addCounter(int) {
  // The kind is ignored, since all kinds share one total. The badge is refreshed before the basket
  // may be deleted.
  ++elementsCollected;
  showCount(globalCounter - elementsCollected);
  deleteIfFinished();
}
