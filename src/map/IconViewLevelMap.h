#pragma once
#include "framework/View.h"
#include "map/LevelIconData.h"
#include "map/MapArt.h"

class LevelPackBase;

// The icon of one level: a disc with its number and stars. The path movies make it while the map is the
// current screen; anywhere else it has no face.
class IconViewLevelMap : public View {
 public:
  explicit IconViewLevelMap(int lvlNum, int atlasId = -1) : lvlNum_(lvlNum), atlasId_(atlasId) {}
  void build() override;
  void destroy() override;

  int state() const { return state_; }
  void changeState(int newState);  // it takes no taps while its transition plays
  void showUserIcon() {}           // the player's marker is a view of its own

 private:
  void showFace();
  void show(const Ref<Container>& look);
  void addNumber(Container& look) const;
  void onTap();

  const int lvlNum_, atlasId_;
  MapArt art_;
  WeakRef<LevelPackBase> map_;
  int state_ = LevelIconData::STATE_LOCK;
  Ref<Container> look_;  // the button with the face, or the transition
};
