/*
 * Sets up the amount animation for a decrease: minus sign, movie, places and text motion.
 */
#pragma once
#include "ui/currency/AnimAmount.h"

// Diamonds were spent.
class AnimMinus : public AnimAmount {
 public:
  AnimMinus() : AnimAmount({"-", "coinAnim", {55, 70}, {61, 98}, "sampleOfftakeCoinsTxt"}) {}
};
