#pragma once
#include <optional>

#include "motion/Blocks.h"
#include "motion/Expression.h"

// Tables of values, and the lines that repeat what stands below them.
class Tables {
 public:
  // table NAME; below it the names of its columns, then its rows.
  void define(const Block& block);
  // The values in each round of "each TABLE", "repeat 6 as i" (0 to 5) or "repeat 1 to 6 as i"; none for
  // any other line.
  std::optional<std::vector<Values>> rounds(const std::vector<std::string>& line, const Place& place,
                                            const Values& values) const;

 private:
  std::map<std::string, std::vector<Values>> tables_;
};
