#pragma once
#include "rules/levels/Cell.h"

// The shape of a match.
struct MatchFormData {
  enum Form { FORM_LINE, FORM_QUAD, FORM_L, FORM_T };

  Form form = FORM_LINE;
  int formType = 0;  // which way it lies; lines: 1 vertical, 2 horizontal, others 1 to 4
  int count = 0;     // weight
  Cell centre;       // where the arms meet, or a stone of the line or square
};
