/*
 * Turns stones, back tiles, code grids and match lists into text without changing them. Cells are
 * written column first, then row, and both grid dumps share rowText, so a board and its codes can
 * be laid side by side.
 */
#include "rules/grid/TraceHelper.h"

namespace {

std::string place(Cell cell) {
  return '[' + std::to_string(cell.col) + "][" + std::to_string(cell.row) + ']';
}

// Cells "1" and "0" give "|1|0|" and a line break; a row without cells gives a single bar.
std::string rowText(const std::vector<std::string>& cells) {
  std::string text = "|";
  for (const std::string& cell : cells) text += cell + '|';
  return text + '\n';
}

}  // namespace

std::string TraceHelper::traceStone(const StoneBase& stone) {
  return "[Stone_" + std::to_string(stone.type) + "_]: " + place(stone.coordinats()) + ';';
}

std::string TraceHelper::traceStoneFull(const StoneBase& stone) {
  const auto name = [](const StoneBase* one) {
    return one ? place(one->coordinats()) + ':' + std::to_string(one->type) : std::string("[null]");
  };
  // These hold the neighbours while name works on their bare pointers.
  const Ref<StoneBase> up = stone.upSt(), down = stone.dnSt(), left = stone.leSt(), right = stone.riSt();
  // The lower right corner is reached through the stone below, so it shows as [null] when that one
  // is missing, even if the corner cell has a stone.
  const Ref<StoneBase> corner = down ? down->riSt() : nullptr;
  return "------[STONE]-----\n[?][?]:?\t" + name(up.get()) + "\t[?][?]:?\n3:" + name(left.get()) + '\t' +
         name(&stone) + '\t' + name(right.get()) + "\n[?][?]:?\t" + name(down.get()) + '\t' +
         name(corner.get());
}

std::string TraceHelper::traceBackTile(const BackTileBase& tile) {
  return "--[" + std::to_string(tile.col) + ',' + std::to_string(tile.row) + "]-- BACK";
}

std::string TraceHelper::traceGrid(const StoneGrid& grid) {
  std::string text;
  for (int row = 0; row < grid.vertLen(); ++row) {
    std::vector<std::string> cells;
    for (int col = 0; col < grid.horLen(); ++col) {
      const Ref<StoneBase> stone = grid.getStone(col, row);
      // "0" is an empty cell and "*" a hole, which is a stone with a type of its own.
      cells.push_back(!stone ? "0" : stone->isHole() ? "*" : std::to_string(stone->type));
    }
    text += rowText(cells);
  }
  return text;
}

std::string TraceHelper::traceArray(const CodeGrid& codes) {
  std::string text;
  for (const auto& row : codes) {
    std::vector<std::string> cells;
    for (const int code : row) cells.push_back(std::to_string(code));
    text += rowText(cells);
  }
  return text;
}

std::string TraceHelper::traceForMatches(const MatchList& matches) {
  std::string text;
  for (int index = 0; index < matches.size(); ++index) {
    const Match& match = matches[index];
    // Three cells at index 0 start with "0# L(3)", followed by the kind and the cells, with commas
    // only between them.
    text += std::to_string(index) + "# L(" + std::to_string(match.size()) +
            ") typr:" + std::to_string(match.kind) + " |";
    for (int i = 0; i < match.size(); ++i) text += (i > 0 ? "," : "") + place(match.cell(i));
    text += " ;";
  }
  return text;
}
