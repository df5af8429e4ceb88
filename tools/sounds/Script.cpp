#include "Script.h"

#include <map>

#include "motion/Blocks.h"
#include "motion/Expression.h"

namespace {

class Unfolding {
 public:
  std::vector<Line> unfold(const std::vector<Block>& blocks, const Values& values) {
    std::vector<Line> lines;
    for (const Block& block : blocks) unfold(block, values, lines);
    return lines;
  }

 private:
  using Table = std::vector<Values>;

  void unfold(const Block& block, Values values, std::vector<Line>& lines) {
    std::vector<std::string> line;
    try {
      line = words(filled(block.text, values));
    } catch (const std::runtime_error& error) {
      throw Fault(block.place, error.what());
    }
    const auto add = [&] {
      for (Line& inner : unfold(block.inner, values)) lines.push_back(std::move(inner));
    };
    if (line[0] == "table") {
      tables_[line.size() == 2 ? line[1] : ""] = readTable(block);
    } else if (line[0] == "each") {
      const auto table = tables_.find(line.size() == 2 ? line[1] : "");
      if (table == tables_.end()) throw Fault(block.place, "expected: each TABLE");
      for (const Values& row : table->second) {
        for (const auto& [name, value] : row) values[name] = value;
        add();
      }
    } else if (line[0] == "repeat") {
      const bool isRange = line.size() == 6 && line[2] == "to";
      if (!isRange && line.size() != 4)
        throw Fault(block.place, "expected: repeat COUNT as NAME, or repeat FIRST to LAST as NAME");
      const int first = isRange ? std::stoi(line[1]) : 0;
      const int last = isRange ? std::stoi(line[3]) : std::stoi(line[1]) - 1;
      for (int i = first; i <= last; ++i) {
        values[line.back()] = std::to_string(i);
        add();
      }
    } else {
      lines.push_back({block.place, std::move(line), unfold(block.inner, values)});
    }
  }

  static Table readTable(const Block& block) {
    Table table;
    if (block.inner.empty())
      throw Fault(block.place, "below a table stand the names of its columns, then its rows");
    const auto columns = words(block.inner[0].text);
    for (std::size_t i = 1; i < block.inner.size(); ++i) {
      const auto cells = words(block.inner[i].text);
      if (cells.size() != columns.size())
        throw Fault(block.inner[i].place, "this row has not the columns of its table");
      Values& row = table.emplace_back();
      for (std::size_t c = 0; c < cells.size(); ++c) row[columns[c]] = cells[c];
    }
    return table;
  }

  std::map<std::string, Table> tables_;
};

}  // namespace

std::vector<Line> readScript(const fs::path& file) { return Unfolding().unfold(readBlocks(file), {}); }
