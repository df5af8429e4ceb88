/*
 * Scrolls the map vertically in an area as large as the stage. Each new position also goes to the
 * map container, so that it can update its objects.
 */
#include "map/MapScroller.h"

#include "app/Main.h"
#include "map/MapContainer.h"

namespace {
constexpr int TOP = -20500;  // design units: the highest view
constexpr double ELASTICITY = 0.2;
}  // namespace

MapScroller::MapScroller(Ref<MapContainer> mapcont)
    : ScrollArea(Main::stageWidth, Main::stageHeight), scrollContainer(std::move(mapcont)) {}

void MapScroller::build() {
  ScrollArea::build();
  setElasticity(ELASTICITY);
  setHorizontal(false);
  content()->addChild(scrollContainer->content);
}

void MapScroller::setMaxVertScrollPos(double position) {
  myMaxVertScrollPos_ = position;
  updateRange();
}

// Only the top end is scaled to the device; the lower end is used as it was handed in.
void MapScroller::updateRange() { setVerticalRange(DeviceAdapt::adaptSize(TOP), myMaxVertScrollPos_); }

void MapScroller::setVerticalScrollPosition(double position) {
  // The base class moves first, so contentOffset() is read after the move.
  ScrollArea::setVerticalScrollPosition(position);
  scrollContainer->objctsUpd(position, areaHeight(), contentOffset().y);
}

void MapScroller::dispose() {
  scrollContainer->destroy();
  ScrollArea::dispose();
}
