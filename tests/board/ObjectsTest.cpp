/*
 * Checks the objects that cover cells of the board (baskets, socks and soda machines) and the tube
 * for nuts. Their counting and animating methods are called directly, and the tests then look at
 * the art they show and the cells they hold. A basket and a sock give up their cells at different
 * moments, which the rows of the board reveal.
 */
#include <set>

#include "PieceTest.h"
#include "board/NutsTube.h"
#include "board/objects/SockObject.h"
#include "board/objects/SodaMachineObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "editor/EditorLocation.h"
#include "play/LevelBase.h"
#include "ui/buttons/TextShapeButton.h"

namespace {

class ObjectsTest : public PieceTest {
 protected:
  // The calm board has four rows, so the added ones start at row 4, and the object's position has
  // to count from there. The rows must carry the object's type in the cells that its position and
  // size name.
  void open(const Rows& lowerRows, const SpecialElemsTask& object) {
    BoardSetup setup = calmBoard();
    setup.tiles.insert(setup.tiles.end(), lowerRows.begin(), lowerRows.end());
    setup.objects = {object};
    board.open(setup);
  }
};

TEST_F(ObjectsTest, ABasketCountsDownToZeroAndLeavesItsCellsAtOnce) {
  open({"1 11 11 11"},
       {.id = 4, .type = 11, .pos = {1, 4}, .dimensions = {3, 1}, .elementTasks = {{6, 1}, {20, 1}}});
  const auto basket = level()->_level->getPlatfByStone(at({3, 4}));
  EXPECT_EQ(at({2, 4})->displayObj(), basket->content);
  // The number shown is the sum of both tasks, 1 + 1 = 2.
  EXPECT_EQ(artIn(basket->content), (Names{"BasketAssemb", "tile6", "jam_r", "CounterIcon_res2", "2"}));
  basket->addCounter(6);
  basket->animateTakeStone();
  EXPECT_EQ(artIn(basket->content).front(), "TileBasketAnim");
  EXPECT_EQ(board.rows().back(), "1 11 11 11");
  basket->addCounter(6);
  // The count is at 0 now, and the cells turn to 200 in the same call, without waiting for the
  // movie.
  EXPECT_EQ(board.rows().back(), "1 200 200 200");

  put({.col = 2, .row = 4, .type = 5});
  basket->addCounter(6);
  EXPECT_EQ(board.rows().back(), "1 200 5 200") << "what has fallen in since is not the basket's";
  // Lets the movie of the last hit end, so that the still picture is back. Three hits on a count
  // of 2 leave it at 0.
  driver.step(30);
  EXPECT_EQ(artIn(basket->content), (Names{"BasketAssemb", "tile6", "jam_r", "CounterIcon_res2", "0"}));

  basket->animateDone();
  EXPECT_THAT(artIn(basket->content), IsEmpty());
  EXPECT_EQ(effects(), Names{"BackDone_Anim"});
  EXPECT_TRUE(driver.until([&] { return basket->shouldDestroy(); }));
}

TEST_F(ObjectsTest, ASockStaysUntilItIsAskedToGo) {
  open({"1 15 15 4", "2 15 15 1"},
       {.type = 15, .pos = {1, 4}, .dimensions = {2, 2}, .elementTasks = {{0, 2}}});
  const auto sock = level()->_level->getSock(at({2, 5}));
  const double cell = Stone::getPositionInGrid(1, 0).x;
  // The sock covers columns 1 and 2 and rows 4 and 5. The point lies in its middle across, at 1.5,
  // but one cell above its middle down, which would be 4.5.
  EXPECT_EQ(sock->getDestPoint(), (Point{1.5 * cell, 3.5 * cell}));
  EXPECT_EQ(sock->getPositionGlobal(), at({1, 4})->getPositionGlobal());

  std::optional<Cell> pressed;
  sock->onClickStoneEvent.addListener([&](Object*, const TurnInfo& info) { pressed = {info.col, info.row}; });
  // A tap on the far corner is reported with the first cell of the sock.
  board.tap({2, 5});
  EXPECT_EQ(pressed, (Cell{1, 4}));

  sock->addCounter();
  EXPECT_FALSE(sock->deleteIfFinished());
  sock->addCounter();
  // One more than the two it needs: the count stays at 0. The cells are still held until
  // deleteIfFinished() is called.
  sock->addCounter();
  EXPECT_EQ(sock->elemsCount(), 0);
  EXPECT_EQ(board.rows().back(), "2 15 15 1");
  EXPECT_TRUE(sock->deleteIfFinished());
  EXPECT_EQ(board.rows().back(), "2 200 200 1");
}

TEST_F(ObjectsTest, TheEditorCountsASockUpAndDownToZero) {
  EditorLocation::createInstance();
  const auto sock =
      make<SockObject>(SpecialElemsTask{.type = 15, .dimensions = {1, 1}, .elementTasks = {{0, 1}}});
  sock->init(200, 200, false);
  PlayedBoard::screen()->content->addChild(sock->content);
  sock->showCounterView();
  const auto buttons = all<TextShapeButton>(*sock->content);
  ASSERT_EQ(buttons.size(), 2u);
  // Button 1 takes away and button 0 adds. From 1 the count goes 0, 0, 0, 1, 2; without the stop
  // at zero it would end at 0.
  for (const int button : {1, 1, 1, 0, 0}) driver.tap(*buttons[button]);
  EXPECT_EQ(sock->elemsCount(), 2);
  EXPECT_THAT(artIn(sock->content), Contains("2"));
  sock->destroy();
  EditorLocation::destroyInstance();
}

TEST_F(ObjectsTest, ASodaMachineAlwaysShowsOneMovieAndComesToRest) {
  open({"1 16 16 4", "2 16 16 1"}, {.type = 16, .pos = {1, 4}, .dimensions = {2, 2}});
  const auto machine = level()->_level->getSodaObject(at({1, 4}));
  std::set<std::pair<int, Names>> seen;
  // No frame passes between the calls, so each one cuts into a running movie, and still only one
  // may show. Forty calls leave ample room for all three ways to come up.
  for (int i = 0; i < 40; ++i) {
    const int way = machine->animateSoda();
    seen.emplace(way, artIn(machine->content));
  }
  EXPECT_EQ(seen, (decltype(seen){
                      {4, {"SodaMashineAnim2x"}}, {5, {"SodaMashineAnim2x2"}}, {6, {"SodaMashineAnim2x3"}}}));
  driver.step(40);
  EXPECT_EQ(artIn(machine->content), Names{"SodaMashineEmpty"});
  machine->animateSoda();
  // Ends the movie at once, where the run above needed its frames to come to rest.
  machine->animEmptySoda();
  EXPECT_EQ(artIn(machine->content), Names{"SodaMashineEmpty"});
}

TEST_F(ObjectsTest, SizesWithoutArtAreRefused) {
  for (const int type : {15, 16}) {
    const auto object = MultiTile::create({.type = type, .dimensions = {2, 1}, .elementTasks = {{0, 1}}});
    // create() takes the size without complaint; it is init() that throws.
    EXPECT_THAT([&] { object->init(0, 0, false); },
                testing::ThrowsMessage<Error>(testing::HasSubstr("no have texture for this dimesions")));
  }
}

TEST_F(ObjectsTest, ASecondNutStartsTheTubeAgain) {
  BoardSetup setup = calmBoard();
  setup.goals = {{14, 2}};
  board.open(setup);
  const auto tube = level()->_level->getNutTubeObj(2);
  tube->animateNut();
  driver.step(20);
  // The second nut comes 20 frames into the first run. The movie still shows 40 frames after the
  // first start and is over 32 frames after the second, so it must have begun again.
  tube->animateNut();
  driver.step(20);
  EXPECT_EQ(artIn(tube->content), Names{"AnimateNutToEnd"});
  driver.step(12);
  EXPECT_EQ(artIn(tube->content), (Names{"nuts_e7", "nuts_e8"}));
}

}  // namespace
