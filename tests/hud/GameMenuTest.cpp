/*
 * Enters levels on a played board and checks the HUD around it: the intro, the pause button, the
 * bottom bar, the star dial, the move counter, and the layout in several window sizes. The fixture
 * cases steer the level through the inherited board and driver, then read the panels through
 * level(). Much depends on two signs of the intro's progress: sample movies on the game menu layer
 * while it moves, and isAllAnimDone once it is over. Some cases write level flags or static
 * settings directly to reach a state without playing up to it.
 */
#include "hud/GameMenu.h"

#include "Seen.h"
#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "hud/BottomPanel.h"
#include "hud/MovePanel.h"
#include "hud/Shade.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"
#include "hud/tools/BonusIcon.h"
#include "services/KVMobileUtils.h"
#include "ui/buttons/TouchButton.h"

namespace {

class GameMenuTest : public BoardTest {
 protected:
  static GameMenu& menu() { return *level()->gameMenu; }
  // False before the first sample movie appears as well as after the last one has gone, so a test
  // has to wait for true before it can take false as the end of the intro.
  static bool isMoving() { return !all<SampleMovie>(*level()->layers->gameMenu).empty(); }
  // Place, size and alpha of everything on the HUD but the children, who never stand still.
  static std::vector<std::array<double, 5>> look() {
    // The parts are added in a fixed order, so two results can be compared element by element:
    // panel children first, then boosters, then the pause button.
    std::vector<std::array<double, 5>> parts;
    const auto add = [&](const Node& node) {
      const Rect area = areaOf(node);
      parts.push_back({area.left, area.top, area.width, area.height, node.alpha()});
    };
    for (const auto& panel : {level()->bottomPanel->content, level()->movePanel->content})
      for (int i = 0; i < panel->childCount(); ++i) add(*panel->childAt(i));
    for (const auto& booster : level()->bottomPanel->boosters()) add(*booster->content);
    add(*menu().pauseButton());
    return parts;
  }
  // Counts from the first movement, not from entering the level, so frames before the intro moves
  // don't lengthen the result.
  int framesOfIntro(int levelNum) {
    board.enter(BoardSetup{.tiles = STILL_BOARD, .goals = {{1, 5}, {2, 5}, {3, 5}}, .level = levelNum});
    int frames = 0;
    EXPECT_TRUE(driver.until(isMoving));
    // The comma operator counts at every check and hands back only isAllAnimDone, so the count
    // grows once per check until the intro is over.
    EXPECT_TRUE(driver.until([&] { return ++frames, menu().isAllAnimDone; }));
    return frames;
  }
};

TEST_F(GameMenuTest, TheFirstLevelsBeginAtOnceLaterOnesAfterTheirBanner) {
  // The bounds are 132 frames for level 4 and 300 for level 5, far enough apart that small changes
  // of timing don't blur the two kinds of intro.
  EXPECT_LT(framesOfIntro(4), 2.2 * 60);
  EXPECT_EQ(level()->taskPanel->taskMoreAvalible(), 0) << "the first move counts for every goal";
  EXPECT_GT(framesOfIntro(5), 5 * 60);
  EXPECT_EQ(level()->taskPanel->taskMoreAvalible(), 0);
}

TEST_F(GameMenuTest, ATapAtAnyMomentOfTheIntroLeavesThePanelsAsTheWholeIntroDoes) {
  framesOfIntro(3);
  const auto finished = look();
  // The reference look comes from a whole intro of level 3, so places are compared only for that
  // level. For level 4 just the number of parts has to agree.
  for (const int levelNum : {3, 4}) {
    for (const int frames : {0, 3, 12, 22, 35}) {
      board.enter(BoardSetup{.tiles = STILL_BOARD, .level = levelNum});
      ASSERT_TRUE(driver.until(isMoving));
      driver.step(frames);
      board.tap({0, 0});
      // False is the wanted answer: within the limit of 90 no movie may turn up again after the
      // tap.
      EXPECT_FALSE(driver.until(isMoving, 90)) << frames;
      EXPECT_TRUE(menu().isAllAnimDone);
      EXPECT_EQ(look().size(), finished.size());
      if (levelNum == 3) {
        EXPECT_EQ(look(), finished) << frames;
      }
    }
  }
}

TEST_F(GameMenuTest, ALevelCanBeLeftAtAnyMomentOfItsIntro) {
  const BoardSetup setup{.tiles = STILL_BOARD, .goals = {{1, 5}, {2, 5}, {3, 5}, {4, 5}, {5, 5}}};
  // Returns how many objects still live after leaving. The 60 frames after leave() give the level
  // time to be torn down before the count.
  const auto visit = [&](int frames) {
    board.enter(setup);
    driver.step(frames);
    board.leave();
    driver.step(60);
    return Driver::livingObjects();
  };
  // 500 frames is longer than the longest stay in the loop, 410, and sets the limit. An earlier
  // exit may leave fewer objects behind but not more.
  const long living = visit(500);
  for (int frames = 10; frames < 450; frames += 40) EXPECT_LE(visit(frames), living) << frames;
}

TEST_F(GameMenuTest, PauseIsRefusedUntilTheIntroIsOverAndOnceTheLevelIs) {
  board.enter(BoardSetup{.tiles = STILL_BOARD, .level = 2});
  // Finds the stretch in which the goals already count while the intro still runs. The assertion
  // after it proves that the tap really falls into that stretch.
  ASSERT_TRUE(driver.until([] { return level()->taskPanel->taskMoreAvalible() == 0; }));
  ASSERT_FALSE(menu().isAllAnimDone);
  driver.tap(*menu().pauseButton());
  ASSERT_TRUE(driver.until([] { return menu().isAllAnimDone; }));
  // Each flag is set alone and cleared again, so every one must refuse the pause by itself.
  for (bool* state : {&level()->isCompleted, &level()->isPreDefeated, &level()->isDefeated}) {
    *state = true;
    driver.tap(*menu().pauseButton());
    *state = false;
  }
  // Covers the four taps so far: one during the intro and one for each flag.
  EXPECT_FALSE(level()->isPaused);
  driver.tap(*menu().pauseButton());
  EXPECT_TRUE(level()->isPaused);
  // Five taps but one click sound, so a refused tap has to be silent too.
  EXPECT_EQ(played("ClickS"), 1);
}

TEST_F(GameMenuTest, TheBottomBarAndItsButtonsMakeRoomForTheBanner) {
  board.open({.tiles = STILL_BOARD});
  const auto bar = level()->bottomPanel;
  // The first number is the height of the bar above the stage's bottom edge, the second how far
  // the fourth booster sits above the bar. An unchanged second number shows that the boosters
  // moved up with the bar.
  const auto heights = [&](bool hasAds) {
    board.game()->isBottomAds = hasAds;
    bar->alignContent();
    return std::pair{Main::stageHeight - bar->content->y(),
                     bar->content->y() - bar->boosters()[3]->content->y()};
  };
  // The height is static and outlives this test, so the old value is kept here and put back at the
  // end.
  const int before = std::exchange(KVMobileUtils::BANNERAD_HEIGHT, 101);
  EXPECT_EQ(heights(false), std::pair(99.0, 17.0));
  EXPECT_EQ(heights(true), std::pair(99.0 + 121, 17.0));  // 101 pixels of 640 on a stage of 768
  KVMobileUtils::BANNERAD_HEIGHT = before;
}

TEST(DialTest, ItFillsUpToTheThreeStarTotal) {
  // The dial stays a little behind the exact share: 3 of 15 gives 19 rather than 20, and 15 of 15
  // gives 99. At 16 the share would pass 100, and the result stops there.
  for (const auto& [grabbed, percent] : {std::pair{2, 13}, {3, 19}, {10, 66}, {14, 92}, {15, 99}, {16, 100}})
    EXPECT_EQ(MovePanel::dialPercent(grabbed, 15, 101), percent);
  // A total of zero must give an answer too, although a share of it can't be worked out by
  // division.
  EXPECT_EQ(MovePanel::dialPercent(0, 0, 101), 0);
  EXPECT_EQ(MovePanel::dialPercent(1, 15, 0), 100);
}

TEST_F(GameMenuTest, StarsAreEarnedAtTheirMarksAndNeverTakenBack) {
  const auto starsAt = [](int total) {
    level()->taskPanel->setTotalGrabCount(total);
    return level()->grabbedStarsCount;
  };
  // The marks are overwritten after opening, so the totals below don't depend on the level's own
  // settings.
  const auto open = [&] {
    board.open({.tiles = STILL_BOARD});
    level()->oneStarPoints = 10000;
    level()->starsPercents = {1, 100};
  };
  open();
  // The totals lie just below and just above 1700, 6400 and 9500, which are 17, 64 and 95 percent
  // of the 10000 set above. The order matters, because all pairs run on one level: the last drops
  // the total to 0 and must still find 3 stars.
  for (const auto& [total, stars] :
       {std::pair{1699, 0}, {1701, 1}, {6399, 1}, {6401, 2}, {9499, 2}, {9501, 3}, {0, 3}})
    EXPECT_EQ(starsAt(total), stars) << total;
  // Earned stars stay, so the jump straight to three needs a fresh level.
  open();
  const int parts = level()->movePanel->content->childCount();
  EXPECT_EQ(starsAt(20000), 3);
  // Passing all marks in one call must still add one child per star, not just one for the last.
  EXPECT_EQ(level()->movePanel->content->childCount(), parts + 3);
}

TEST_F(GameMenuTest, TheCounterWarnsFromFiveMovesUntilTheLevelIsWon) {
  const auto warns = [&] {
    const auto back = all<Movie>(*level()->movePanel->content).at(0);
    // The warning counts as running if the panel's first movie leaves frame 0 within the short
    // limit of 5.
    return driver.until([&] { return back->frame() > 0; }, 5);
  };
  board.open({.tiles = STILL_BOARD, .columns = {5, 4, 5, 1, 2}, .moves = 6});
  EXPECT_FALSE(warns());
  // The swap puts the 1 from the second row between the two 1s of the top row. The match uses up
  // one of six moves and brings the counter to five.
  board.play({1, 1}, {1, 0});
  EXPECT_THAT(textsOf(*level()->movePanel), testing::Contains("5"));
  EXPECT_TRUE(warns());
  level()->isCompleted = true;
  // The panel is told of a move by hand, so that it looks at the flag set just before.
  level()->movePanel->onMove();
  EXPECT_FALSE(warns());

  board.enter(BoardSetup{.tiles = STILL_BOARD, .moves = 3, .level = 2});
  ASSERT_TRUE(driver.until([] { return menu().isAllAnimDone; }));
  EXPECT_TRUE(warns()) << "a level that begins with so few";
}

class HudLayoutTest : public testing::TestWithParam<WindowSize> {};

TEST_P(HudLayoutTest, NothingCoversTheBoardOrIsCutOff) {
  PlayedBoard board(GetParam().width, GetParam().height);
  // Eight rows of nine cells leave the HUD the least room of the boards used here.
  const Rows largest(8, "0 0 0 0 0 0 0 0 0");
  const std::pair<const char*, BoardSetup> levels[] = {
      {"one", {.tiles = largest, .goals = {{3, 7}}, .moves = 5, .level = 1}},
      {"four",
       {.tiles = largest, .goals = {{1, 120}, {61, 888}, {14, 3}, {22, 45}}, .moves = 100, .level = 280}},
      {"six",
       {.tiles = largest, .goals = {{16, 9}, {13, 2}, {57, 30}, {15, 4}, {41, 5}, {8, 6}}, .level = 13}},
      {"more", {.tiles = largest, .goals = {{11, 9}, {12, 2}, {56, 30}, {40, 4}, {16, 5}}, .level = 16}}};
  for (const auto& [name, setup] : levels) {
    SCOPED_TRACE(name);
    board.open(setup);
    const auto level = board.level();
    level->taskPanel->setTotalGrabCount(setup.level * 2);
    // Scores are shown at ten times this value, so 12345 makes a six-digit text and the score
    // field is measured with a wide number.
    level->addScore({.coordinates = {{0, 0}}, .type = OneMatchData::TYPE_NEIGHBOUR, .neighbourScore = 12345});
    board.driver.step(140);
    board.picture("hud-" + GetParam().name() + '-' + name);

    std::vector<Ref<Node>> parts = {level->gameMenu->pauseButton()};
    for (const auto& text : all<TextField>(*level->layers->gameMenu)) parts.push_back(text);
    for (const auto& booster : level->bottomPanel->boosters()) parts.push_back(booster->content);
    // Hidden cells are left out, since their areas say nothing about what the player sees.
    for (const auto& cell : level->taskPanel->taskCells())
      if (cell->isVisible) parts.push_back(cell->content);
    for (const auto& part : parts) {
      const Rect area = areaOf(*part);
      EXPECT_TRUE(isOnTheStage(area)) << area.left << ", " << area.top;
      EXPECT_FALSE(overlap(area, Shade::board())) << area.left << ", " << area.top;
    }
  }
  // Index 2 is the case with six goals. It is entered again to picture the intro.
  board.enter(levels[2].second);
  board.strip("intro-" + GetParam().name(), 24, 18);
  // Asked once at the end, so it speaks for every level shown in this window and for the intro.
  EXPECT_THAT(board.driver.errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Windows, HudLayoutTest,
                         testing::Values(WindowSize{768, 1024}, WindowSize{1080, 1920},
                                         WindowSize{1080, 2400}),
                         nameOfWindow);

}  // namespace
