#pragma once
#include "rate/LevelRating.h"

// The ratings as a Markdown table that also reads well in a terminal.
std::string tableHead();
std::string tableRow(const LevelRating& rating, const std::optional<LevelData>& proposal = {});

// Whether the list as a whole is as hard as planned, and a few sentences that say so.
struct Verdict {
  explicit Verdict(const std::vector<LevelRating>& ratings);
  bool isGood;
  std::string text;
};
