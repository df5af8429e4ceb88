#pragma once
#include <array>

#include "platform/base/Geometry.h"
#include "platform/base/Object.h"
#include "rules/levels/Cell.h"

class Container;

// The pieces of which shadows over a level are made. All in stage units.
namespace Shade {
Rect stage();
Rect board();
Rect cell(Cell cell);
// The stage outside an area: above, left, right, below.
std::array<Rect, 4> around(const Rect& area);
// Darkens the area; one without extent is left out.
void cover(Container& shadow, const Rect& area, bool takesTouches = true);
}  // namespace Shade
