#pragma once
#include "platform/display/MeshBatch.h"
#include "ui/frames/Scale9Lib.h"

// A frame baked into one mesh. Its size, in whole stage units, is final; what is asked for below the
// smallest frame becomes that.
class Scale9Mesh : public MeshBatch {
 public:
  Scale9Mesh(const Scale9Lib& textures, double width, double height)
      : Scale9Mesh(textures, width, height, false) {}

 protected:
  Scale9Mesh(const Scale9Lib& textures, double width, double height, bool mirrored);
};
