/*
 * Turns the indentation of a file into a tree of Blocks. readBlocks drops comments and empty lines
 * and notes how far in each other line stands; gather then nests this flat list. The first mistake
 * throws, so a file gives its whole tree or none.
 */
#include "motion/Blocks.h"

namespace {

struct Line {
  int indent;
  Block block;
};

// All levels of the recursion move the same `at`. The first inner line sets the level for its
// siblings: indents 0, 4, 2 fail, because 2 closes level 4 but is not back at 0.
std::vector<Block> gather(std::vector<Line>& lines, std::size_t& at, int indent) {
  std::vector<Block> blocks;
  while (at < lines.size() && lines[at].indent >= indent) {
    if (lines[at].indent > indent)
      throw Fault(lines[at].block.place, "this line stands further in than the one above it allows");
    blocks.push_back(std::move(lines[at++].block));
    if (at < lines.size() && lines[at].indent > indent)
      blocks.back().inner = gather(lines, at, lines[at].indent);
  }
  return blocks;
}

}  // namespace

std::vector<Block> readBlocks(const fs::path& file) {
  std::vector<Line> lines;
  int number = 0;
  for (const std::string& raw : split(readFile(file), '\n')) {
    const Place place{file.string(), ++number};
    // "# " starts a comment; "#FF0000" is a colour.
    std::string text = raw;
    for (std::size_t i = 0; (i = text.find('#', i)) != std::string::npos; ++i)
      if ((i == 0 || text[i - 1] == ' ') && (i + 1 == text.size() || text[i + 1] == ' ')) text.erase(i);
    const std::string content = trimmed(text);
    if (content.empty()) continue;
    // Checked after the comment is cut off, so a tab inside a comment does no harm.
    if (text.find('\t') != std::string::npos) throw Fault(place, "indent with blanks, not tabs");
    lines.push_back({int(text.find_first_not_of(' ')), {place, content, {}}});
  }
  std::size_t at = 0;
  std::vector<Block> blocks = gather(lines, at, 0);
  if (at < lines.size()) throw Fault(lines[at].block.place, "this line stands at no open level");
  return blocks;
}
