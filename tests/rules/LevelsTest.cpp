#include <gmock/gmock.h>

#include <fstream>
#include <set>
#include <sstream>

#include "basics/MMath.h"
#include "board/BoardRules.h"
#include "board/LevelList.h"
#include "board/LevelRules.h"
#include "platform/data/Xml.h"
#include "rules/grid/Solver.h"

namespace {

XmlElement lessons() {
  std::ostringstream text;
  text << std::ifstream("assets/tips.xml").rdbuf();
  return XmlDocument::parse(text.str()).root();
}

std::vector<Cell> cellsOf(const XmlElement& tip, const char* name) {
  std::vector<Cell> cells;
  for (const XmlElement& child : tip.children(name)) {
    const std::vector<int> place = MMath::stringToIntArr(child.text());
    cells.push_back({place.at(0), place.at(1)});
  }
  return cells;
}

int numberOf(const XmlElement& element, const char* name) {
  return MMath::stringToIntArr(element.attribute(name).value_or("")).front();
}

// Does what a swap does to a plain board: the match goes, and what it creates stands where it should.
void resolve(Solver& solver, const MatchesNewData& step) {
  constexpr int CREATED = TilesInfo::TILE_NOCOLOR_BOMB;  // stands for any booster or double candy
  for (const OneMatchData& match : step.matches) {
    const auto place =
        solver.matchesMan.getBoosterCreationInfo(match.tiles, step.firstStone, step.secondStone, {}, CREATED);
    for (const Ref<StoneBase>& stone : match.tiles) {
      const bool isCreated = match.tiles.size() != 3 && place->col == stone->col && place->row == stone->row;
      if (isCreated)
        stone->type = CREATED;
      else
        solver.putStone(stone->col, stone->row, nullptr);
    }
  }
  settleBoard();
}

}  // namespace

TEST(Levels, KeepEveryRule) {
  std::set<int> numbers;
  for (const LevelData& level : shippedLevels()) {
    EXPECT_THAT(brokenRules(level), testing::IsEmpty()) << "level " << level.num;
    EXPECT_TRUE(numbers.insert(level.num).second) << "two levels " << level.num;
  }
}

TEST(Levels, AreToldWhatIsWrong) {
  LevelData sound;
  sound.num = 150;
  sound.moves = 10;
  sound.colors = {1, 2, 3, 4};
  sound.percents = {100, 100};
  sound.elementTasks = {{.colorNum = 1, .count = 5}};
  sound.pointsToOneStar = 45;
  sound.tilesArr_LD = sound.backTilesArr_LD = sound.specTilesArr_LD = StoneGrid::createEmptyArr(6, 5);
  ASSERT_THAT(brokenRules(sound), testing::IsEmpty());

  const struct {
    const char* fault;
    std::function<void(LevelData&, CodeGrid& stones, CodeGrid& backs)> spoil;
  } cases[] = {
      {"pointsToOneStar is not 49", [](auto& level, auto&, auto&) { ++level.moves; }},
      {"nothing comes for the goal 1", [](auto& level, auto&, auto&) { std::erase(level.colors, 1); }},
      {"only 0 for the goal 12", [](auto& level, auto&, auto&) { level.elementTasks[0].colorNum = 12; }},
      {"only 0 for the goal 57",
       [](auto& level, auto&, auto&) {
         level.elementTasks[0].colorNum = 57;
         level.specTilesArr_LD[0].assign(6, 57);
       }},
      {"there are 2 layers of chocolate", [](auto&, auto&, auto& backs) { backs[1][1] = 62; }},
      {"no colors of column 0",
       [](auto& level, auto&, auto&) {
         level.colors.push_back(9), level.contTiles = {{.type = 9, .minMoves = 2}};
       }},
      {"12 is not open yet", [](auto& level, auto& stones, auto&) { level.num = 30, stones[2][2] = 12; }},
      {"half a hole at 2,2", [](auto&, auto& stones, auto&) { stones[2][2] = -1; }},
      {"holds a match", [](auto&, auto& stones, auto&) { stones[1][1] = stones[1][2] = stones[1][3] = 1; }},
      {"no new candy comes at 0,3", [](auto&, auto& stones, auto&) { stones[2].assign(6, 13); }},
      {"a nut is stopped at 2,3",
       [](auto& level, auto& stones, auto&) { level.elementTasks[0].colorNum = 14, stones[4][2] = 13; }},
      {"a conveyor that leads nowhere at 2,1",
       [](auto&, auto&, auto& backs) { backs[1] = {73, 73, 73, 0, 0, 0}; }},
      {"a platform without its color", [](auto&, auto&, auto& backs) { backs[1][1] = 70; }},
      {"a covered basket",
       [](auto& level, auto& stones, auto&) {
         level.platforms = {
             {.id = 1, .type = 11, .pos = {1, 4}, .dimensions = {3, 1}, .elementTasks = {{1, 3}}}};
         stones[4] = {0, 11, 11, 11, 0, 0};
         stones[1][2] = 13;
       }},
  };
  for (const auto& [fault, spoil] : cases) {
    LevelData level = sound;
    spoil(level, level.tilesArr_LD, level.backTilesArr_LD);
    EXPECT_THAT(brokenRules(level), testing::Contains(testing::HasSubstr(fault)));
  }
}

// A lesson opens cells and asks for one swap; it has to work, and nothing else may match before the next one.
TEST(Levels, HoldWhatTheirLessonsTeach) {
  const std::vector<LevelData> levels = shippedLevels();
  Solver& solver = Solver::getInstance();
  solver.level.reset();
  for (const XmlElement& lesson : lessons().children("tipData")) {
    const int num = numberOf(lesson, "levelNum");
    const auto level = std::ranges::find(levels, num, &LevelData::num);
    ASSERT_NE(level, levels.end()) << num;
    solver.init(EditingLevelData(*level));
    const auto colors = lesson.attribute("colors");
    solver.setupGrid(level->platforms, colors ? MMath::stringToIntArr(*colors) : std::vector<int>());

    for (const XmlElement& tip : lesson.children("oneTip")) {
      for (const Cell cell : cellsOf(tip, "ablePoints")) {
        const Ref<StoneBase> stone = solver.getStonePnt(cell);
        ASSERT_TRUE(stone) << num;
        const bool isPlain =
            TilesInfo::isColor(stone->type) && stone->isTileMovable() && stone->isCanOverCreate();
        const bool isBooster = !cellsOf(tip, "ableBooster").empty();
        EXPECT_TRUE(isBooster ? stone->isBoosterTile() : isPlain && stone->fixedElem)
            << "level " << num << " at " << cell.col << ',' << cell.row;
      }
      const std::vector<Cell> move = cellsOf(tip, "movingPoints");
      if (move.empty()) continue;
      const Ref<StoneBase> first = solver.getStonePnt(move.at(0)), second = solver.getStonePnt(move.at(1));
      solver.replaceStones(first->col, first->row, second->col, second->row);
      const MatchesNewData step = solver.matchesMan.getMatchesData(first, second);
      ASSERT_EQ(step.matches.size(), 1u) << num;
      EXPECT_EQ(step.matches[0].matchLen(), int(cellsOf(tip, "hintPoints").size())) << num;
      resolve(solver, step);
      EXPECT_TRUE(solver.lookForMatches().empty()) << "level " << num << " goes on by itself";
    }
  }
}
