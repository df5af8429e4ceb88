#pragma once
#include <array>

#include "platform/base/Geometry.h"

class MeshBatch;

// The neighbours of a cell, [1 + dy][1 + dx]; only the four sides count. A side is 0 when the board goes on
// there. Else it says which of the two cells diagonally at its ends (first: the upper or left one) belong
// to the board: 1 neither, 2 the first, 3 both, 4 the second.
using FramePattern = std::array<std::array<int, 3>, 3>;

// The band around a board of any shape, put together cell by cell.
namespace BoardFrame {
// Adds the strips and corners of the cell with that top left corner.
void addCell(MeshBatch& frame, Point corner, const FramePattern& pattern);
}  // namespace BoardFrame
