#pragma once
#include "map/LevelIconData.h"
#include "platform/display/Container.h"

// The icon of one level on the map. There is no face yet: its place is empty.
class IconViewLevelMap : public Object {
 public:
  IconViewLevelMap(int, int /*atlasId*/ = -1) {}
  Ref<Container> content = make<Container>();
  int state() const { return state_; }
  void changeState(int state) { state_ = state; }
  void showUserIcon() {}
  void destroy() { content->dispose(); }

 private:
  int state_ = LevelIconData::STATE_LOCK;
};
