/*
 * Builds the blast of two crosses from six lines, each with its own flash, and hands them all to a
 * single ray.
 */
#include "actions/boosters/pairs/MegaCrossBombAction.h"

#include "actions/boosters/pairs/MegaCrossAction.h"
#include "actions/effects/EffectRayExposion.h"

void MegaCrossBombAction::blast() {
  std::vector<PointDirData> lines;
  for (const int offset : {-1, 0, 1}) {
    lines.push_back({centre_.col + offset, centre_.row, PointDirData::Dir::vert});
    EffectRayExposion::vertical(centre_ + Cell{offset, 0}, offset == 0);
  }
  for (const int offset : {-1, 0, 1}) {
    lines.push_back({centre_.col, centre_.row + offset, PointDirData::Dir::hor});
    EffectRayExposion::horizontal(centre_ + Cell{0, offset}, offset == 0);
  }
  // Separate rays would meet where rows and columns cross; one ray lists each cell once. Only the
  // centre stays unvisited.
  addAndStart(make<MegaCrossAction>(lines));
}
