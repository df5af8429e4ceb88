/*
 * Checks the rules that level data must keep. The shipped levels must yield an empty text of
 * complaints, and so must one small level built by hand. That level is then copied and spoilt once
 * per case, and the list of complaints must contain the expected words; further complaints from
 * the same spoiling do no harm. The last test spoils single cells of the first shipped level to
 * see that its lesson is checked too.
 */
#include <gmock/gmock.h>

#include "board/LevelList.h"
#include "board/LevelRules.h"
#include "rules/grid/StoneGrid.h"

TEST(Levels, KeepEveryRule) { EXPECT_EQ(brokenRulesText(shippedLevels()), ""); }

TEST(Levels, AreToldWhatIsWrong) {
  // This level must pass before it is spoilt, or a complaint found below could have been there
  // from the start.
  LevelData sound;
  sound.num = 150;
  sound.moves = 10;
  sound.colors = {1, 2, 3, 4};
  sound.percents = {100, 100};
  sound.elementTasks = {{.colorNum = 1, .count = 5}};
  // Tied to the 10 moves above: with 11 moves the rules ask for 49, as the first case shows.
  sound.pointsToOneStar = 45;
  sound.tilesArr_LD = sound.backTilesArr_LD = sound.specTilesArr_LD = StoneGrid::createEmptyArr(6, 5);
  ASSERT_THAT(brokenRules(sound), testing::IsEmpty());

  const struct {
    const char* fault;
    std::function<void(LevelData&, CodeGrid& stones, CodeGrid& backs)> spoil;
  } cases[] = {
      {"pointsToOneStar is not 49", [](auto& level, auto&, auto&) { ++level.moves; }},
      {"nothing comes for the goal of red candies",
       [](auto& level, auto&, auto&) { std::erase(level.colors, 1); }},
      {"only 0 for the goal of chests",
       [](auto& level, auto&, auto&) { level.elementTasks[0].colorNum = 12; }},
      {"only 0 for the goal of bubbles",
       [](auto& level, auto&, auto&) {
         level.elementTasks[0].colorNum = 57;
         // Six cells of code 57 exceed the goal's count of 5, yet the complaint still says 0, so
         // cells laid out here do not serve the goal.
         level.specTilesArr_LD[0].assign(6, 57);
       }},
      {"there are 2 layers of chocolate", [](auto&, auto&, auto& backs) { backs[1][1] = 62; }},
      {"no colors of column 0",
       [](auto& level, auto&, auto&) {
         level.colors.push_back(9), level.contTiles = {{.type = 9, .minMoves = 2}};
       }},
      {"no chests before level 31",
       [](auto& level, auto& stones, auto&) { level.num = 30, stones[2][2] = 12; }},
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
         // The basket covers columns 1 to 3 of row 4, so the three 11s must stand in those cells;
         // the 13 is in its middle column, three rows higher.
         level.platforms = {
             {.id = 1, .type = 11, .pos = {1, 4}, .dimensions = {3, 1}, .elementTasks = {{1, 3}}}};
         stones[4] = {0, 11, 11, 11, 0, 0};
         stones[1][2] = 13;
       }},
  };
  for (const auto& [fault, spoil] : cases) {
    LevelData level = sound;
    // The grids handed over are members of the copy itself, so edits to them change the level that
    // is checked.
    spoil(level, level.tilesArr_LD, level.backTilesArr_LD);
    EXPECT_THAT(brokenRules(level), testing::Contains(testing::HasSubstr(fault)));
  }
}

TEST(Levels, AreToldWhatTheirLessonMisses) {
  const struct {
    const char* fault;
    Cell cell;
    int code;
  } cases[] = {{"a fixed candy at 1,2", {1, 2}, 0}, {"one match of 3 by the swap at 2,3", {2, 3}, 6}};
  const LevelData first = shippedLevels().front();
  for (const auto& [fault, cell, code] : cases) {
    LevelData level = first;
    // A Cell is written column first, but the grids are indexed by row first.
    level.tilesArr_LD[cell.row][cell.col] = code;
    EXPECT_THAT(brokenRules(level), testing::Contains(std::string("its lesson needs ") + fault));
  }
}
