/*
 * Puts single stones of given types on a calm board, or makes them with no level open, and looks
 * at the pictures, effects and points that follow. Counts are set directly, so no move or rule
 * comes between. Time passes only where a test steps the driver, which is how the start of a movie
 * is told from its end.
 */
#include "PieceTest.h"
#include "animation/Movie.h"
#include "board/stones/StoneChest.h"
#include "board/stones/StoneMixer.h"
#include "board/stones/StoneNutDown.h"
#include "editor/EditorLocation.h"
#include "platform/display/Shapes.h"
#include "play/LevelBase.h"

namespace {

class StoneKindsTest : public PieceTest {};

TEST_F(StoneKindsTest, NewStonesAppearWithTheirMovieAndKeepTheirLook) {
  board.open(calmBoard());
  // The art right after the stone is put, the effects that play meanwhile, and the art after 35
  // frames. The bombs 40, 42 and 44 have no art of their own at first, since their appearance
  // plays on the effect layer. Type 56 chooses its movie by the side.
  const struct {
    int type;
    const char* side;
    Names first, onEffectLayer, last;
  } cases[] = {
      {8, "", {"AppearBearAnim"}, {}, {"ChickenSt"}},
      {22, "", {"jam_G_Appear"}, {}, {"jam_g"}},
      {40, "", {}, {"BombAppear"}, {"BombSimStaticAnim"}},
      {42, "", {}, {"HorBombAppear"}, {"horizontal_bomb_static"}},
      {44, "", {}, {"ColKilBombApear"}, {"bomb3"}},
      {46, "", {}, {}, {}},
      {56, "left", {"MarshmallowLApearAnim"}, {}, {"MarshmallowLApearAnim"}},
      {56, "none", {"MarshmallowApearAnim"}, {}, {"MarshmallowApearAnim"}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.type);
    // Each put() goes to the same cell and so replaces the stone of the case before.
    const auto stone = put({.type = c.type, .isNeedAnimateAppearance = true, .appearDir = c.side});
    EXPECT_EQ(artIn(stone->content), c.first);
    EXPECT_EQ(effects(), c.onEffectLayer);
    driver.step(35);
    EXPECT_EQ(artIn(stone->content), c.last);

    // Nothing comes back when it is cleared in the middle of its appearance.
    const auto cleared = put({.type = c.type, .isNeedAnimateAppearance = true, .appearDir = c.side});
    driver.step(5);
    cleared->crush();
    ASSERT_TRUE(driver.until([&] { return cleared->isDisposed() && effects().empty(); }));
    EXPECT_EQ(cleared->content->childCount(), 0);
  }
}

TEST_F(StoneKindsTest, AChestGivesPointsForEachStepThatItPlays) {
  board.open(calmBoard());
  auto chest = shown<StoneChest>(put({.type = 12}));
  // Gives the points that one hit brings within the given number of frames.
  const auto hit = [&](int frames) {
    const int before = points();
    chest->setChestCount(chest->cookieCount() - 1);
    driver.step(frames);
    return points() - before;
  };
  const auto isAt = [&](const char* label) {
    const auto movie = all<Movie>(*chest->content).front();
    return movie->frame() == movie->getFrameForLabel(label);
  };
  EXPECT_EQ(hit(30), 10);
  EXPECT_TRUE(isAt("end_chest_one"));
  EXPECT_EQ(hit(30), 15);
  EXPECT_TRUE(isAt("end_chest_two"));
  EXPECT_EQ(hit(30), 20);
  EXPECT_EQ(hit(30), 20);
  EXPECT_EQ(artIn(chest->content), Names{"chestMc"});

  // The lambdas hold the variable by reference, so from here on they work on the new chest.
  chest = shown<StoneChest>(put({.type = 12}));
  EXPECT_EQ(hit(5), 10);
  // This hit comes 5 frames into the first movie. It plays no step and brings no points, but it is
  // counted: animateChest() below goes on to the third step, not the second.
  EXPECT_EQ(hit(30), 0);
  EXPECT_EQ(artIn(chest->content), (Names{"chestMc", "CounterIcon_res2", "1"}));
  chest->animateChest();
  driver.step(35);
  EXPECT_TRUE(isAt("end_chest_three"));
}

TEST_F(StoneKindsTest, ACookieLosesOneLayerAHit) {
  board.open(calmBoard());
  const auto cookie = put({.type = 35, .lockNum = 1});
  const struct {
    const char *look, *crumb;
  } hits[] = {
      {"rock4", "waffles_e9"}, {"rock3", "waffles_e7"}, {"rock2", "waffles_e9"}, {"rock1", "waffles_e7"}};
  for (const auto& hit : hits) {
    cookie->setCookieCount(cookie->cookieCount() - 1);
    EXPECT_EQ(artIn(cookie->content), (Names{hit.look, "lock1"}));
    EXPECT_THAT(effects(), Contains(hit.crumb));
    // Empties the effect layer, so that a crumb found after the next hit can only come from that
    // hit.
    waitForEffects();
  }
  // Zero has no look of its own, so the last one stays, and so does the lock. Five hits in all
  // have brought 50 points.
  cookie->setCookieCount(0);
  EXPECT_EQ(artIn(cookie->content), (Names{"rock1", "lock1"}));
  EXPECT_EQ(points(), 50);
}

TEST_F(StoneKindsTest, MixersAndSodaCellsNeverWearOut) {
  board.open(calmBoard());
  const auto mixer = shown<StoneMixer>(put({.type = 13}));
  const auto soda = put({.col = 1, .type = 16});
  // Neither takes the zero: both counts stay at 1.
  mixer->setCookieCount(0);
  soda->setCookieCount(0);
  EXPECT_EQ(mixer->cookieCount(), 1);
  EXPECT_EQ(soda->cookieCount(), 1);
  mixer->animateMixer();
  EXPECT_EQ(artIn(mixer->content), Names{"torch_enabled"});
  EXPECT_EQ(points(), 25);
}

TEST_F(StoneKindsTest, ANutCountsTheMovesSinceItCame) {
  board.open(calmBoard());
  // Has to be set before the nut is put, because the nut counts from the number at its arrival: 7
  // - 3 = 4.
  level()->_level->_moveCount = 3;
  const auto nut = shown<StoneNutDown>(put({.type = 14}));
  level()->_level->_moveCount = 7;
  EXPECT_EQ(nut->getMoveCountAfterEntered(), 4);
  // The nut is still held here after its board is gone; with no level to ask, it answers -1.
  board.leave();
  EXPECT_EQ(nut->getMoveCountAfterEntered(), -1);
}

TEST_F(StoneKindsTest, OutsidePlayEveryKindIsAStillPicture) {
  for (int type = -1; type <= 200; ++type) {
    const auto stone = Stone::create(type, 0, 0);
    // Numbers that stand for no stone give null.
    if (!stone) continue;
    SCOPED_TRACE(type);
    // Asks for an appearance that would be a movie in play. Here neither that nor the falling lock
    // count may start one.
    stone->isNeedAnimAppear = true;
    stone->setBubbleCount(1);
    stone->init(0, 0, false);
    stone->setLockCount(2);
    stone->setLockCount(1);
    EXPECT_THAT(all<Movie>(*stone->content), IsEmpty());
    EXPECT_THAT(all<Shapes>(*stone->content), IsEmpty());
    stone->setLockCount(0);
    const bool isUnseen =
        type == -1 || type == 200 || TilesInfo::isObjectCell(type) || (type >= 45 && type <= 50);
    // Every stone was given a bubble above, so a kind without art of its own shows the bubble and
    // nothing else.
    EXPECT_EQ(artIn(stone->content) == Names{"bubble"}, isUnseen);
    stone->destroy();
  }
}

TEST_F(StoneKindsTest, TheEditorMarksFixedStonesAndEmptyCells) {
  // Has to exist before the stones are made, since it is what gives them the editor's look.
  EditorLocation::createInstance();
  // All five are marked, but only 2 and 200 show the "f". The two without a stone, -1 and 200, get
  // a square.
  const struct {
    int type;
    Names look;
    unsigned squares;
  } cases[] = {
      {2, {"tile2", "f"}, 0}, {12, {"chesticon"}, 0}, {33, {"rock3"}, 0}, {-1, {}, 1}, {200, {"f"}, 1}};
  for (const auto& c : cases) {
    const auto stone = Stone::create(c.type, 0, 0);
    stone->marked = true;
    stone->init(0, 0, false);
    EXPECT_EQ(artIn(stone->content), c.look);
    EXPECT_EQ(all<Shapes>(*stone->content).size(), c.squares) << c.type;
  }
  // Without this, later tests in the same process would still find an editor.
  EditorLocation::destroyInstance();
}

}  // namespace
