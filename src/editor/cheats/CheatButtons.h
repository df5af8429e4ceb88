#pragma once
#include <functional>
#include <vector>

// One button of the cheat menu; without a label its place stays free.
struct CheatButton {
  enum Menu { staysOpen, closes, reopens };

  const char* label = nullptr;
  std::function<void()> action;
  Menu menu = staysOpen;
};

using CheatColumn = std::vector<CheatButton>;  // from the top
const std::vector<CheatColumn>& cheatColumns();
