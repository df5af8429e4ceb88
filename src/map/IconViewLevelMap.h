#pragma once
#include "framework/View.h"
#include "map/LevelIconData.h"

// The icon of one level on the map. There is no face yet: its place is empty.
class IconViewLevelMap : public View {
 public:
  IconViewLevelMap(int, int /*atlasId*/ = -1) {}
  void build() override { createContent(); }
  int state() const { return state_; }
  void changeState(int state) { state_ = state; }
  void showUserIcon() {}

 private:
  int state_ = LevelIconData::STATE_LOCK;
};
