/*
 * Reads an icon's atlas and its map position, which adds the path's offset: 100 and 40 give 140.
 * The path must still be alive.
 */
#include "map/LevelIconData.h"

#include "animation/LevelMapHelperMovie.h"
#include "animation/LevelMapIcon.h"

int LevelIconData::atlasId() const { return levelIcon->atlasId(); }

Point LevelIconData::iconPos() const {
  const auto path = levelPathContainer.lock();
  return {path->x() + levelIcon->x(), path->y() + levelIcon->y()};
}
