/*
 * Turns the nested blocks of a source into nested lines, depth first and in source order, while
 * tables and repetitions are used up on the way.
 */
#include "Script.h"

#include "motion/Tables.h"

namespace {

void unfold(const std::vector<Block>& blocks, const Values& values, Tables& tables,
            std::vector<Line>& lines) {
  for (const Block& block : blocks) {
    std::vector<std::string> line;
    try {
      line = words(filled(block.text, values));
    } catch (const std::runtime_error& error) {
      throw Fault(block.place, error.what());
    }
    if (line[0] == "table") {
      tables.define(block);
    } else if (const auto rounds = tables.rounds(line, block.place, values)) {
      // What a round yields goes into the same list as its neighbours, so the repeating line
      // leaves no level of its own.
      for (const Values& round : *rounds) unfold(block.inner, round, tables, lines);
    } else {
      lines.push_back({block.place, std::move(line), {}});
      std::vector<Line> inner;
      unfold(block.inner, values, tables, inner);
      lines.back().inner = std::move(inner);
    }
  }
}

}  // namespace

std::vector<Line> readScript(const fs::path& file) {
  std::vector<Line> lines;
  Tables tables;
  unfold(readBlocks(file), {}, tables, lines);
  return lines;
}
