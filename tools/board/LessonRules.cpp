/*
 * Plays the lesson of a level on the one shared Solver, tip by tip, and stops at the first thing
 * that is missing. The board is set up once for each lesson, so a later tip starts from what the
 * swaps before it have left.
 */
#include "board/LessonRules.h"

#include "basics/MMath.h"
#include "board/BoardRules.h"
#include "board/LevelList.h"
#include "rules/grid/Solver.h"

namespace {

// Takes two numbers from each child of that name; at() throws when a text holds fewer.
std::vector<Cell> cellsOf(const XmlElement& tip, const char* name) {
  std::vector<Cell> cells;
  for (const XmlElement& child : tip.children(name)) {
    const std::vector<int> place = MMath::stringToIntArr(child.text());
    cells.push_back({place.at(0), place.at(1)});
  }
  return cells;
}

// Does what a swap does to a plain board: the match goes, and what it creates stands where it should.
void resolve(Solver& solver, const MatchesNewData& step) {
  constexpr int CREATED = TilesInfo::TILE_NOCOLOR_BOMB;  // stands for any booster or double candy
  for (const OneMatchData& match : step.matches) {
    const auto place =
        solver.matchesMan.getBoosterCreationInfo(match.tiles, step.firstStone, step.secondStone, {}, CREATED);
    for (const Ref<StoneBase>& stone : match.tiles) {
      // A match of three creates nothing, so the size is tested first and place is not read then.
      const bool isCreated = match.tiles.size() != 3 && place->col == stone->col && place->row == stone->row;
      if (isCreated)
        stone->type = CREATED;
      else
        solver.putStone(stone->col, stone->row, nullptr);
    }
  }
  // Stones fall only after every match is off the board, since each match is cleared by the places
  // its stones had right after the swap.
  settleBoard();
}

// Follows the tip on the solver's board, and tells what it misses there.
std::string follow(const XmlElement& tip, Solver& solver) {
  const bool wantsBooster = !cellsOf(tip, "ableBooster").empty();
  for (const Cell cell : cellsOf(tip, "ablePoints")) {
    const Ref<StoneBase> stone = solver.getStonePnt(cell);
    const bool isFixedCandy = stone && TilesInfo::isColor(stone->type) && stone->isTileMovable() &&
                              stone->isCanOverCreate() && stone->fixedElem;
    // An empty cell fails in both cases.
    if (wantsBooster ? !stone || !stone->isBoosterTile() : !isFixedCandy)
      return (wantsBooster ? "a booster" : "a fixed candy") + placeText(cell);
  }
  const std::vector<Cell> move = cellsOf(tip, "movingPoints");
  // A tip without a swap only has its cells looked at.
  if (move.empty()) return {};
  const Ref<StoneBase> first = solver.getStonePnt(move.at(0)), second = solver.getStonePnt(move.at(1));
  const int length = int(cellsOf(tip, "hintPoints").size());
  const std::string match = "one match of " + std::to_string(length) + " by the swap" + placeText(move[0]);
  if (!first || !second) return match;
  // The swap is not taken back on a fault, because the caller gives up on the lesson then.
  solver.replaceStones(first->col, first->row, second->col, second->row);
  const MatchesNewData step = solver.matchesMan.getMatchesData(first, second);
  // Three hintPoints ask for exactly one match of length 3; a second match elsewhere is a fault
  // too.
  if (step.matches.size() != 1 || step.matches[0].matchLen() != length) return match;
  resolve(solver, step);
  return solver.lookForMatches().empty() ? "" : "a still board after the swap" + placeText(move[0]);
}

}  // namespace

std::string lessonFault(const LevelData& level) {
  // Read once and kept for later calls.
  static const XmlElement lessons = shippedLessons();
  Solver& solver = Solver::getInstance();
  for (const XmlElement& lesson : lessons.children("tipData")) {
    if (lesson.attribute("levelNum") != std::to_string(level.num)) continue;
    solver.level.reset();
    solver.init(EditingLevelData(level));
    const auto colors = lesson.attribute("colors");
    solver.setupGrid(level.platforms, colors ? MMath::stringToIntArr(*colors) : std::vector<int>());
    for (const XmlElement& tip : lesson.children("oneTip")) {
      if (const std::string missing = follow(tip, solver); !missing.empty())
        return "its lesson needs " + missing;
    }
  }
  return {};
}
