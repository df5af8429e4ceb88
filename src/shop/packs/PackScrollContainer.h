#pragma once
#include "basics/DeviceAdapt.h"
#include "platform/display/ScrollArea.h"

// A row of packs that scrolls sideways, from a margin at the left to where its owner says.
class PackScrollContainer : public ScrollArea {
 public:
  static constexpr int BORDER_MARGIN = 100;  // design units

  using ScrollArea::ScrollArea;
  void build() override {
    ScrollArea::build();
    setVertical(false);
  }

  void setMaxHorScrollPos(double position) {
    highest_ = position;
    updateRange();
  }
  void updateRange() override { setHorizontalRange(-DeviceAdapt::adaptSize(BORDER_MARGIN), highest_); }

 private:
  double highest_ = 0;
};
