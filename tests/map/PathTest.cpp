/*
 * Checks the road itself: the number, order and states of the level icons, scrolling by code,
 * finger and wheel, and which pieces of the path are shown. Most tests finish the opening first,
 * because the map takes scrolling and taps as in play only after it. Scroll positions fall as the
 * view climbs, from highestVertical at the foot to lowestVertical at the last level.
 */
#include "MapTest.h"
#include "animation/LevelMapHelperMovie.h"
#include "map/MapContainer.h"
#include "platform/device/Input.h"

namespace {

TEST_F(MapTest, HoldsEveryLevelOnceAndEachCanBeReachedAndOpened) {
  begin(AppData::LEVEL_COUNT);
  // The test is about the icons: any board serves.
  const LevelData any = data()->playableLevelsData.front();
  // The entry was copied before, as assign replaces the element it came from. The numbers are then
  // set one by one, because the copies all carry the same one.
  data()->playableLevelsData.assign(AppData::LEVEL_COUNT, any);
  for (int level = 1; LevelData & entry : data()->playableLevelsData) entry.num = level++;
  enter();
  finishOpening();
  EXPECT_THAT(player(), ElementsAre(280));
  // 280 % 4 = 0, so begin gave the last level no stars.
  EXPECT_EQ(icon(280)->state(), LevelIconData::STATE_DONE_0_STAR);
  EXPECT_EQ(all<LevelMapIcon>(*map()->content).size(), 280u);
  EXPECT_EQ(scroller()->scrollContainer->getMaxLevelIcon(), 280);

  for (int level = 1; level <= AppData::LEVEL_COUNT; ++level) {
    map()->scrollToLevel(level, false);
    // Centring one of the last levels may go past the upper end of the map; the clamp puts the
    // view where a player could bring it.
    scroller()->setVerticalScrollPosition(
        std::max(scroller()->verticalScrollPosition(), scroller()->lowestVertical()));
    tapIcon(driver, level);
    ASSERT_TRUE(screen()->isHaveDialog<PreLevelBaseDialog>()) << level;
    EXPECT_EQ(data()->levelNum, level);
    closeDialogs();
  }
}

// Where the road turns, a marker reaches over the disc of the next level.
TEST_F(MapTest, AMarkerStandsInFrontOfTheDiscsAboveIt) {
  begin(20);
  enter();
  const auto backToFront = all<LevelMapIcon>(*map()->content);
  // Level 280 is drawn first and level 1 last, so a lower level lies over those further up the
  // road.
  for (int level = AppData::LEVEL_COUNT; const auto& drawn : backToFront) {
    ASSERT_TRUE(drawn == icon(level)) << level;
    --level;
  }
}

TEST_F(MapTest, IconsAreBuiltByTheirStarsAndTheWonOneWaitsForThem) {
  begin(9);
  data()->starCount(2, 8);
  data()->starCount(3, 9);
  const auto states = [] { return std::vector{icon(8)->state(), icon(9)->state(), icon(10)->state()}; };
  enter();
  // A finished level's state is its stars plus one: 2 stars give 3 and 3 stars give 4. An open
  // level has 0 and a locked one -1.
  EXPECT_THAT(states(), ElementsAre(3, 4, -1));
  // After a win, level 9 is built as open although its 3 stars are already stored; the opening
  // turns them up later.
  enter(true, 9);
  EXPECT_THAT(states(), ElementsAre(3, 0, -1));
}

TEST_F(MapTest, AnIconPlaysOnlyTheWayUpAndTakesNoTapMeanwhile) {
  begin(9);
  enter();
  finishOpening();
  // From begin, levels 9, 6 and 8 have 1, 2 and 0 stars, thus states 2, 3 and 1, and rise with a
  // movie. Level 7 falls from 4 to 2, level 5 stays at 2 and level 11 was locked, so these three
  // change without one.
  const struct {
    int level, state;
    const char* movie;
  } changes[] = {{9, 4, "lvl_icon_goDone2_3starMC"},
                 {6, 4, "lvl_icon_goDone3_2starMC"},
                 {8, 2, "lvl_icon_goDone1starMC"},
                 {7, 2, nullptr},
                 {5, 2, nullptr},
                 {11, 3, nullptr}};
  for (const auto& [level, state, movie] : changes) {
    icon(level)->setIconNewState(state);
    EXPECT_EQ(icon(level)->state(), state);
    EXPECT_EQ(movie ? shows(*icon(level), movie) : all<PlayedMovie>(*icon(level)).empty(), true) << level;
  }
  tapIcon(driver, 9);
  tapIcon(driver, 12);  // locked
  EXPECT_THAT(screen()->dialogs(), IsEmpty());
  // Long enough for the movie to end, after which the same icon takes the tap it ignored before.
  driver.step(3 * SECOND);
  tapIcon(driver, 9);
  EXPECT_TRUE(screen()->isHaveDialog<PreLevelBaseDialog>());
}

TEST_F(MapTest, ScrollsALevelToTheMiddleButNotBelowTheFoot) {
  begin(100);
  enter();
  EXPECT_NEAR(icon(100)->localToStage({}).y, 1136 / 2, 8);
  // Level 1 in the middle would bring the space below the foot into view, so the scroll stops
  // three quarters of a stage height short of zero.
  map()->scrollToLevel(1, false);
  EXPECT_NEAR(scroller()->verticalScrollPosition(), -0.75 * Main::stageHeight, 1);
}

TEST_F(MapTest, FollowsTheFingerAndTheWheelButNotUnderADialog) {
  begin(100);
  enter();
  finishOpening();
  // Returns the distance as a share of the stage height, after three seconds in which the
  // scrolling comes to rest.
  const auto way = [&](const std::function<void()>& touch) {
    const double before = scroller()->verticalScrollPosition();
    touch();
    driver.step(3 * SECOND);
    return (scroller()->verticalScrollPosition() - before) / Main::stageHeight;
  };
  const auto wheel = [](double notches) { return [=] { program().input().wheel({320, 500}, notches); }; };
  EXPECT_LT(way([&] { driver.swipe({320, 300}, {320, 600}, 30); }), -0.25);
  EXPECT_NEAR(way(wheel(2)), -0.3, 0.01);
  EXPECT_NEAR(way(wheel(-1)), 0.15, 0.01);
  // At 0.15 of a stage height per notch this asks for 75 of them, far past the end, where the
  // position is held at -10250.
  way(wheel(500));
  EXPECT_NEAR(scroller()->verticalScrollPosition(), -20500 / 2, 5);
  // The swipe began and ended on the map and must not have counted as a tap on a level.
  EXPECT_THAT(screen()->dialogs(), IsEmpty());

  data()->levelNum = 1;
  map()->showPreLevelDialog();
  EXPECT_EQ(way(wheel(-3)), 0);
}

struct LowMapTest : MapTest {
  LowMapTest() : MapTest(768, 1024) {}
};

TEST_F(LowMapTest, APieceIsShownWhileItsArtIsInViewAndNoLonger) {
  begin(20);
  enter();
  const auto paths = all<LevelMapHelperMovie>(*map()->content);
  for (double position = scroller()->highestVertical(); position > scroller()->lowestVertical();
       position -= 40) {
    scroller()->setVerticalScrollPosition(position);
    for (const auto& path : paths) {
      // The origin is the piece's place on the stage: y -1000 at position -1500 gives 500. The art
      // reaches upwards from there, so the piece is in view while its origin is below the stage's
      // top and its upper edge above the bottom, less 30 units of tolerance.
      const double origin = path->y() - position, top = origin + path->drawnArea().top * path->scaleY();
      if (origin > 0 && top < Main::stageHeight - 30) {
        ASSERT_TRUE(path->visible()) << path->name();
      }
    }
    // The other half of the rule: showing every piece would satisfy the check above, so their
    // number is capped.
    ASSERT_LE(std::ranges::count_if(paths, &Node::visible), 6);
  }
}

}  // namespace
