/*
 * Lays out a temporary set of parts and adds the pictures to the mesh.
 */
#include "ui/frames/Scale9Mesh.h"

#include <algorithm>

#include "ui/frames/Scale9Parts.h"

Scale9Mesh::Scale9Mesh(const Scale9Lib& textures, double width, double height, bool mirrored) {
  Scale9Parts parts(textures, mirrored);
  // Must precede add, which needs the pictures in their final places. Fractions of the size are
  // dropped.
  parts.createRect(std::max(parts.minWidth(), static_cast<int>(width)),
                   std::max(parts.minHeight(), static_cast<int>(height)));
  for (const auto& image : parts.images()) add(*image);
}
