#pragma once
#include "ui/currency/AnimAmount.h"

// Diamonds have come in.
class AnimAdd : public AnimAmount {
 public:
  AnimAdd() : AnimAmount({"+", "sample_addCoinsMc", {0, 0}, {61, 140}, "sampleAddCoinsTxt"}) {}
};
