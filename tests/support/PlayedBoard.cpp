/*
 * Puts the game on a board written as rows of codes, or on a shipped level, and plays it by touch.
 * enter() hands over the data and changes the screen, skipOpening() gets past the introduction,
 * and settle() waits for the board to come to rest. play() and playHint() end in settle(), so the
 * next move or a look at rows() does not meet falling stones; after a bare tap() or swipe() the
 * test has to wait itself. BoardTest leaves the level before and after each test and reports the
 * errors that came up between.
 */
#include "support/PlayedBoard.h"

#include <sstream>

#include "app/screens/LevelScreen.h"
#include "board/stones/Stone.h"
#include "flow/PauseDialog.h"
#include "framework/sound/SoundManager.h"
#include "hud/GameMenu.h"
#include "platform/data/Numbers.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/LevelShower.h"
#include "play/TileCreator.h"
#include "support/Pictures.h"

namespace {

// Every change of screen switches the lessons on again.
class LevelWithoutLessons : public LevelScreen {
 public:
  void add() override {
    // Set after the change of screen has begun and before the level is built; set any earlier, it
    // would be lost again.
    app()->skipTips = true;
    LevelScreen::add();
  }
};

// Codes are parted by blanks: "1 200 -1" gives 1, 200 and -1. A row ends at its first word that is
// not a number, and rows may differ in length.
CodeGrid codesOf(const Rows& rows) {
  CodeGrid grid;
  for (const std::string& row : rows) {
    auto& codes = grid.emplace_back();
    std::istringstream words(row);
    for (int code; words >> code;) codes.push_back(code);
  }
  return grid;
}

Rows rowsOf(const CodeGrid& grid) {
  Rows rows;
  for (const auto& codes : grid) {
    std::string& row = rows.emplace_back();
    // One blank between codes and none at the end, so the result can be compared with rows as a
    // test writes them.
    for (const int code : codes) row += (row.empty() ? "" : " ") + std::to_string(code);
  }
  return rows;
}

}  // namespace

EditingLevelData BoardSetup::data() const {
  LevelData written{.num = level,
                    .moves = moves,
                    .colors = colors,
                    .pointsToOneStar = 40,
                    .elementTasks = goals,
                    .tilesArr_LD = codesOf(tiles),
                    .backTilesArr_LD = codesOf(backs.empty() ? tiles : backs),
                    .specTilesArr_LD = codesOf(specials),
                    .platforms = objects,
                    .contTiles = spawns,
                    .otherTilesData = others};
  // Backs that are not given follow from the tiles: min(code, 0) keeps a hole of -1 and turns a
  // stone of 3 or an empty cell of 200 into 0.
  if (backs.empty()) {
    for (auto& row : written.backTilesArr_LD)
      for (int& code : row) code = std::min(code, 0);
  }
  // The index is the place in the list, whatever the goal held before.
  for (int i = 0; i < int(goals.size()); ++i) written.elementTasks[i].indx = i;
  for (int col = 0; col < int(columns.size()); ++col) written.colColors.push_back({col, {columns[col]}});
  return EditingLevelData(written);
}

void PlayedBoard::enter(const EditingLevelData& data, bool withLessons) {
  game()->data->levelNum = data.num;
  game()->data->editingLevelData = data;
  const Ref<Screen> next = withLessons ? make<LevelScreen>() : make<LevelWithoutLessons>();
  game()->changeScreen(next, false);
  // Compares with the very screen made here, so a level that was open before cannot pass for the
  // new one.
  ASSERT_TRUE(driver.until([&] { return screen() == next && next->isScreenReady(); }));
}

void PlayedBoard::open(const BoardSetup& setup) {
  enter(setup);
  skipOpening();
}

EditingLevelData PlayedBoard::shipped(int number) {
  const LevelData* data = game()->data->getCurrentLevelDataByNum(number);
  if (!data) throw Error("No level " + std::to_string(number));
  return EditingLevelData(*data);
}

void PlayedBoard::openLevel(int number, bool withLessons) {
  enter(shipped(number), withLessons);
  skipOpening();
}

void PlayedBoard::skipOpening() {
  const auto isOver = [] { return level()->gameMenu->isAllAnimDone || level()->isPaused; };
  ASSERT_TRUE(driver.until([&] { return level()->levelShower->isCanSkipPreLevelShow() || isOver(); }));
  // Left out when the opening has ended by itself, since the tap would then touch cell (0, 0) of a
  // board in play.
  if (!isOver()) tap({0, 0});
  ASSERT_TRUE(driver.until(isOver));
  settle();
}

void PlayedBoard::pause() { level()->pauseEvent.dispatch(); }

void PlayedBoard::resume() { screen()->getDialog<PauseDialog>()->removeEvent.dispatch(); }

Point PlayedBoard::placeOf(Cell cell) {
  return level()->layers->tile->localToStage(
      TileCreator::getInstance().getPositionByColRow(cell.col, cell.row));
}

void PlayedBoard::tap(Cell cell) { driver.tap(placeOf(cell).x, placeOf(cell).y); }

void PlayedBoard::swipe(Cell from, Cell to) { driver.swipe(placeOf(from), placeOf(to), 1); }

void PlayedBoard::settle() {
  // Input is not the only end: a level that is gone, paused or nearly lost may never take any, and
  // waiting for it would fail the test.
  ASSERT_TRUE(driver.until([] {
    return !level() || takesInput() || level()->isPaused || level()->isPreDefeated;
  })) << "The board does not come to rest:\n"
      << testing::PrintToString(rows());
}

void PlayedBoard::play(Cell from, Cell to) {
  swipe(from, to);
  settle();
}

bool PlayedBoard::playHint() {
  static constexpr Cell STEPS[] = {{0, 0}, {0, -1}, {0, 1}, {-1, 0}, {1, 0}};  // by Direction
  const auto move = solver().getCombiation();
  if (!move) return false;
  // The swipe goes from the first cell of the hint to its neighbour: from (4, 5) with the step
  // {-1, 0} to (3, 5).
  const Cell from = move->cell(0), step = STEPS[move->dir];
  // A hint without a direction is played on the spot, by two taps on the same cell.
  if (move->dir == PossibleMatchInfo::DIR_NONE) {
    tap(from);
    tap(from);
  } else {
    swipe(from, {from.col + step.col, from.row + step.row});
  }
  settle();
  return true;
}

Rows PlayedBoard::rows() {
  // Filled with the empty code first, so a cell where no stone is found reads as TILE_EMPTY.
  CodeGrid types(solver().vertLen(), std::vector<int>(solver().horLen(), TilesInfo::TILE_EMPTY));
  for (int row = 0; row < solver().vertLen(); ++row) {
    for (int col = 0; col < solver().horLen(); ++col)
      if (const auto present = stone({col, row})) types[row][col] = present->type;
  }
  return rowsOf(types);
}

Rows PlayedBoard::backRows() { return rowsOf(solver().backTilesArray()); }

Rows PlayedBoard::specialRows() { return rowsOf(solver().specTilesArray()); }

bool PlayedBoard::takesInput() { return level() && level()->_level->isCanPlayNow(); }

// Lists the cells, column first, whose stone does not look at rest, as "(3, 4) "; an empty text
// means that none was found. Object cells are passed over.
std::string PlayedBoard::misplacedStones() {
  std::string found;
  for (int row = 0; row < solver().vertLen(); ++row) {
    for (int col = 0; col < solver().horLen(); ++col) {
      const auto plain = stone({col, row});
      if (!plain || TilesInfo::isObjectCell(plain->type)) continue;
      const auto picture = shown(plain) ? shown(plain)->displayObj() : nullptr;
      const Point place = TileCreator::getInstance().getPositionByColRow(col, row);
      // The picture has to hang in a parent and lie less than one unit from its cell, and the
      // stone has to know that cell. Alpha and scale are compared exactly, so an animation must
      // end on 1 and not near it.
      const bool isRight = picture && picture->parent() && plain->coordinats() == Cell{col, row} &&
                           std::hypot(picture->x() - place.x, picture->y() - place.y) < 1 &&
                           picture->alpha() == 1 && picture->scaleX() == 1 && picture->scaleY() == 1;
      if (!isRight) found += '(' + std::to_string(col) + ", " + std::to_string(row) + ") ";
    }
  }
  return found;
}

void PlayedBoard::picture(const std::string& name) { Pictures::take(driver, name); }

void PlayedBoard::strip(const std::string& name, int count, int every) {
  Pictures::strip(driver, name, count, every);
}

void BoardTest::SetUp() {
  board.leave();
  saved()->clear();
  // The same seed for each test, so its random numbers do not depend on the tests before it.
  seedRandom(1);
  // Counted after leaving the old level, so what that brings up is not charged to this test.
  errors_ = driver.errors().size();
  sounds_ = driver.playedSounds().size();
}

void BoardTest::TearDown() {
  // Comes before the check, so errors from taking the level down are reported too.
  board.leave();
  for (std::size_t i = errors_; i < driver.errors().size(); ++i) ADD_FAILURE() << driver.errors()[i].message;
}

int BoardTest::played(const std::string& sound) const {
  const auto& all = driver.playedSounds();
  // Starts at the count kept by SetUp(), which leaves out the sounds of earlier tests.
  return int(std::count(all.begin() + long(sounds_), all.end(), SoundManager::getSound(sound)));
}
