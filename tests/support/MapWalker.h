#pragma once
#include "animation/LevelMapIcon.h"
#include "map/LevelIconData.h"
#include "map/LevelPackCloud.h"
#include "map/MapMarker.h"
#include "map/MapScroller.h"
#include "support/All.h"
#include "support/PlayedGame.h"

// Looks at the level map that is shown, and touches it.
namespace MapWalker {

inline Ref<LevelPackCloud> map() { return std::dynamic_pointer_cast<LevelPackCloud>(PlayedGame::screen()); }
inline Ref<MapScroller> scroller() { return all<MapScroller>(*map()->content).at(0); }
inline Ref<LevelMapIcon> icon(int level) { return map()->getIconDataByNum(level)->levelIcon; }

// Where it is now, in or out of view.
inline void tapIcon(Driver& driver, int level) {
  const Point place = icon(level)->localToStage({});
  driver.tap(place.x, place.y);
}

}  // namespace MapWalker
