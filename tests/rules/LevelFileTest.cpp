/*
 * Covers a level's way from XML to a playable board and back, and the checks that refuse a level
 * nobody could finish. parseXML() gives LevelData, and EditingLevelData built from it fills the
 * rows out to a full grid. levelFault() returns an empty string for a good level and a reason
 * otherwise, so the tests compare with an empty string. The faulty levels differ from a good one
 * in a single point where possible, so that the refusal can be put down to it.
 */
#include <gmock/gmock.h>

#include "rules/grid/Solver.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/LevelCheck.h"
#include "rules/player/AppData.h"

using testing::ElementsAre;

namespace {
LevelData levelFrom(const std::string& text) {
  // at() throws if no level was read, so a broken text fails the test at once.
  return EditingLevelDataManager::parseXML(XmlDocument::parse(text).root(), true).at(0);
}
}  // namespace

TEST(LevelFile, ReadsAnOddLevel) {
  const auto levels = EditingLevelDataManager::parseXML(
      XmlDocument::parse(
          R"(<data count="9"><level num="3" levelId="77" moveCount=" 17.9" elementTasks="61:4,2:12:5" columnColors="3:1,2;;"><platform type="15" id="4" posX="1" task="0:5" dim="2"/><back_row>0,61</back_row><row>3,,200</row><row>1</row><back_row>70</back_row></level></data>)")
          .root(),
      true);
  ASSERT_EQ(levels.size(), 1u);
  const LevelData& level = levels[0];
  // The levelId of 77 is not taken over when the levels stand directly in the list, as the flag
  // says here.
  EXPECT_EQ(level.id, -1);
  EXPECT_EQ(level.author, "Promotion");
  EXPECT_EQ(level.moves, 17);
  // Without the attribute the list holds a single 0 and is not empty.
  EXPECT_THAT(level.colors, ElementsAre(0));
  EXPECT_THAT(level.percents, ElementsAre(0));
  // The third number may be missing and is then 0.
  EXPECT_THAT(level.elementTasks, ElementsAre(ElementTask{61, 4, 0}, ElementTask{2, 12, 5}));
  // The empty parts after the semicolons are dropped.
  EXPECT_THAT(level.colColors, ElementsAre(ColumnColors{3, {1, 2}}));
  ASSERT_EQ(level.platforms.size(), 1u);
  EXPECT_EQ(level.platforms[0].pos, (Cell{1, 0}));
  // A missing height stays 0 here, and posY is 0 too; neither is corrected while reading.
  EXPECT_EQ(level.platforms[0].getDimensionsString(), "2:0");
  EXPECT_TRUE(level.contTiles.empty());

  const EditingLevelData board(level);
  EXPECT_THAT(board.percents, ElementsAre(100, 150)) << "the star dial reads the second";
  // The first row sets the width at 3. A gap between commas and the cells missing from a short row
  // become 0, as do the rows of a layer that the file lacks.
  EXPECT_THAT(board.tilesArr, ElementsAre(ElementsAre(3, 0, 200), ElementsAre(1, 0, 0)));
  EXPECT_THAT(board.backTilesArr, ElementsAre(ElementsAre(0, 61, 0), ElementsAre(70, 0, 0)));
  EXPECT_THAT(board.specTilesArr, ElementsAre(ElementsAre(0, 0, 0), ElementsAre(0, 0, 0)));
}

TEST(LevelFile, WritesWhatItReads) {
  const std::string text =
      "<level num=\"12\" moveCount=\"20\" difficult=\"1\" pointsToOneStar=\"97\" colors=\"1,2,3\" "
      "percents=\"100,150\" elementTasks=\"1:7:0,11:1:2\" columnColors=\"0:1,2,3;1:4,5;\">\n"
      "\t<platform indx=\"0\" type=\"11\" id=\"3\" posX=\"0\" posY=\"1\" task=\"1:3,20:2\" "
      "dim=\"3:1\"></platform>\n"
      "\t<other_tile type=\"70\" col=\"3\" row=\"0\" par1=\"7\" par2=\"0\" par3=\"0\"></other_tile>\n"
      "\t<cont_tile type=\"14\" totalCount=\"4\" maxOnStage=\"2\" minMoves=\"3\" maxMoves=\"9\" "
      "></cont_tile>\n"
      "\t<row>0,1,-1,200</row>\n\t<row>11,11,11,0</row>\n"
      "\t<back_row>0,61,-1,70</back_row>\n\t<back_row>0,0,0,0</back_row>\n"
      "\t<spec_row>0,2,0,0</spec_row>\n\t<spec_row>0,0,0,57</spec_row>\n"
      "</level>";
  // The text passes through both types before it is written, so filling out the grid must not
  // change a level that is already complete.
  EditingLevelData level(levelFrom("<data>" + text + "</data>"));
  level.elementTasks.push_back({4, 0, 1});  // a goal of nothing is not written
  EXPECT_EQ(EditingLevelDataManager::createLevelXML(level), text);
}

TEST(LevelFile, ReadsAnAnswerOfTheEditorsServer) {
  const auto levels = EditingLevelDataManager::parseXML(
      XmlDocument::parse(
          R"(<r count="2"><levelVal levelId="8" author="Ann"><level num="5"/></levelVal><levelVal/></r>)")
          .root());
  // The count of 2 is not relied on, and an entry without a level inside is skipped.
  ASSERT_EQ(levels.size(), 1u);
  // In this form the id and the author come from the element around the level, not from the level
  // itself.
  EXPECT_EQ(levels[0].id, 8);
  EXPECT_EQ(levels[0].author, "Ann");
  EXPECT_EQ(levels[0].num, 5);
}

TEST(LevelFile, RefusesImpossibleLevels) {
  // The defaults make a playable level, so each call below spoils only what it passes.
  const auto faultOf = [](const std::string& inner, const std::string& colors = "1,2,3",
                          const std::string& goals = "1:3:0,61:0:1") {
    return levelFault(levelFrom("<data><level moveCount=\"9\" colors=\"" + colors + "\" elementTasks=\"" +
                                goals + "\">" + inner + "</level></data>"));
  };
  const std::string basket = R"(<platform type="11" id="1" posX="0" posY="0" task="1:3" dim="3:1"/>)";
  EXPECT_EQ(faultOf("<row>0,1,2</row><row>0,0,200</row>"), "");
  EXPECT_EQ(faultOf(basket + "<row>11,11,11</row>"), "");
  // A basket of one cell, varied only in what it collects. One amount above 0 is enough, and so is
  // no task at all.
  const auto basketWith = [&](const std::string& goals) {
    return faultOf("<platform type=\"11\" id=\"1\" task=\"" + goals + "\" dim=\"1:1\"/><row>11,0,0</row>");
  };
  EXPECT_EQ(basketWith(""), "");
  EXPECT_EQ(basketWith("1:0,2:3"), "");
  EXPECT_NE(basketWith("1:0,2:0"), "") << "never full";
  // Unlike a basket, a sock without a task is refused.
  const auto sock = [](int id, int col, const std::string& task = "1:3") {
    return "<platform type=\"15\" id=\"" + std::to_string(id) + "\" posX=\"" + std::to_string(col) +
           "\" posY=\"0\" task=\"" + task + "\" dim=\"1:1\"/>";
  };
  EXPECT_EQ(faultOf(sock(1, 0) + sock(2, 2) + "<row>15,0,15</row>"), "");
  EXPECT_NE(faultOf(sock(1, 0) + sock(1, 2) + "<row>15,0,15</row>"), "") << "only the first would be found";
  EXPECT_NE(faultOf(sock(1, 0, "") + "<row>15,0,0</row>"), "") << "nothing to collect";
  // Faults of the layout: no rows at all, rows of unequal length, an unknown code, more back rows
  // than rows, object cells without an object or the reverse, the same object twice, and ten
  // columns. A posX of 2147483647 is the largest 32-bit int, so a check that adds the width of 3
  // to it would overflow.
  for (const std::string& broken :
       {std::string(), std::string("<row>0,1,2</row><row>0,0</row>"), std::string("<row>0,17,2</row>"),
        std::string("<row>0,1,2</row><back_row>0,0,0</back_row><back_row>0,0,0</back_row>"),
        std::string("<row>0,15,2</row>"), basket + "<row>11,11,0</row>", basket + "<row>11,11,11,11</row>",
        basket + basket + "<row>11,11,11</row>", std::string("<row>0,0,0,0,0,0,0,0,0,0</row>"),
        basket + "<row>11,11</row>",
        std::string(R"(<platform type="11" id="1" posX="2147483647" dim="3:1"/><row>0,0,0</row>)"),
        std::string(R"(<other_tile type="70" par1="15"/><row>0,0,0</row><back_row>70,0,0</back_row>)")}) {
    EXPECT_NE(faultOf(broken), "") << broken;
  }
  // Two colors are too few, and 57 is not one that can be dealt.
  EXPECT_NE(faultOf("<row>0,1,2</row>", "1,2"), "");
  EXPECT_NE(faultOf("<row>0,1,2</row>", "1,2,57"), "");
  EXPECT_NE(faultOf("<row>0,1,2</row>", "1,2,3", "1:3,99:1"), "") << "no such goal";
  EXPECT_NE(faultOf("<row>0,1,2</row>", "1,2,3", "1:0"), "") << "won before the first move";
}

// Each case names its columns from 0, as in "1:2" for the second column with only candy 2, but the
// message counts from 1. A column that is dealt one kind and has room for three in a row would
// match again and again. A second kind, a jar that can't match, or stones sliding in from the
// sides break the chain.
TEST(LevelFile, RefusesLevelsThatNeverComeToRest) {
  const struct {
    const char *what, *columns, *rows, *endless;
  } cases[] = {
      {"one candy from the top down", "1:2", "0,0,0 0,0,0 0,0,0", "column 2 of 3"},
      {"the same candy twice", "1:2,2", "0,0,0 0,0,0 0,0,0", "column 2 of 3"},
      {"two candies", "1:2,3", "0,0,0 0,0,0 0,0,0", ""},
      {"jars lie between the candies", "1:2,9", "0,0,0 0,0,0 0,0,0", ""},
      {"eggs hatch", "1:7", "0,0,0 0,0,0 0,0,0", ""},
      {"room for two", "1:2", "0,0,0 0,0,0", ""},
      {"a cookie can be opened", "1:2", "0,0,0 0,31,0 0,0,0", "column 2 of 3"},
      {"a mixer stays, and others slide under it", "1:2", "0,0,0 0,0,0 0,13,0 0,0,0 0,0,0 0,0,0", ""},
      {"others slide under a hole", "1:2", "0,-1,0 0,0,0 0,0,0 0,0,0", ""},
      {"new stones come under a bar of holes", "1:2", "-1,-1,-1 0,0,0 0,0,0 0,0,0", "column 2 of 3"},
      {"three columns of one candy", "0:2;1:2;2:2", "0,0,0", "column 3 of 3"},
      {"three columns of two candies", "0:2;1:3;2:2", "0,0,0 0,0,0", ""},
      {"a hole between them", "0:2;1:2;3:2", "0,0,-1,0", ""},
      {"a column that the board lacks", "3:2", "0,0,0 0,0,0 0,0,0", ""},
  };
  for (const auto& [what, columns, rows, endless] : cases) {
    std::string board(rows);
    // Each blank of the short notation becomes the border between two rows.
    for (std::size_t gap; (gap = board.find(' ')) != board.npos;) board.replace(gap, 1, "</row><row>");
    const LevelData level =
        levelFrom("<data><level moveCount=\"9\" colors=\"1,2,3,7,9\" elementTasks=\"1:3:0\" columnColors=\"" +
                  std::string(columns) + "\"><row>" + board + "</row></level></data>");
    // The layout itself must be in order, so that the fault found next can only come from the
    // colors.
    EXPECT_EQ(boardFault(level), "") << what;
    // An empty string in the table means that the level does come to rest and no fault is
    // expected.
    EXPECT_EQ(levelFault(level), *endless ? "no end. Add a color to " + std::string(endless) + '.' : "")
        << what;
  }
}

TEST(LevelFile, AMissingLevelLeavesTheCurrentOne) {
  const auto data = make<AppData>();
  data->playableLevelsData = {
      levelFrom("<data><level num=\"2\" moveCount=\"9\"><row>1</row></level></data>")};
  EditingLevelDataManager manager(*data);
  EXPECT_TRUE(manager.createEditingLvlDataByLvlNum(2));
  // The failed call must change nothing: the number and the moves are still those of level 2.
  EXPECT_FALSE(manager.createEditingLvlDataByLvlNum(3));
  EXPECT_EQ(data->levelNum, 2);
  EXPECT_EQ(data->editingLevelData.moves, 9);
}
