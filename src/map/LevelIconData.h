#pragma once
#include "platform/base/Geometry.h"
#include "platform/base/Object.h"

class LevelMapHelperMovie;
class LevelMapIcon;

// What the map knows of one level icon.
struct LevelIconData {
  static constexpr int STATE_LOCK = -1, STATE_OPEN = 0;
  static constexpr int STATE_DONE_0_STAR = 1, STATE_DONE_1_STAR = 2, STATE_DONE_2_STARS = 3,
                       STATE_DONE_3_STARS = 4;

  Ref<LevelMapIcon> levelIcon;
  int levelNumber = 0;
  WeakRef<LevelMapHelperMovie> levelPathContainer;  // it owns this record

  static constexpr int getStateByStars(int starsCnt) {
    return starsCnt >= 0 && starsCnt <= 3 ? STATE_DONE_0_STAR + starsCnt : STATE_OPEN;
  }
  int atlasId() const;
  Point iconPos() const;  // in the content of the map
  void destroy() {}
};
