/*
 * Checks what a match record is worth, where its number floats, and how it reaches the score and
 * the dial. Records are mostly built by hand and given to ScoreManager, which also looks at the
 * open board, so the same record can have different values on different rows. The later cases go
 * through the level itself and read the score panel and the score layer. There the points appear
 * at ten times the calculated value.
 */
#include "Seen.h"
#include "hud/goals/TaskPanel.h"
#include "hud/score/ScoreManager.h"
#include "hud/score/ScorePanel.h"
#include "play/LevelBase.h"

namespace {

using testing::ElementsAre;
using Record = OneMatchData;

class ScoreTest : public BoardTest {
 protected:
  static std::vector<std::string> floating() {
    std::vector<std::string> texts;
    for (const auto& field : all<TextField>(*level()->layers->scoreLay)) texts.push_back(field->text());
    return texts;
  }
};

// The first cells of a row.
std::vector<Cell> cellsOf(int row, int count) {
  std::vector<Cell> cells;
  for (int col = 0; col < count; ++col) cells.push_back({col, row});
  return cells;
}

TEST_F(ScoreTest, EveryKindOfRecordHasItsValueAndItsGrab) {
  // The names are row numbers of the board below, so their order must match the layers given to
  // it: the special 2 lies in row 1, the backs 61 and 62 in row 2, the specials 57 in row 3.
  enum Row { PLAIN, DOUBLED, CHOCOLATE, BUBBLE };
  board.open({.tiles = STILL_BOARD,
              .backs = {"0 0 0 0 0", "0 0 0 0 0", "61 62 61 0 0", "0 0 0 0 0"},
              .specials = {"0 0 0 0 0", "2 0 0 0 0", "0 0 0 0 0", "57 0 57 0 0"}});
  const struct {
    Record::Type kind;
    int type, row, cells, value, grab;
  } cases[] = {
      {Record::TYPE_SIMPLE, 1, PLAIN, 3, 30, 3},
      {Record::TYPE_SIMPLE, 1, DOUBLED, 3, 50, 4},
      {Record::FOR_BOOSTER_CREATE, 1, PLAIN, 5, 75, 5},
      {Record::FOR_BOOSTER_CREATE, 1, DOUBLED, 5, 105, 6},
      {Record::TYPE_SIMPLE, 1, CHOCOLATE, 3, 75, 3},
      {Record::TYPE_SIMPLE, 1, BUBBLE, 3, 40, 3},
      {Record::TYPE_SIMPLE, 7, PLAIN, 3, 60, 3},
      {Record::TYPE_SIMPLE, 8, PLAIN, 4, 110, 4},
      {Record::TYPE_SIMPLE, 22, PLAIN, 3, 75, 3},
      {Record::TYPE_SIMPLE, 56, CHOCOLATE, 1, 10, 1},
      {Record::TYPE_SIMPLE, 31, CHOCOLATE, 1, 0, 1},
      {Record::TYPE_BOOSTER, 40, PLAIN, 1, 25, 1},
      {Record::TYPE_BOOSTER, 42, CHOCOLATE, 1, 40, 1},
      {Record::TYPE_BOOSTER, 1, PLAIN, 1, 5, 0},
      {Record::TYPE_ACT_BY_BOOSTER, 44, DOUBLED, 1, 50, 1},
      {Record::TYPE_ACT_BY_BOOSTER, 1, DOUBLED, 1, 10, 2},
      {Record::TYPE_ACT_BY_BOOSTER, 20, DOUBLED, 1, 30, 2},
      {Record::TYPE_ACT_BY_BOOSTER, 8, BUBBLE, 1, 25, 1},
      {Record::TYPE_SOCK, 8, CHOCOLATE, 4, 50, 4},
      {Record::TYPE_SOCK, 1, PLAIN, 2, 10, 2},
      {Record::TYPE_PLATFORM, 1, DOUBLED, 1, 20, 2},
      {Record::TYPE_PLATFORM, 1, PLAIN, 3, 80, 3},
      {Record::TYPE_PLATFORM, 1, PLAIN, 4, 0, 4},
      {Record::TYPE_DOUBLE, 1, PLAIN, 2, 5, 0},
      {Record::TYPE_DOWN, 14, PLAIN, 1, 0, 0},  // no nut stands there
      {Record::TYPE_END_LVL, 40, PLAIN, 1, 0, 0},
      {Record::TYPE_MB_ROMB, 1, PLAIN, 1, 0, 0},
  };
  for (const auto& c : cases) {
    // The loop variable is a reference into the array, so the pointer difference is the case's
    // index from 0.
    SCOPED_TRACE("case " + std::to_string(&c - cases));
    const Record record{.coordinates = cellsOf(c.row, c.cells), .type = c.kind, .matchType = c.type};
    EXPECT_EQ(ScoreManager::calculateScore(record), c.value);
    EXPECT_EQ(ScoreManager::calculateGrabCount(record), c.grab);
  }
  // The same three cells gave 75 above. Without breaking the chocolate they fall back to the 30 of
  // a plain row, so 45 of the points come from the breaking.
  EXPECT_EQ(
      ScoreManager::calculateScore(
          {.coordinates = cellsOf(CHOCOLATE, 3), .type = Record::TYPE_SIMPLE, .needBreakeChoko = false}),
      30);
  EXPECT_EQ(ScoreManager::calculateScore({.coordinates = cellsOf(PLAIN, 1),
                                          .type = Record::TYPE_MEGA_BOOSTER,
                                          .megaBoosterType = Record::MEGA_BOOSTER_MEGACOLOR}),
            100);
}

TEST_F(ScoreTest, AQuickNutIsWorthMore) {
  board.open({.tiles = {"1 2 1 14", "3 1 4 5", "4 5 2 3"}, .goals = {{14, 1}}});
  // The bonus on top of 50 is largest after one move, 100, and shrinks to 5 after eight and
  // nothing after nine. Before the first move there is none.
  for (const auto& [moves, value] : {std::pair{0, 50}, {1, 150}, {2, 100}, {8, 55}, {9, 50}}) {
    // The count is written directly, as played moves would also change the board on which the nut
    // stands at column 3 of the top row.
    level()->_level->_moveCount = moves;
    EXPECT_EQ(ScoreManager::calculateScore({.coordinates = {{3, 0}}, .type = Record::TYPE_DOWN}), value)
        << moves;
  }
}

TEST_F(ScoreTest, PointsFloatWhereTheyWereEarned) {
  board.open({.tiles = STILL_BOARD});
  const auto place = [&](Record::Type kind, int cells, Ref<StoneBase> swapped = nullptr) {
    return ScoreManager::getScoreElementPosition({.coordinates = cellsOf(1, cells), .type = kind}, swapped,
                                                 swapped ? board.stone({3, 0}) : nullptr);
  };
  // Without a swap the number floats over the middle cell, taking the left one of an even count:
  // column 1 for four cells, column 2 for five.
  EXPECT_EQ(place(Record::TYPE_SIMPLE, 2), (Cell{0, 1}));
  EXPECT_EQ(place(Record::TYPE_SIMPLE, 4), (Cell{1, 1}));
  EXPECT_EQ(place(Record::TYPE_SIMPLE, 5), (Cell{2, 1}));
  // With swapped stones the number goes to the cell of the swap. The middle of these four cells
  // would have been column 1.
  EXPECT_EQ(place(Record::FOR_BOOSTER_CREATE, 4, board.stone({3, 1})), (Cell{3, 1}));
  EXPECT_EQ(place(Record::TYPE_DOUBLE, 2, board.stone({1, 1})), (Cell{1, 1}));
}

TEST_F(ScoreTest, ASecondNumberOnACellWaitsLongerAndAllAreGoneAfterwards) {
  board.open({.tiles = STILL_BOARD});
  for (const int value : {10, 0, 25})
    level()->addScore({.coordinates = {{2, 2}}, .type = Record::TYPE_NEIGHBOUR, .neighbourScore = value});
  // The score takes all records at once, (10 + 25) times ten, before any number has floated.
  EXPECT_THAT(textsOf(*level()->scorePanel), ElementsAre("Score : 350"));
  driver.step(17);
  EXPECT_THAT(floating(), ElementsAre("+100"));
  driver.step(15);
  // The second number joins 15 frames or less after the first check, and the record worth 0 shows
  // no text at all.
  EXPECT_THAT(floating(), ElementsAre("+100", "+250"));
  driver.step(120);
  EXPECT_EQ(level()->layers->scoreLay->childCount(), 0);
}

TEST_F(ScoreTest, AGoalsCandyCountsForTheDialByItsMatchAndByItsFlight) {
  board.open({.tiles = STILL_BOARD, .columns = {5, 4, 4, 1, 2}, .goals = {{1, 3}, {2, 9}}});
  board.swipe({1, 1}, {1, 0});
  board.strip("goal-met", 24, 7);
  // Three plain candies make 30 points, shown as 300. They count 3 for the match and another 3 on
  // reaching their goal, which gives the 6 below.
  EXPECT_EQ(level()->levelScore(), 300);
  EXPECT_EQ(level()->taskPanel->totalGrabCount(), 6);
}

}  // namespace
