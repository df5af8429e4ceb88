/*
 * Checks the rules that hold between levels and not within one: how the difficulty rises and
 * falls, and how often layouts, goals, ideas and elements come back. The shipped levels and their
 * plan must keep them all. The other cases spoil a copy of both and look for the complaint that
 * names the level and the reason. The last test feeds the plan's parser text with a missing number
 * and with an unknown band.
 */
#include <gmock/gmock.h>

#include "board/LevelList.h"
#include "board/ListRules.h"
#include "platform/base/Errors.h"

using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The shipped list, to be spoilt.
struct List {
  std::vector<LevelData> levels = shippedLevels();
  Plan plan = shippedPlan();

  // The level must exist, since the result of the search is not checked.
  LevelData& level(int num) { return *std::ranges::find(levels, num, &LevelData::num); }
  // The plan counts from 1 without gaps, so the number gives the place directly.
  PlannedLevel& planned(int num) { return plan[num - 1]; }
  // The copy brings the number of its source along, so that is set back afterwards.
  void copy(int from, int to) { (level(to) = level(from)).num = to; }
  // Ends the journey there.
  void cutAfter(int last) {
    // Plan and levels must end at the same number, or the rules would complain about levels
    // missing from one of them.
    plan.resize(last);
    std::erase_if(levels, [=](const LevelData& one) { return one.num > last; });
  }
  std::string faults() const { return brokenListRulesText(levels, plan); }
};

}  // namespace

TEST(Variety, TheShippedListHasIt) { EXPECT_THAT(List().faults(), IsEmpty()); }

TEST(Variety, WhatIsAlikeOrOutOfStepIsNamed) {
  const struct {
    const char* fault;
    void (*spoil)(List&);
  } cases[] = {
      {"level 25: a hill starts easy", [](List& list) { list.planned(25).band = Band::normal; }},
      {"level 39: a hill ends on a peak", [](List& list) { list.planned(39).band = Band::normal; }},
      {"level 30: two peaks touch", [](List& list) { list.planned(29).band = Band::hard; }},
      {"level 34: no peak since level 25", [](List& list) { list.planned(30).band = Band::easy; }},
      {"level 75: an easy one follows", [](List& list) { list.planned(75).band = Band::normal; }},
      {"level 47: the same layout as level 29",
       [](List& list) {
         list.copy(29, 47);
         LevelData& twin = list.level(47);
         // All three grids are mirrored, and three stones of the last row are changed as well:
         // neither may hide that the layout is the same.
         for (CodeGrid* grid : {&twin.tilesArr_LD, &twin.backTilesArr_LD, &twin.specTilesArr_LD})
           for (auto& row : *grid) std::ranges::reverse(row);
         twin.tilesArr_LD.back()[0] = 3;
         twin.tilesArr_LD.back()[1] = twin.tilesArr_LD.back()[2] = 31;  // two cookies more
       }},
      {"level 60: the same holes, once too often",
       [](List& list) {
         // With level 29 itself four levels now share their holes, and the complaint falls on the
         // last of them.
         for (const int num : {40, 50, 60}) list.copy(29, num);
       }},
      {"level 24: the same kinds of goals as level 23",
       [](List& list) { list.level(24).elementTasks = list.level(23).elementTasks; }},
      {"level 29: the same idea, too soon, as level 24", [](List& list) { list.planned(29).idea = "Dig"; }},
      {"level 36: too many cells or moves for a Pocket", [](List& list) { list.level(36).moves = 16; }},
      {"level 29: too many elements",
       [](List& list) {
         list.level(29).colors.insert(list.level(29).colors.end(), {7, 9});
       }},
      {"level 45: eggs in every level since level 42",
       [](List& list) {
         for (const int num : {42, 43, 44, 45}) list.level(num).colors.push_back(7);
       }},
      {"level 50: no nuts since level 30", [](List& list) { list.copy(44, 45); }},
      {"39 of 39 levels have a single goal",
       [](List& list) {
         // The shorter list fixes the numbers in the message: 39 of the remaining levels enter the
         // count.
         list.cutAfter(60);
         for (LevelData& level : list.levels) level.elementTasks.resize(1);
       }},
      {"level 5: twice in the list", [](List& list) { list.level(6).num = 5; }},
      {"level 61: not in the plan", [](List& list) { list.plan.resize(60); }},
  };
  const List shipped;
  for (const auto& [fault, spoil] : cases) {
    // A fresh copy per case keeps the spoilings from adding up, and the shipped list is loaded
    // just once for all of them.
    List list = shipped;
    spoil(list);
    EXPECT_THAT(list.faults(), HasSubstr(fault));
  }
}

TEST(Variety, APlanWithAGapOrAnUnknownBandIsRefused) {
  // A line of titles comes first, then one level per line with fields split by tabs: the number
  // leads and the band ends the line.
  const std::string first = "titles\n1\tmeadow\tLesson\tsquare\teasy\n";
  EXPECT_EQ(parsePlan(first + "2\tmeadow\tDig\tpot\thardest\n").back().band, Band::hardest);
  // Number 3 straight after 1 is the gap; in the next line the number is right and the band is
  // unknown.
  EXPECT_THROW(parsePlan(first + "3\tmeadow\tDig\tpot\thard\n"), Error);
  EXPECT_THROW(parsePlan(first + "2\tmeadow\tDig\tpot\ttough\n"), Error);
}
