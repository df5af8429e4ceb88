/*
 * Stores tables as rows of named text cells and turns a repeating line into one set of values per
 * round. A table must be defined before a line that walks through it, and rounds hands out copies,
 * so the stored rows stay untouched.
 */
#include "motion/Tables.h"

namespace {

int count(const std::string& word, const Place& place) {
  try {
    return std::stoi(word);
  } catch (const std::logic_error&) {
    throw Fault(place, "expected: repeat COUNT as NAME, or repeat FIRST to LAST as NAME");
  }
}

}  // namespace

void Tables::define(const Block& block) {
  const auto line = words(block.text);
  if (line.size() != 2 || block.inner.size() < 2)
    throw Fault(block.place, "expected: table NAME, below it a line of column names and the rows");
  const auto columns = words(block.inner[0].text);
  std::vector<Values> rows;
  for (std::size_t i = 1; i < block.inner.size(); ++i) {
    const auto cells = words(block.inner[i].text);
    if (cells.size() != columns.size())
      throw Fault(block.inner[i].place, "this row has " + std::to_string(cells.size()) +
                                            " cells, the table " + std::to_string(columns.size()));
    Values& row = rows.emplace_back();
    // Columns "name x" and a row "a 10" become name = a, x = 10.
    for (std::size_t c = 0; c < cells.size(); ++c) row[columns[c]] = cells[c];
  }
  if (!tables_.emplace(line[1], std::move(rows)).second)
    throw Fault(block.place, "there are two tables '" + line[1] + "'");
}

std::optional<std::vector<Values>> Tables::rounds(const std::vector<std::string>& line, const Place& place,
                                                  const Values& values) const {
  std::vector<Values> rounds;
  if (line[0] == "each") {
    const auto table = tables_.find(line.size() == 2 ? line[1] : "");
    if (table == tables_.end()) throw Fault(place, "no table '" + (line.size() > 1 ? line[1] : "") + "'");
    rounds = table->second;
  } else if (line[0] == "repeat") {
    const bool isRange = line.size() == 6 && line[2] == "to";
    const int first = isRange ? count(line[1], place) : 0;
    // "repeat 1 to 6 as i" gives first 1 and end 7, "repeat 6 as i" gives 0 and 6. Other forms
    // give -1, and testing that first keeps the index below from running off a short line.
    const int end = isRange ? count(line[3], place) + 1 : line.size() == 4 ? count(line[1], place) : -1;
    if (end < 0 || line[line.size() - 2] != "as") count("", place);
    for (int i = first; i < end; ++i) rounds.push_back({{line.back(), std::to_string(i)}});
  } else {
    return {};
  }
  // insert leaves existing keys alone, so a round's own values hide outer ones of the same name.
  for (Values& round : rounds) round.insert(values.begin(), values.end());
  return rounds;
}
