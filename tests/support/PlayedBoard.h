#pragma once
#include <string>
#include <vector>

#include "play/GameLocation.h"
#include "rules/grid/Solver.h"
#include "support/RunningGame.h"

// A board row by row, one code a cell: {"1 2 3", "0 200 -1"}. 0 is a random colour, 200 empty, -1 a hole.
using Rows = std::vector<std::string>;

// A level written in a test. Only `tiles` is needed; a hole has no back tile unless `backs` says so.
struct BoardSetup {
  Rows tiles;
  Rows backs, specials;
  std::vector<int> columns;  // one colour for each column, so that every new stone is known
  std::vector<ElementTask> goals = {{TilesInfo::TILE_SIX, 999}};  // {type, count}
  int moves = 20;
  std::vector<int> colors = {1, 2, 3, 4, 5};
  std::vector<SpecialElemsTask> objects;  // baskets, socks, soda machines
  std::vector<OtherTileData> others;      // colours of colour platforms
  std::vector<ContiniusTiles> spawns;
  int level = 20;  // its number decides which boosters are open, and how long the opening is

  EditingLevelData data() const;
};

// The real game on a real level screen, touched like a player does.
//
//   class MatchTest : public BoardTest {};
//   TEST_F(MatchTest, ALineGoes) {
//     board.open({.tiles = {"1 2 1", "3 1 4"}, .columns = {5, 4, 5}});
//     board.play({1, 1}, {1, 0});
//     EXPECT_EQ(board.rows(), (Rows{"5 4 5", "3 2 4"}));
//   }
class PlayedBoard : public RunningGame {
 public:
  using RunningGame::RunningGame;

  // --- a new level, without the gate and without lessons. enter() ends before the opening has begun;
  // open() skips it and waits until the board takes input.
  void enter(const EditingLevelData& data, bool withLessons = false);
  void enter(const BoardSetup& setup) { enter(setup.data()); }
  void open(const BoardSetup& setup);
  void openLevel(int number, bool withLessons = false);  // a shipped one
  static EditingLevelData shipped(int number);
  void skipOpening();
  void leave() { clear(); }
  void pause();  // also when the button would not
  void resume();

  // --- touches, through the stage. Each takes two frames.
  static Point placeOf(Cell cell);  // device pixels
  void tap(Cell cell);
  void swipe(Cell from, Cell to);
  // Until the board takes input again, or the level is complete, out of moves or lost. Fails after 60 s.
  void settle();
  void play(Cell from, Cell to);  // swipes and settles
  bool playHint();                // plays what the idle hint would show; false when there is no move

  // --- what is there now
  static Ref<GameLocation> level() { return GameLocation::instance(); }
  static Solver& solver() { return Solver::getInstance(); }
  static Ref<StoneBase> stone(Cell cell) { return solver().getStonePnt(cell); }
  static Rows rows();
  static Rows backRows();
  static Rows specialRows();
  static bool takesInput();
  // Empty when every stone knows its cell and its picture stands on it, whole and at full size. Stones
  // that have just landed bounce for a tenth of a second.
  static std::string misplacedStones();

  // --- PNGs, written only when the environment variable PICTURES names a folder
  void picture(const std::string& name);
  // Steps `every` frames before each of `count` small pictures, also when nothing is written.
  void strip(const std::string& name, int count, int every);
};

// The tests of one suite share a game at scale factor 2. Each begins as a new player on an empty screen,
// with the same chance, and fails on an error that nobody caught.
class BoardTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { running_ = std::make_unique<PlayedBoard>(); }
  static void TearDownTestSuite() { running_ = nullptr; }
  void SetUp() override;
  void TearDown() override;

  int played(const std::string& sound) const;  // how often, since the test began
  static Ref<GameLocation> level() { return PlayedBoard::level(); }
  static Ref<AppData> saved() { return PlayedBoard::game()->data; }

  PlayedBoard& board = *running_;
  Driver& driver = board.driver;

 private:
  static inline std::unique_ptr<PlayedBoard> running_;
  std::size_t errors_ = 0, sounds_ = 0;
};
