/*
 * Finds the first and last cell of a row or column from the size of the grid and starts a beam
 * between them. On request it also starts a burst on the cell, taken from the caches of the
 * current level.
 */
#include "actions/effects/EffectRayExposion.h"

#include "actions/effects/EffectBasicBombExplosion.h"
#include "actions/effects/EffectLineOfCross.h"
#include "basics/SimpleCache.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"

namespace {

void flash(Cell start, Cell first, Cell last, PointDirData::Dir dir) {
  if (!Solver::getInstance().isInGrid(start.col, start.row)) return;
  const TileCreator& places = TileCreator::getInstance();
  // The lookups are not interchangeable: the start is a cell's corner, the other two are middles,
  // and EffectLineOfCross adds its half cells on that basis.
  make<EffectLineOfCross>(places.getPosByColRowGlobOffset(start.col, start.row),
                          places.getPosByColRowGlobNum(first), places.getPosByColRowGlobNum(last), dir)
      ->start();
}

}  // namespace

void EffectRayExposion::horizontal(Cell start, bool needCircleEff) {
  // Columns count from 0: with a horLen() of 9 the last one is 8.
  flash(start, {0, start.row}, {Solver::getInstance().horLen() - 1, start.row}, PointDirData::Dir::hor);
  if (needCircleEff) GameLocation::instance()->_horizBombExplosion->get()->startAt(start);
}

void EffectRayExposion::vertical(Cell start, bool needCircleEff) {
  flash(start, {start.col, 0}, {start.col, Solver::getInstance().vertLen() - 1}, PointDirData::Dir::vert);
  if (needCircleEff) GameLocation::instance()->_vertiBombExplosion->get()->startAt(start);
}
