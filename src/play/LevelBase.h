#pragma once
#include "platform/base/Object.h"

// The logic of a level.
class LevelBase : public Object {
 public:
  int _moveCount = 0;  // moves made so far
};
