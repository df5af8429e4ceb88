#pragma once
#include "platform/display/Container.h"

class Texture;

// Somebody's picture in a frame, with a number badge at its upper left corner. The origin is the
// picture's top left.
namespace Portrait {

struct Look {
  int size;  // of the picture, in design units
  double frameScale, badgeScale;
  bool isOwn = false;
};

// The pictures lie one over another, the first lowest; those that are missing are left out.
Ref<Container> create(std::initializer_list<Ref<Texture>> pictures, int number, const Look& look);

}  // namespace Portrait
