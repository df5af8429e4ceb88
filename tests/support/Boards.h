#pragma once
#include <sstream>

#include "rules/grid/Solver.h"

struct TestLevel : PlayedLevel {
  bool isCompletedLevel() const override { return isDone; }
  int bubblesActived() const override { return freed; }
  const std::vector<Ref<BaseMultiTile>>& platforms() const override { return baskets; }
  void sendDefeatEvnt() override { ++defeats; }
  bool isDone = false;
  int freed = 0, defeats = 0;
  std::vector<Ref<BaseMultiTile>> baskets;
};

// A board as rows of codes; 200 is an empty cell, -1 a hole. Its stones are not fixed by the level.
inline Solver& boardOf(const std::vector<std::string>& rows) {
  EditingLevelData level;
  level.colors = {1, 2, 3, 4, 5, 6};
  for (const std::string& row : rows) {
    auto& codes = level.tilesArr.emplace_back();
    std::istringstream words(row);
    for (int code; words >> code;) codes.push_back(code);
  }
  Solver& solver = Solver::getInstance();
  solver.level.reset();
  solver.init(level);
  solver.forEachStone([](const Ref<StoneBase>& stone) { stone->marked = false; });
  return solver;
}

// 9 x 8 candies of kinds 2 to 6 without a match, and red ones on the given cells.
inline Solver& redCandiesOn(const std::vector<Cell>& cells) {
  std::vector<std::string> rows;
  for (int row = 0; row < 8; ++row) {
    std::string text;
    for (int col = 0; col < 9; ++col) text += std::to_string((col + 2 * row) % 5 + 2) + ' ';
    rows.push_back(text);
  }
  Solver& solver = boardOf(rows);
  for (const Cell cell : cells) solver.getStonePnt(cell)->type = 1;
  return solver;
}
