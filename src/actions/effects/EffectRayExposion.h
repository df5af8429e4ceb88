#pragma once
#include "rules/levels/Cell.h"

// What is seen of a ray: the flash along the row or column of a cell and, with `needCircleEff`, a burst on
// that cell. A line beside the board shows nothing.
namespace EffectRayExposion {
void horizontal(Cell start, bool needCircleEff = true);
void vertical(Cell start, bool needCircleEff = true);
}  // namespace EffectRayExposion
