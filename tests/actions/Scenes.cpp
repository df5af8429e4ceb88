/*
 * Builds the small boards that the action tests play and gives those tests their clock and their
 * readings. A scene holds a setup, the two cells of its swipe and, for some, a step to prepare the
 * stones. begin opens the board and swipes, which sets the frame count to zero, and the time
 * functions then step the driver and count on from there. The readings look at the level now open,
 * so a scene has to be opened first.
 */
#include "Scenes.h"

#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"
#include "play/waves/ActionHandlerNew.h"

namespace {

using T = TilesInfo;
// Added to a scene so that its level goes on when the other goals are met.
constexpr ElementTask NEVER_MET{T::TILE_SIX, 99};
const std::string PLAIN = "0 0 0 0 0";

// The id comes from the left column, so two objects of one scene must not start in the same
// column. The default of 0 is for objects that collect nothing.
SpecialElemsTask object(int type, Cell place, int width, int height, int wanted = 0) {
  return {.id = 1 + place.col,
          .type = type,
          .pos = place,
          .dimensions = {width, height},
          .elementTasks = {{T::TILE_ONE, wanted}}};
}

// The reference leads into the open level's panel, so it is read at once and not kept.
const ElementTaskCell& goal(int type) {
  for (const auto& cell : PlayedBoard::level()->taskPanel->taskCells()) {
    if (cell->colorNum() == type) return *cell;
  }
  throw Error("No such goal");
}

}  // namespace

// Moving the 1 at (2, 1) down turns row 2 from "1 1 2" into "1 1 1". The caller gives the two rows
// beneath it, and both must be there because they are read without a check.
Scene lineAbove(std::string name, const Rows& below, std::vector<ElementTask> goals) {
  // The filler goes last, so a test that wants the level to finish can pop it.
  goals.push_back(NEVER_MET);
  return {std::move(name),
          {.tiles = {"2 3 4 5 2", "4 5 1 3 4", "1 1 2 4 5", below[0], below[1]}, .goals = std::move(goals)}};
}

Scene scenes::ladenLine() {
  Scene scene = lineAbove("laden_line", {"3 4 5 2 3", "5 2 3 4 2"}, {{61, 3}, {57, 2}});
  scene.setup.backs = {PLAIN, PLAIN, "62 61 0 0 0", PLAIN, PLAIN};
  scene.setup.specials = {PLAIN, "0 0 57 0 0", "0 52 0 0 0", PLAIN, PLAIN};
  return scene;
}

// The 1 from (0, 2) closes the gap in column 1, where ones wait in rows 0, 1 and 3. The topmost is
// locked.
Scene scenes::lineOfFour() {
  return {"line_of_four",
          {.tiles = {"2 1 3 5 2", "4 1 5 3 4", "1 2 3 4 5", "3 1 5 2 3", "5 2 3 4 2"},
           .specials = {"0 51 0 0 0", PLAIN, PLAIN, PLAIN, PLAIN}},
          {0, 2},
          {1, 2}};
}

Scene scenes::eggs() {
  return {"hatching", {.tiles = {"2 3 4 5 2", "4 5 7 3 4", "7 7 2 7 7", "3 4 5 2 3", "5 2 3 4 2"}}};
}

// The 3 moves from column 4 to column 3, which turns row 3 into "2 3 3 3 5". That line lies right
// on the basket.
Scene scenes::basket(int wanted) {
  // The line of greens goes, and the two reds above it fall onto the basket.
  return {"basket",
          {.tiles = {"2 4 5 4 2", "4 5 2 5 4", "5 1 1 4 3", "2 3 3 5 3", "4 11 11 11 2"},
           .specials = {PLAIN, PLAIN, "0 57 0 0 0", PLAIN, PLAIN},
           .goals = {{11, 1}, {1, 5}, {57, 1}},
           .objects = {object(11, {1, 4}, 3, 1, wanted)}},
          {4, 3},
          {3, 3},
          8};
}

// The 1 moved to (2, 3) completes column 2 in rows 1 to 3, and its middle stone touches the sock.
Scene scenes::sock(int wanted) {
  return {"sock",
          {.tiles = {"2 3 4 5 2", "4 5 1 3 4", "3 2 1 15 5", "5 1 4 2 3", "2 4 3 4 2"},
           .goals = {{15, 2}, {1, 5}},
           .objects = {object(15, {3, 2}, 1, 1, wanted)}},
          {1, 3},
          {2, 3},
          9};
}

Scene scenes::mixer() {
  return {"mixer",
          {.tiles = {"2 3 4 5 3", "4 13 1 2 2", "1 1 2 4 5", "3 4 5 2 3", "5 2 3 4 13"}, .goals = {{13, 2}}}};
}

Scene scenes::chests() {
  Scene scene = lineAbove("chest", {"12 12 12 2 3", "5 2 3 4 2"}, {{12, 3}});
  scene.framesApart = 4;
  // The counters can be set only on stones that exist, so this waits until the board is open.
  scene.prepare = [] {
    PlayedBoard::stone({1, 3})->setCookieCount(2);
    PlayedBoard::stone({2, 3})->setCookieCount(1);
  };
  return scene;
}

Scene scenes::soda(int size) {
  Scene scene = size == 1 ? lineAbove("soda_small", {"3 16 5 2 3", "5 2 3 4 2"}, {{16, 5}})
                          : lineAbove("soda_large", {"16 16 5 2 3", "16 16 3 4 2"}, {{16, 5}});
  // A machine of size 1 stands at column 1 and one of size 2 at column 0, so both have their upper
  // edge right under the line.
  scene.setup.objects = {object(16, {2 - size, 3}, size, size)};
  return scene;
}

Scene scenes::nuts() {
  return {"nuts",
          {.tiles = {"2 3 4 5 2", "4 5 2 3 4", "3 4 5 4 5", "14 14 1 2 3", "1 1 3 4 2"}, .goals = {{14, 3}}},
          {2, 3},
          {2, 4}};
}

Scene scenes::cookiesAndMarshmallow() {
  Scene scene = lineAbove("cookies_marshmallow", {"31 33 56 2 3", "5 2 3 4 2"}, {{1, 9}});
  scene.setup.specials = {PLAIN, "0 0 2 0 0", PLAIN, "0 0 56 0 0", PLAIN};
  return scene;
}

// A merge at the top right leaves the rest of the board as it is.
static Scene quietMove(std::string name, const Rows& below) {
  // The two stones of type 2 merge at (4, 0). The gap is left in the top row, so no stone of the
  // board has to fall.
  return {std::move(name),
          {.tiles = {"1 3 4 2 2", "4 1 5 3 4", "1 2 3 4 5", below[0], below[1]}, .columns = {2, 4, 1, 5, 1}},
          {3, 0},
          {4, 0}};
}

Scene scenes::colorPlatforms() {
  Scene scene = quietMove("color_platforms", {"3 4 5 2 3", "5 2 3 4 2"});
  scene.setup.backs = {PLAIN, PLAIN, PLAIN, PLAIN, "70 0 70 0 0"};
  scene.setup.specials = {PLAIN, PLAIN, PLAIN, PLAIN, "2 0 57 0 0"};
  // Each entry repeats the cell of a 70 in the last row of backs and adds the colour to paint
  // with.
  scene.setup.others = {{70, 0, 4, T::TILE_ONE}, {70, 2, 4, T::TILE_ONE}};
  return scene;
}

Scene scenes::road() {
  Scene scene = quietMove("road", {"3 4 5 2 3", "5 2 3 4 2"});
  scene.setup.backs = {PLAIN, PLAIN, PLAIN, PLAIN, "73 73 73 73 73"};
  return scene;
}

Scene scenes::growingMarshmallow() {
  Scene scene = quietMove("marshmallow_grows", {"3 4 5 2 3", "5 56 3 4 2"});
  scene.setup.specials = {PLAIN, PLAIN, PLAIN, PLAIN, "0 56 0 0 0"};
  return scene;
}

// The swap turns the top row into "6 6 6 3 5", and that line is the only one. The lock on (0, 2)
// gives the shuffle a stone that it has to leave in place.
Scene scenes::noMoveLeft() {
  // Without the line on top, the diagonal stripes offer nothing.
  return {"shuffle",
          {.tiles = {"6 6 3 6 5", "3 4 5 1 2", "5 1 2 3 4", "2 3 4 5 1", "4 5 1 2 3"},
           .specials = {PLAIN, PLAIN, "51 0 0 0 0", PLAIN, PLAIN},
           .columns = {1, 2, 4, 4, 5}},
          {3, 0},
          {2, 0},
          8};
}

Scene scenes::win() {
  Scene scene = lineAbove("end_bonus", {"3 4 5 2 40", "41 2 3 4 2"}, {});
  // Replaces the whole list, filler included, so that the three stones of the line finish the
  // level.
  scene.setup.goals = {{1, 3}};
  scene.framesApart = 25;
  scene.setup.moves = 4;
  return scene;
}

// The basket wants 2 and the sock wants 3, just what their swipes bring, so both are filled.
std::vector<Scene> scenes::all() {
  return {ladenLine(),
          lineOfFour(),
          eggs(),
          basket(2),
          sock(3),
          mixer(),
          chests(),
          soda(1),
          soda(2),
          nuts(),
          cookiesAndMarshmallow(),
          colorPlatforms(),
          road(),
          growingMarshmallow(),
          noMoveLeft(),
          win()};
}

void SceneTest::begin(const Scene& scene) {
  board.open(scene.setup);
  swipe(scene);
}

// Stones are prepared before the swipe, and the listener is in place before a wave can end. The
// frame count restarts once the move is counted, so the wait for the swipe is not part of any
// measured time.
void SceneTest::swipe(const Scene& scene) {
  if (scene.prepare) scene.prepare();
  level()->actionHandler->allActionsEnded.addListener([this] { ++waves_; });
  const int moves = level()->doneMoveCount();
  board.swipe(scene.from, scene.to);
  ASSERT_TRUE(driver.until([&] { return level()->doneMoveCount() > moves; }, 30)) << scene.name;
  frames_ = 0;
}

// Stops at the nearest frame: a target of 2.4 frames ends at 2 and one of 2.6 at 3. The time is
// absolute, so a moment already passed steps nothing.
void SceneTest::stepTo(double seconds) {
  for (; frames_ * FRAME < seconds - FRAME / 2; ++frames_) driver.step();
}

// The condition is tested before each step, so one that already holds returns the present time.
// Calls follow on from each other on the same clock, and after 3600 frames without success the
// rows are thrown as the message.
double SceneTest::timeOf(const std::function<bool()>& condition) {
  for (const int last = frames_ + 3600; !condition(); ++frames_) {
    if (frames_ == last) throw Error("It does not happen: " + testing::PrintToString(board.rows()));
    driver.step();
  }
  return frames_ * FRAME;
}

double SceneTest::timeOfWaveEnd() {
  // The count is taken at the call, so a wave that ended earlier does not satisfy it.
  return timeOf([this, before = waves_] { return waves_ > before; });
}

// Rises when a piece is set aside for the goal, before its picture has landed.
int SceneTest::reserved(int goalType) { return goal(goalType).grabbedDataCount; }

int SceneTest::delivered(int goalType) { return goal(goalType).grabbedViewCount(); }

int SceneTest::count(int type) {
  int found = 0;
  // Each match adds 1. An object is counted once per cell that it fills, so a basket three cells
  // wide gives 3.
  PlayedBoard::solver().forEachStone([&](const auto& stone) { found += stone->type == type; });
  return found;
}

// Cells are joined by blanks in the order given, with "-" for an empty one. A counter is shown
// only above 1, as in "1x3 - 42".
std::string SceneTest::stones(std::vector<Cell> cells) {
  std::string text;
  for (const Cell cell : cells) {
    const auto stone = PlayedBoard::stone(cell);
    text += (text.empty() ? "" : " ") + (stone ? std::to_string(stone->type) : "-");
    if (stone && stone->tileCounter() > 1) text += "x" + std::to_string(stone->tileCounter());
  }
  return text;
}
