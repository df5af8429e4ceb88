#pragma once
#include "ui/currency/AnimAmount.h"

// Diamonds have come in.
class AnimAdd : public AnimAmount {
 public:
  explicit AnimAdd(int count)
      : AnimAmount({"+", "sample_addCoinsMc", {0, 0}, {61, 140}, "sampleAddCoinsTxt"}, count) {}
};
