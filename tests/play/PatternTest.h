#pragma once
#include <iterator>
#include <sstream>

#include "QuietBoard.h"
#include "play/waves/ActionHandlerNew.h"

// Tests on boards that show only what matters: a dot is some candy from 2 to 5 that matches nothing.
class PatternTest : public BoardTest {
 protected:
  // With one more row below, which holds a move so that nothing is shuffled. New stones are those that dots
  // in the first row stand for.
  static BoardSetup pattern(const Rows& drawn, const Rows& specials = {}, const Rows& backs = {}) {
    BoardSetup setup{
        .tiles = filled(drawn, false), .backs = filled(backs, true), .specials = filled(specials, true)};
    std::string spare = "6 6 25 6", plain = "0 0 0 0";
    for (int col = 0; col < int(wordsOf(drawn[0]).size()); ++col) {
      setup.columns.push_back(filler(col, 0));
      if (col < 4) continue;
      spare += ' ' + std::to_string(filler(col, int(drawn.size())));
      plain += " 0";
    }
    setup.tiles.push_back(spare);
    for (Rows* grid : {&setup.backs, &setup.specials}) {
      if (!grid->empty()) grid->resize(setup.tiles.size(), plain);
    }
    return setup;
  }

  static ActionHandlerNew& handler() { return *level()->actionHandler; }
  // The stones have only just begun to fall then.
  void untilTheWaveEnds() {
    const auto ends = countOf(handler().allActionsEnded);
    ASSERT_TRUE(driver.until([&] { return *ends > 0; }));
  }
  static std::vector<int> typesBetween(int low, int high) {
    std::vector<int> types;
    PlayedBoard::solver().forEachStone([&](const Ref<StoneBase>& stone) {
      if (stone->type >= low && stone->type <= high) types.push_back(stone->type);
    });
    return types;
  }
  static int countOfType(int type) { return int(typesBetween(type, type).size()); }

 private:
  static int filler(int col, int row) { return 2 + (col + 2 * row) % 4; }
  static std::vector<std::string> wordsOf(const std::string& row) {
    std::istringstream words(row);
    return {std::istream_iterator<std::string>(words), {}};
  }
  static Rows filled(const Rows& drawn, bool withZero) {
    Rows rows;
    for (const std::string& line : drawn) {
      std::string row;
      int col = 0;
      for (const std::string& word : wordsOf(line)) {
        row += (word != "." ? word : std::to_string(withZero ? 0 : filler(col, int(rows.size())))) + ' ';
        ++col;
      }
      rows.push_back(row);
    }
    return rows;
  }
};
