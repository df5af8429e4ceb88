#pragma once
#include "platform/display/ScrollArea.h"

class MapContainer;

// The view on the map, as large as the stage. Positions grow more negative toward the top of the map.
class MapScroller : public ScrollArea {
 public:
  explicit MapScroller(Ref<MapContainer> mapcont);
  void build() override;
  void dispose() override;  // and the map in it

  const Ref<MapContainer> scrollContainer;
  void setMaxVertScrollPos(double position);  // the lowest view
  void updateRange() override;
  void setVerticalScrollPosition(double position) override;

 private:
  bool followsContent() const override { return false; }
  double myMaxVertScrollPos_ = 0;
};
