#include "platform/data/Log.h"

#include <algorithm>
#include <cstdio>
#include <string>

namespace {
bool areStepsShown = false;
}

void logLine(std::string_view line) {
  std::string text(line);
  std::ranges::replace_if(
      text, [](unsigned char c) { return c < ' ' || c == 0x7f; }, ' ');
  text += '\n';
  std::fwrite(text.data(), 1, text.size(), stderr);  // one call, so that lines of two threads stay whole
}

void logStep(std::string_view line) {
  if (areStepsShown) logLine(line);
}

void showLoggedSteps(bool areShown) { areStepsShown = areShown; }
