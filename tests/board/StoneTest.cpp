/*
 * Drives single stones on a small board with simulated touches and a clock that is stepped frame
 * by frame, then compares events, pictures, positions and frame counts. A test opens the board
 * first, puts its stones on it and adds its own listeners to them. Touch tests use stones whose
 * click listeners have been removed, so only the listeners of the test answer. Motion and removal
 * tests run tables of cases, in which each row names an order to the stone and the exact outcome.
 */
#include "PieceTest.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

class StoneTest : public PieceTest {
 protected:
  // A stone that nobody of the level listens to.
  Ref<Stone> deaf(const StoneInfo& info) {
    // The listeners come off before the stone is handed out; a test adds its own afterwards, so
    // those stay.
    const auto stone = put(info);
    TileCreator::getInstance().removeClickListeners(stone);
    return stone;
  }
  static Point placeOf(const Ref<Stone>& stone) { return {stone->content->x(), stone->content->y()}; }
};

TEST_F(StoneTest, ASwipeNamesBothStonesAndNeedsAMovableNeighbour) {
  board.open(calmBoard());
  put({.col = 1, .row = 2, .type = 3, .lockNum = 1});
  const auto stone = deaf({.col = 1, .row = 1, .type = 6}), corner = deaf({.col = 3, .row = 3, .type = 6});
  std::vector<Cell> partners;
  const Callback note = [&](Object*, const Stone::Swipe& pair) {
    EXPECT_EQ(pair[0].type, 6);
    partners.push_back({pair[1].col, pair[1].row});
  };
  stone->onSwipe.addListener(note);
  corner->onSwipe.addListener(note);
  // Three of these five swipes count: {1, 2} holds the locked stone and {2, 2} is diagonal. The
  // swipe from {3, 3} to {3, 4} adds no partner either, so the list ends with {0, 1}.
  for (const Cell to : {Cell{2, 1}, Cell{1, 0}, Cell{0, 1}, Cell{1, 2}, Cell{2, 2}}) board.swipe({1, 1}, to);
  board.swipe({3, 3}, {3, 4});
  EXPECT_EQ(partners, (std::vector<Cell>{{2, 1}, {1, 0}, {0, 1}}));
}

TEST_F(StoneTest, APressLightsAMovableStoneUntilTheFingerLifts) {
  board.open(calmBoard());
  for (const int locks : {0, 1}) {
    const auto stone = deaf({.col = 1, .row = 1, .type = 6, .lockNum = locks});
    int taps = 0;
    stone->onClickStoneEvent.addListener([&] { ++taps; });
    const Point place = board.placeOf({1, 1});
    driver.down(place.x, place.y);
    // A lock takes away the light, not the tap: with 0 locks the press shows 0.2, with 1 lock it
    // shows 0, and both rounds count one tap.
    EXPECT_EQ(stone->content->brightness(), locks ? 0 : 0.2);
    driver.up();
    EXPECT_EQ(stone->content->brightness(), 0);
    EXPECT_EQ(taps, 1);
  }
}

TEST_F(StoneTest, BesideASelectedStoneTheReleaseIsTheTap) {
  board.open(calmBoard());
  const auto second = deaf({.col = 1, .row = 1, .type = 6});
  int taps = 0;
  second->onClickStoneEvent.addListener([&] { ++taps; });
  // Selects the neighbour first. In that state the press on {1, 1} must leave the count at 0, and
  // lifting the finger brings it to 1.
  board.tap({0, 1});
  const Point place = board.placeOf({1, 1});
  driver.down(place.x, place.y);
  EXPECT_EQ(taps, 0);
  driver.up();
  EXPECT_EQ(taps, 1);
}

TEST_F(StoneTest, EveryPieceThatIsSeenTakesATapAnywhereOnItsCell) {
  board.open(calmBoard());
  for (const int type : {1, 7, 8, 9, 12, 13, 14, 20, 31, 35, 40, 41, 42, 43, 44, 56}) {
    const auto stone = deaf({.col = 0, .row = 0, .type = type, .isNeedAnimateAppearance = true});
    // Neighbours on three sides compete for the touches; a tap that one of them took would leave
    // the count below 4.
    for (const Cell beside : {Cell{1, 0}, Cell{0, 1}, Cell{1, 1}}) put({beside.col, beside.row, 35});
    // The stone was put with an animated appearance, so it gets 40 frames before it is tapped.
    driver.step(40);
    int taps = 0;
    stone->onClickStoneEvent.addListener([&] { ++taps; });
    const Point middle = board.placeOf({0, 0});
    // 0.45 of the distance between two cell centres: with cells 100 wide the taps land 45 from the
    // middle, just inside the edge at 50, in all four corners.
    const double reach = (board.placeOf({1, 0}).x - middle.x) * 0.45;
    for (const double dx : {-reach, reach})
      for (const double dy : {-reach, reach}) driver.tap(middle.x + dx, middle.y + dy);
    EXPECT_EQ(taps, 4) << type;
  }
}

TEST_F(StoneTest, MotionsTakeTheirTimeEndOnceAndIgnoreASecondOrder) {
  board.open(calmBoard());
  // The table fixes what each order costs. "falls on" gets a delay of 0.1 and still needs the 8
  // frames of "enters", which has none, while "slides, late" needs 14. "swells" alone stays where
  // it started.
  const struct {
    const char* name;
    Cell from;
    void (*start)(Stone&);
    int frames;
    bool arrives;
    double scale;
  } cases[] = {
      {"swap", {0, 3}, [](Stone& s) { s.swapTileDefault(true); }, 12, true, 1},
      {"slides under", {1, 2}, [](Stone& s) { s.swapTileSpecial(false); }, 11, true, 0.71},
      {"swells", {1, 2}, [](Stone& s) { s.swapTileSpecial(true); }, 11, false, 1.19},
      {"falls three cells", {1, 0}, [](Stone& s) { s.moveStone(); }, 23, true, 1},
      {"slides, late", {0, 2}, [](Stone& s) { s.moveStone(0.1); }, 14, true, 1},
      {"falls on", {1, 2}, [](Stone& s) { s.fallPhase = s.FALL_DOWN, s.moveStone(0.1); }, 8, true, 1},
      {"enters", {1, 2}, [](Stone& s) { s.moveStone(0, true); }, 8, true, 1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const auto stone = put({.col = 1, .row = 3, .type = 6});
    const Point from = Stone::getPositionInGrid(c.from.col, c.from.row);
    // The stone belongs to {1, 3}; moving its content back to the start cell gives the motion a
    // way to cover.
    stone->content->setPosition(from.x, from.y);
    int ends = 0;
    stone->onMoveEnd.addListener([&] { ++ends; });
    c.start(*stone);
    // A second order during the motion. If it were obeyed, the frame count would grow or a second
    // end would be heard in the 90 frames that follow.
    stone->moveStone(1);
    EXPECT_EQ(framesUntil([&] { return !stone->moving; }), c.frames);
    driver.step(90);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(placeOf(stone), c.arrives ? Stone::getPositionInGrid(1, 3) : from);
    EXPECT_EQ(stone->content->scaleY(), c.scale);
    EXPECT_EQ(stone->content->alpha(), 1);
  }
}

TEST_F(StoneTest, AStoneThatFallsRightAfterItsLastLockBrokeArrivesUpright) {
  board.open(calmBoard());
  // The fall begins in the same frame as the unlocking, or 5 frames into whatever the unlocking
  // has started. Both need the 23 frames of "falls three cells", so the broken lock adds no delay.
  for (const int frames : {0, 5}) {
    const auto stone = put({.col = 1, .row = 3, .type = 6, .lockNum = 1});
    stone->setY(0);
    stone->setLockCount(0);
    driver.step(frames);
    stone->moveStone();
    EXPECT_EQ(framesUntil([&] { return !stone->moving; }), 23);
    EXPECT_EQ(stone->content->rotation(), 0);
    EXPECT_EQ(board.misplacedStones(), "");
  }
}

TEST_F(StoneTest, ALockSplintersOnlyWhenOneLayerGoesAndStaysUnderTheBadge) {
  board.open(calmBoard());
  const auto stone = put({.col = 1, .row = 1, .type = 6, .lockNum = 5, .isDouble = true, .doubleCounter = 2});
  // From 5 to 4 one layer goes and 4 splinters fly; 4 again changes nothing; from 4 to 1 three
  // layers go at once without splinters; from 1 to 0 there are 4 again. The lock is listed before
  // the counter icon each time.
  const struct {
    int locks;
    Names look;
    unsigned splinters;
  } steps[] = {{4, {"tile6", "lock4", "CounterIcon_res2", "X2"}, 4},
               {4, {"tile6", "lock4", "CounterIcon_res2", "X2"}, 0},
               {1, {"tile6", "lock1", "CounterIcon_res2", "X2"}, 0},
               {0, {"tile6", "CounterIcon_res2", "X2"}, 4}};
  for (const auto& step : steps) {
    stone->setLockCount(step.locks);
    EXPECT_EQ(artIn(stone->content), step.look);
    EXPECT_EQ(effects().size(), step.splinters) << step.locks;
    // Splinters left over from this step would be counted in the next one.
    waitForEffects();
  }
  stone->setBubbleCount(1);
  stone->setBubbleCount(1);
  EXPECT_EQ(artIn(stone->content), (Names{"tile6", "bubble_static_anim2", "CounterIcon_res2", "X2"}));
  EXPECT_THAT(effects(), IsEmpty());

  // Of two removals in a row only the first may count: one effect is expected, not two.
  stone->hide();
  stone->crush();
  EXPECT_EQ(effects(), Names{"Rem_2x_cntr"});
}

TEST_F(StoneTest, EveryKindLeavesItsOwnWayAndIsThenDestroyed) {
  board.open(calmBoard());
  // The second call must be without effect, or debris and sounds would double.
  const auto crush = [](Stone& s) { s.crush(), s.crush(); };
  const auto hide = [](Stone& s) { s.hide(); };
  const auto intoSock = [](Stone& s) { s.sockRemove(); };
  const auto crushTooYoung = [](Stone& s) { s.isCanBoosterActivated = false, s.crush(); };
  const struct {
    int type;
    void (*remove)(Stone&);
    Names look;
    unsigned debris;
    int frames;
  } cases[] = {
      {3, crush, {"Tile3Hide"}, 0, 24},
      {3, hide, {"Tile3Removing"}, 0, 10},
      {3, intoSock, {"Tile3Removing"}, 0, 10},
      {7, hide, {"egg"}, 3, 13},
      {7, intoSock, {}, 0, 1},
      {8, crush, {"ChickenHide"}, 0, 24},
      {8, intoSock, {}, 0, 1},
      {9, crush, {"jam_empty_Hide"}, 0, 36},
      {14, crush, {"tree"}, 0, 61},
      {25, crush, {"jam_O_Hide"}, 0, 24},
      {31, crush, {}, 5, 1},
      {40, crush, {}, 0, 1},
      {43, crushTooYoung, {"cross_bomb_static"}, 0, 61},
      {47, crush, {}, 0, 61},
      {56, crush, {"MarshCrash"}, 4, 18},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.type);
    const auto stone = put({.col = 1, .row = 1, .type = c.type});
    // Taken before the removal, because the stone has to report the same place after its content
    // has lost its parent.
    const Point place = stone->getPositionGlobal();
    c.remove(*stone);
    // Asked right after the order: the stone above must stop counting on this one at once, though
    // the picture may stay for up to 61 frames.
    EXPECT_FALSE(at({1, 0})->dnSt());
    EXPECT_EQ(artIn(stone->content), c.look);
    EXPECT_EQ(effects().size(), c.debris);
    EXPECT_NEAR(framesUntil([&] { return stone->isDisposed(); }), c.frames, 1);
    EXPECT_FALSE(stone->content->parent());
    EXPECT_EQ(stone->getPositionGlobal(), place);
    waitForEffects();
  }
  // Counted over the whole table, so a second crush() that played its sound again would give 2.
  EXPECT_EQ(played("SND_MatchEmptyBottle"), 1);
  EXPECT_EQ(played("SND_MatchFullBottle"), 1);
}

}  // namespace
