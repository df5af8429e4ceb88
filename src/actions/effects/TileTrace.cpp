/*
 * Shows a crumb's image and throws it upward, at most 30 degrees off the vertical.
 */
#include "actions/effects/TileTrace.h"

#include "framework/ImageUtil.h"

void TileTrace::build() {
  show(ImageUtil::createImage(commonAtlas(), image_));
  launch(60, 120, -1);
}
