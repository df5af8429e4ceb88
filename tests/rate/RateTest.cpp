/*
 * Tests the tool that measures how hard levels are and sets their moves and stars, from plain
 * arithmetic up to the finished program. The first tests feed LevelRating with invented games
 * whose results can be worked out by hand. Others cover the command line, the rewriting of the
 * level list and a run of the program on a changed copy of that list. The last ones play real
 * games through Players and Rater, so they depend on the shipped levels and plan.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "board/LevelList.h"
#include "board/LevelRules.h"
#include "rate/Rater.h"
#include "rate/Request.h"
#include "rate/Table.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "support/TempFolder.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// A file that cannot be opened gives an empty text, so a missing file shows up as a failed
// comparison.
std::string textOf(const std::string& path) {
  std::ostringstream text;
  text << std::ifstream(path).rdbuf();
  return text.str();
}

// A hundred games with spare moves: five are won with the 11th move, five with the 12th, and so on to the
// 30th. Their dials run from 200 to 398.
LevelRating evenlySpread(Band band, int moves) {
  // With n moves, for n from 11 to 30, (n - 10) * 5 of the hundred games are won, which makes
  // every percentage below easy to check: 20 moves win 50.
  LevelRating rating{.level = {.num = 90, .moves = moves, .percents = {100, 100}, .pointsToOneStar = 100},
                     .plan = {.num = 90, .band = band}};
  for (int i = 0; i < 100; ++i)
    rating.average.push_back({.won = true, .moves = 11 + i / 5, .dial = 200 + 2 * i});
  rating.wins = rating.average;
  return rating;
}

TEST(LevelRating, OneRunTellsAboutEveryBudget) {
  LevelRating rating = evenlySpread(Band::normal, 20);
  rating.average[0].firstShuffle = 3;
  rating.average[99].firstShuffle = 25;  // the game was lost by then
  // With 20 moves the games won by the 11th to the 20th move count, 50 in all. They have 9 down to
  // 0 moves left, 4.5 on average. The normal band starts 15 higher, at 65.
  EXPECT_EQ(rating.won(), 50);
  EXPECT_EQ(rating.offBand(), 15);
  EXPECT_EQ(rating.saved(), 50);
  EXPECT_EQ(rating.movesLeft(), 4.5);
  EXPECT_EQ(rating.shuffled(), 1);
  EXPECT_THAT(tableRow(rating), HasSubstr("too hard"));

  // The proposals aim at a share of wins: 25 moves win 75 games for normal, 20 win 50 for hard and
  // 16 win 30 for hardest. An easy level gets the 30 moves that win all games, but one that
  // already has more keeps them.
  EXPECT_EQ(rating.proposedMoves(), 25);
  EXPECT_EQ(evenlySpread(Band::hard, 35).proposedMoves(), 20);
  EXPECT_EQ(evenlySpread(Band::hardest, 35).proposedMoves(), 16);
  EXPECT_EQ(evenlySpread(Band::easy, 12).proposedMoves(), 30);
  EXPECT_EQ(evenlySpread(Band::easy, 33).proposedMoves(), 33);

  // The games now end between moves 23 and 42, so 75 wins would take 25 + 12 = 37 moves. The
  // proposal stops at 35, and the remark names the number that was wanted.
  for (Played& game : rating.average) game.moves += 12;
  EXPECT_EQ(rating.proposedMoves(), 35);
  EXPECT_THAT(rating.remarks(), testing::Contains("too long: wants 37 moves"));
}

TEST(LevelRating, TheBestThirdGetThreeStarsUnlessAWinWouldGetNone) {
  LevelRating rating = evenlySpread(Band::normal, 30);
  rating.level.percents.back() = rating.proposedPercents();
  EXPECT_NEAR(rating.withStars(3), 34, 1);
  EXPECT_THAT(rating.faults(), IsEmpty());

  // One weak win is enough for a fault. The next proposal has to give it a star, even if more than
  // a third then get three.
  rating.wins[0].dial = 40;
  EXPECT_THAT(rating.faults(), ElementsAre("a win without a star"));
  rating.level.percents.back() = rating.proposedPercents();
  EXPECT_THAT(rating.faults(), IsEmpty());
}

TEST(LevelRating, TheListMayHaveAFewLevelsALittleOffButNoFault) {
  LevelRating good = evenlySpread(Band::normal, 25), off = good, farOff = good, deadEnd = good, luck = good;
  // With 22 moves 60 games are won, 5 below the band, which one level may be. With 20 moves it is
  // 50, and 15 below is too far even for one.
  off.level.moves = 22;
  farOff.level.moves = 20;
  deadEnd.endless = {{.won = false}};
  luck.careful = {{.won = true}, {.won = false}};
  const auto isGoodWith = [&](std::vector<LevelRating> ratings) {
    // Fills the list up to 20 levels, so one level that is a little off is a twentieth of it and
    // two are a tenth.
    ratings.resize(20, good);
    return Verdict(ratings).isGood;
  };
  EXPECT_TRUE(isGoodWith({off}));
  EXPECT_FALSE(isGoodWith({off, off}));
  EXPECT_FALSE(isGoodWith({farOff}));
  EXPECT_FALSE(isGoodWith({deadEnd}));
  EXPECT_FALSE(isGoodWith({luck}));
}

TEST(Request, TakesLevelsAndRangesAndRefusesTheRest) {
  const Request request({"7", "20-22", "--games", "50", "--write"});
  EXPECT_THAT(request.levels, ElementsAre(7, 20, 21, 22));
  EXPECT_EQ(request.games, 50);
  using Words = std::vector<std::string>;
  // In turn: a range that runs backwards, a letter after the number, a range without an end, no
  // jobs at all, an option without its value, and two options that exclude each other.
  for (const Words& words :
       {Words{"9-7"}, {"7x"}, {"7-"}, {"--jobs", "0"}, {"--games"}, {"--proof", "--write"}})
    EXPECT_THROW(Request{words}, Error) << words[0];
}

TEST(LevelList, WritingMovesAndStarsLeavesAllElseAlone) {
  // Level 12 comes first, has the same attributes and a number that starts with 1, so a loose
  // search for level 1 would change the wrong line. The whole text is compared, so the comment and
  // the spaces count too.
  const auto list = [](const std::string& numbers) {
    return "<data>\n  <!-- a heart -->\n  <level num=\"12\" moveCount=\"9\" pointsToOneStar=\"9\" "
           "percents=\"9,9\"/>\n"
           "  <level num=\"1\" " +
           numbers + " colors=\"1,2,3\">\n    <row>0,0</row></level>\n</data>\n";
  };
  const TempFolder folder;
  const std::string path = folder.path() + "/levels.xml";
  // The stream is a temporary, so the file is written and closed before the next line reads it.
  std::ofstream(path) << list(R"(moveCount="9" pointsToOneStar="1000" percents="15,15")");
  writeMovesAndStars({.num = 1, .moves = 21, .percents = {140, 140}, .pointsToOneStar = 99}, folder.path());
  EXPECT_EQ(textOf(path), list(R"(moveCount="21" pointsToOneStar="99" percents="140,140")"));
  EXPECT_THROW(writeMovesAndStars({.num = 2}, folder.path()), Error);
}

// The program itself, on a list in which one level is changed.
TEST(Rate, NamesAllThatTheTestsWouldHoldAgainstALevel) {
  // isRated tells whether the table is printed. Too many elements are a fault of a level that is
  // still played, while an element that comes too early or a match on the first board keeps it
  // from being rated.
  const struct {
    int num;
    void (*change)(LevelData&);
    bool isRated;
    std::vector<std::string> faults;
  } cases[] = {
      {44, [](LevelData&) {}, true, {}},
      {44,
       [](LevelData& level) {
         level.specTilesArr_LD = {{0, 51}}, level.tilesArr_LD[7][5] = 31;
       },
       true,
       {"level 44: too many elements, 3 at most: socks, cookies, locks, chocolate"}},
      {7,
       [](LevelData& level) {
         level.colors.insert(level.colors.end(), {7, 9});
         level.tilesArr_LD[2][2] = level.tilesArr_LD[2][3] = level.tilesArr_LD[2][4] = 1;
       },
       false,
       {"level 7: no eggs before level 16", "level 7: no jars before level 21",
        "level 7: the first board holds a match"}},
  };
  for (const auto& [num, change, isRated, faults] : cases) {
    const TempFolder folder;
    std::filesystem::copy(shippedFolder() + "/plan.tsv", folder.path());
    std::string list;
    // Each level is a copy, so a change ends up only in the list written to the temporary folder,
    // next to a copy of the plan.
    for (LevelData level : shippedLevels()) {
      if (level.num == num) change(level);
      list += EditingLevelDataManager::createLevelXML(EditingLevelData(level));
    }
    std::ofstream(folder.path() + "/levels.xml") << "<data>" << list << "</data>";

    // The program is expected in the folder of the running test. The link to the test's own file
    // is read through /proc, so this needs Linux.
    const std::string rate = std::filesystem::read_symlink("/proc/self/exe").replace_filename("rate");
    const std::string command = "'" + rate + "' " + std::to_string(num) +
                                " --glance --games 1 --jobs 1 --list '" + folder.path() + "' >'" +
                                folder.path() + "/said' 2>&1";
    // The exit status must be 0 just when there is no fault.
    const bool isGood = std::system(command.c_str()) == 0;
    const std::string said = textOf(folder.path() + "/said");
    EXPECT_EQ(isGood, faults.empty()) << said;
    EXPECT_EQ(said.find(tableHead()) != said.npos, isRated) << said;
    for (const std::string& fault : faults) EXPECT_THAT(said, HasSubstr(fault));
  }
}

// The order of the members matters: level refers to an element of levels, and plan and players are
// built from both. A test may change level after players was built and the games will follow, but
// adding to or removing from levels could leave the reference hanging.
class RaterTest : public testing::Test {
 protected:
  std::vector<LevelData> levels = shippedLevels();
  LevelData& level = *std::ranges::find(levels, 29, &LevelData::num);
  const PlannedLevel plan = shippedPlan()[level.num - 1];
  Players players{levels, 2};
};

TEST_F(RaterTest, SpareMovesChangeNeitherTheGameNorItsStarsAndTheProofPlaysOtherGames) {
  level.moves = 32;  // the last five, in which chance goes another way, are never reached
  Rater tuner(players, false, 6);
  LevelRating rating = tuner.rate(level, plan);
  // Without a win the comparison below would have nothing to compare and would pass.
  ASSERT_THAT(rating.wins, testing::Not(IsEmpty()));
  std::vector<Players::Order> orders;
  // The same seeds are played again with the level's own moves instead of spare ones.
  for (const Played& win : rating.wins) orders.push_back({level.num, {.seed = win.seed}});
  const std::vector<Played> plain = players.play(orders);
  for (std::size_t i = 0; i < plain.size(); ++i) {
    EXPECT_EQ(plain[i].moves, rating.wins[i].moves);
    EXPECT_EQ(plain[i].dial, rating.wins[i].dial);
    // A won game ends with the move that meets its last goal.
    EXPECT_EQ(std::ranges::max(plain[i].movesOfGoals), plain[i].moves);
  }
  const LevelRating tuned = Rater(players, false, 24).tune(level, plan);
  EXPECT_THAT(brokenRules(tuned.level), IsEmpty());
  EXPECT_NEAR(tuned.won(), 75, 10);
  for (const Played& win : tuned.wins) EXPECT_TRUE(win.isWonIn(tuned.level.moves)) << win.seed;
  // The seeds of the proof start after the last one used for rating, so a level is not proved by
  // the games it was tuned on.
  EXPECT_GT(Rater(players, true, 1).rate(level, plan).average[0].seed, rating.average.back().seed);
}

// One move cannot collect 999 candies. Level 1 is asked about as well and must not be named.
TEST_F(RaterTest, NamesALevelThatCannotBeWon) {
  level.moves = 1;
  level.elementTasks = {{1, 999}};
  EXPECT_THAT(Rater(players, false, {}).neverWon({1, level.num}), ElementsAre("level 29: never won"));
}

}  // namespace
