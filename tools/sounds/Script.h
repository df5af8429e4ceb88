#pragma once
#include <string>
#include <vector>

#include "Files.h"
#include "Report.h"

// A line of a source, its repetitions and sums worked out, with the lines that stand further in below it.
struct Line {
  Place place;
  std::vector<std::string> words;
  std::vector<Line> inner;
};

// Knows the lines "table", "each" and "repeat", and {...}, as movies do.
std::vector<Line> readScript(const fs::path& file);
