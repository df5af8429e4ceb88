// Shows a shipped level as it may be dealt: `board 12`. `board check` names every rule that the list breaks.
#include <cstdio>
#include <cstdlib>

#include "board/LevelList.h"
#include "board/LevelRules.h"
#include "board/ListRules.h"
#include "rules/grid/Solver.h"
#include "rules/grid/TraceHelper.h"
#include "rules/matches/PossiblesSolver.h"

namespace {

// A cell's text is padded or cut to this width, so the columns line up whatever is written in
// them.
constexpr int CELL_WIDTH = 7;

void print(const std::string& text) { std::fputs(text.c_str(), stdout); }

// Code of the stone, what lies on it, what lies under it.
std::string cellText(const StoneBase* stone, const BackTileBase* tile) {
  // A hole stays blank, tile included, while a cell without a stone shows a dot.
  if (stone && stone->isHole()) return "";
  std::string text = stone ? std::to_string(stone->type) : ".";
  // A counter of 1 is left out as the plain case: type 5 with counter 2 and one lock reads
  // "5x2#1".
  if (stone && stone->tileCounter() > 1) text += 'x' + std::to_string(stone->tileCounter());
  if (stone && stone->lockCount() > 0) text += '#' + std::to_string(stone->lockCount());
  if (stone && stone->bubbleCount() > 0) text += 'o';
  if (!tile) return text;
  if (tile->breakeCount() > 0) text += '~' + std::to_string(tile->breakeCount());
  if (tile->colorToChange() > 0) text += '@' + std::to_string(tile->colorToChange());
  // The sign is picked by the distance from BACK_MOVING_LEFT, so the moving types must follow each
  // other in the order left, up, right, down.
  if (tile->isMovingPlatform()) text += "<^>v"[tile->type - TilesInfo::BACK_MOVING_LEFT];
  return text;
}

void printBoard(const Solver& solver) {
  for (int row = 0; row < solver.vertLen(); ++row) {
    std::string line = "  ";
    for (int col = 0; col < solver.horLen(); ++col) {
      line += cellText(solver.getStone(col, row).get(), solver.getBackTile(col, row).get());
      // Counts the two leading spaces: the line is 9 long after column 0 and 16 after column 1.
      line.resize(2 + (col + 1) * CELL_WIDTH, ' ');
    }
    print(line + '\n');
  }
  const MatchList matches = solver.lookForMatches();
  print(matches.empty() ? "No match.\n" : "Matches: " + TraceHelper::traceForMatches(matches) + '\n');
}

void printMoves(const Solver& solver) {
  static constexpr const char* WAYS[] = {"fires", "up", "down", "left", "right"};
  static constexpr const char* SHAPES[] = {"a row", "a column", "a cross", "a square", "a booster"};
  const BoardCells cells = solver.cells();
  const PossiblesSolver possibles(cells);
  print("Possible moves:\n");
  for (int row = 0; row < solver.vertLen(); ++row) {
    for (int col = 0; col < solver.horLen(); ++col) {
      int shown = 0;  // ways, as bits: only the longest match of each
      for (const PossibleMatchInfo& move : possibles.getCombinationFromPos(col, row)) {
        // Keeps the first move of each direction, which is the longest only if the solver lists
        // longer ones first. Direction 2 sets the bit of value 4.
        if (shown & 1 << move.dir) continue;
        shown |= 1 << move.dir;
        // Both values index the tables directly, so WAYS and SHAPES must keep the order of their
        // enums.
        std::printf("  %d,%d %s: %s of %d\n", col, row, WAYS[move.dir], SHAPES[move.type], move.len);
      }
    }
  }
}

// The result becomes the exit code: 1 if a rule is broken, 0 if none is.
int check(const std::string& folder) {
  const std::vector<LevelData> levels = shippedLevels(folder);
  const std::string faults = brokenRulesText(levels) + brokenListRulesText(levels, shippedPlan(folder));
  print(faults);
  return !faults.empty();
}

}  // namespace

int main(int count, char** arguments) {
  const std::string wanted = count > 1 ? arguments[1] : "";
  const std::string folder = count > 2 ? arguments[2] : shippedFolder();
  if (wanted == "check") return check(folder);
  // A missing argument or a text that is no number gives 0, which ends at the usage text unless a
  // level has that number.
  const int num = std::atoi(wanted.c_str());
  for (const LevelData& level : shippedLevels(folder)) {
    if (level.num != num) continue;
    for (const std::string& fault : brokenRules(level)) print("Broken rule: " + fault + '\n');
    std::printf("Level %d: %d moves, goals %s\n", num, level.moves,
                TraceHelper::elementTasks(level.elementTasks).c_str());
    Solver& solver = Solver::getInstance();
    solver.init(EditingLevelData(level));
    solver.setupGrid(level.platforms);
    printBoard(solver);
    printMoves(solver);
    // Works on the same Solver, so the dealt board and its moves have to be printed before this.
    solver.dealMovableStones();
    solver.makeTilesShuffle();
    print("Shuffled:\n");
    printBoard(solver);
    return 0;
  }
  print(
      "board NUMBER [FOLDER]  shows that level of the list: dealt, its possible moves, shuffled\n"
      "board check [FOLDER]   names every rule that the levels and their plan break\n");
  return 1;
}
