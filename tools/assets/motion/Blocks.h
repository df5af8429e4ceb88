#pragma once
#include <string>
#include <vector>

#include "Files.h"
#include "Report.h"

// A line with the lines that stand further in below it.
struct Block {
  Place place;
  std::string text;
  std::vector<Block> inner;
};
std::vector<Block> readBlocks(const fs::path& file);
