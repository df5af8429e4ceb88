// The shipped lessons, played as people play them.
#include "Seen.h"
#include "basics/MMath.h"
#include "hud/BottomPanel.h"
#include "hud/Shade.h"
#include "hud/tools/BonusIcon.h"
#include "hud/tutorial/TipFactory.h"
#include "hud/tutorial/TipView.h"
#include "platform/data/Numbers.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "support/FromOutside.h"
#include "support/Pupil.h"

namespace {

// Tips are numbered from 1 without gaps: counting stops at the first missing number, and tips
// beyond a gap would not be seen.
int tipCount(int level) {
  int count = 0;
  while (TipFactory::getTipDataByLevelNumAndTipNum(level, count + 1)) ++count;
  return count;
}

std::vector<int> levelsWithLessons() {
  std::vector<int> levels;
  for (int level = 1; level <= AppData::LEVEL_COUNT; ++level)
    if (tipCount(level) > 0) levels.push_back(level);
  // Without lessons the loops of the tests would run zero times and pass, so a minimum is demanded
  // here.
  EXPECT_GE(levels.size(), 8u);
  return levels;
}

// So many boards are dealt for each lesson; the environment variable SEEDS asks for more.
int seeds() { return fromOutside("SEEDS", 3); }

Ref<TipData> shownTip() {
  return PlayedBoard::game()->getTipDataByLevel(PlayedBoard::game()->data->levelNum);
}

class LessonsTest : public BoardTest {
 protected:
  Pupil pupil{board};

  static int tipNum() { return PlayedBoard::game()->_tipNum; }
  // The lesson is over, it has cost nothing, and nothing of it stands in the way of the next move.
  void expectFreePlay() {
    EXPECT_FALSE(pupil.read());
    driver.step(60);
    // The stock must still be 3 even after a lesson in which a booster was used.
    for (const auto& booster : level()->bottomPanel->boosters()) {
      EXPECT_EQ(booster->stock(), 3);
      EXPECT_TRUE(booster->isEnabled());
    }
    // The lesson itself may have won the level, and then there is no next move to try.
    if (level()->isCompleted) return;
    const int moves = level()->doneMoveCount();
    EXPECT_TRUE(board.playHint());
    EXPECT_GT(level()->doneMoveCount(), moves);
    EXPECT_FALSE(Pupil::tip());
  }
  // Taps and swipes all over the screen, but for what the tip shows and its skip button.
  void touchEverythingElse() {
    const auto layer = level()->layers->gameMenu;
    // The hand's origin is brought into the layer's units, because the spared areas and the grid
    // below are compared in them.
    const Point hand = Node::convert({}, Pupil::hand().get(), layer.get());
    const double reach = DeviceAdapt::adaptSize(150), step = DeviceAdapt::adaptSize(110);
    // Spared are the skip button, a square of twice the reach around the hand, and the cells of
    // the taught move. A touch on any of these could rightly advance or end the tip.
    std::vector<Rect> spared = {areaOf(*Pupil::tip()->skipButton()),
                                {hand.x - reach, hand.y - reach, 2 * reach, 2 * reach}};
    for (const Cell cell : shownTip()->movingPoints) spared.push_back(Shade::cell(cell));
    for (Point p{0, step / 2}; p.y < Main::stageHeight; p.y += step) {
      for (p.x = step / 2; p.x < Main::stageWidth; p.x += step) {
        if (std::ranges::any_of(spared, [&](const Rect& area) { return area.contains(p); })) continue;
        // The grid runs in stage units while the driver touches the window, so each point is
        // converted first.
        const Point at = layer->localToStage(p);
        driver.tap(at.x, at.y);
        // Swipes go right and up from every point, so neighbouring candies are offered for
        // swapping in both directions.
        driver.swipe(at, {at.x + 60, at.y}, 1);
        driver.swipe(at, {at.x, at.y - 60}, 1);
      }
    }
  }
};

TEST_F(LessonsTest, WhoFollowsTheHandGetsThroughEveryOne) {
  for (const int number : levelsWithLessons()) {
    for (int seed = 1; seed <= seeds(); ++seed) {
      SCOPED_TRACE("level " + std::to_string(number) + ", seed " + std::to_string(seed));
      seedRandom(seed);
      board.openLevel(number, true);
      for (int tip = 1; tip <= tipCount(number); ++tip) {
        ASSERT_TRUE(pupil.read());
        ASSERT_EQ(tipNum(), tip);
        pupil.follow();
      }
      // Lessons from this level on teach a booster, so following them must set the flag, and
      // earlier ones must not.
      EXPECT_EQ(level()->isBoosterUsed(), number >= GamePlayConfig::FIRST_BOOSTER_START_LVL);
      expectFreePlay();
    }
  }
}

TEST_F(LessonsTest, EveryOneCanBeSkippedAtEveryTip) {
  for (const int number : levelsWithLessons()) {
    for (int skipped = 1; skipped <= tipCount(number); ++skipped) {
      SCOPED_TRACE("level " + std::to_string(number) + ", tip " + std::to_string(skipped));
      board.openLevel(number, true);
      // Follows the hand up to the tip that is to be skipped. The assertion inside demands
      // progress, as a tip that stayed the same would keep the loop going for ever.
      while (pupil.read() && tipNum() < skipped) {
        const int before = tipNum();
        pupil.follow();
        ASSERT_GT(tipNum(), before);
      }
      driver.tap(*Pupil::tip()->skipButton());
      // Holds for every tip at which the lesson is broken off, also in lessons that teach a
      // booster.
      EXPECT_FALSE(level()->isBoosterUsed());
      expectFreePlay();
    }
  }
}

TEST_F(LessonsTest, TouchingEverythingElseLeadsNobodyAstray) {
  for (const int number : levelsWithLessons()) {
    board.openLevel(number, true);
    for (int tip = 1; tip <= tipCount(number); ++tip) {
      SCOPED_TRACE("level " + std::to_string(number) + ", tip " + std::to_string(tip));
      ASSERT_TRUE(pupil.read());
      const int moves = level()->doneMoveCount();
      // A tip without a hand gets no touches here and has only to stay through the wait.
      if (Pupil::hand()) touchEverythingElse();
      driver.step(60);
      // The same tip must still be there, with no move made and no dialog opened. Following it
      // afterwards proves that the lesson still works.
      ASSERT_TRUE(Pupil::tip());
      ASSERT_EQ(tipNum(), tip);
      EXPECT_EQ(level()->doneMoveCount(), moves);
      EXPECT_THAT(board.screen()->dialogs(), testing::IsEmpty());
      pupil.follow();
    }
    expectFreePlay();
  }
}

// Also during the opening, during a tip's delay, and twice on the same spot.
TEST_F(LessonsTest, WhoCannotWaitGetsThroughAsWell) {
  for (const int number : levelsWithLessons()) {
    for (int seed = 1; seed <= seeds(); ++seed) {
      SCOPED_TRACE("level " + std::to_string(number) + ", seed " + std::to_string(seed));
      seedRandom(seed);
      board.enter(board.shipped(number), true);
      // Keeps the last known place of the hand between rounds, so touches go on there after the
      // tip has gone.
      Point hand;
      for (int touches = 0; level()->isTipCanOrNow() && !level()->isCompleted; ++touches) {
        // Turns a lesson that no longer advances into a failure instead of an endless loop.
        ASSERT_LT(touches, 2000) << "stuck at tip " << tipNum();
        const auto tip = Pupil::tip();
        if (tip && tip->tipHandView() && Pupil::hand()) hand = Pupil::hand()->localToStage({});
        const Point near{hand.x + MMath::randomNumber(-90, 90), hand.y + MMath::randomNumber(-130, 40)};
        const Point anywhere{MMath::randomNumber(0, Main::devWidth),
                             MMath::randomNumber(150, Main::devHeight)};
        // Odd touches land around the hand, more often above it than below, and even ones anywhere
        // in the range.
        const Point at = touches % 2 ? near : anywhere;
        // Every twentieth touch obeys the tip, if it has a hand view, so the lesson can advance
        // however the random ones fall. The others avoid the skip button, since hitting it would
        // end the lesson instead of getting through it.
        if (tip && tip->tipHandView() && touches % 20 == 0)
          pupil.follow();
        else if (!tip || !tip->skipButton()->getBounds(nullptr).contains(at))
          driver.tap(at.x, at.y);
      }
      expectFreePlay();
    }
  }
}

class LessonLayoutTest : public testing::TestWithParam<WindowSize> {};

// Its pictures are English, unless the environment variable ALL_LANGUAGES is set.
TEST_P(LessonLayoutTest, NoTextCoversWhatIsTaughtInAnyLanguage) {
  PlayedBoard board(GetParam().width, GetParam().height);
  Pupil pupil(board);
  for (const int number : levelsWithLessons()) {
    board.openLevel(number, true);
    for (int tip = 1; tip <= tipCount(number); ++tip) {
      ASSERT_TRUE(pupil.read());
      // Counting down ends on English, so Language::current stays there for following the tip and
      // for later tests.
      for (int language = LANGUAGE_COUNT - 1; language >= Language::eng_lang; --language) {
        // Level and tip share one number: level 12, tip 3 becomes 1203.
        const std::string name = "tip-" + GetParam().name() + '-' + std::to_string(100 * number + tip) + '-' +
                                 std::to_string(language);
        SCOPED_TRACE(name);
        Language::current = language;
        // A second view of the same tip is built for each language, while the lesson's own is
        // hidden below so that the two don't overlap in the picture. It is destroyed at the end of
        // each round.
        const auto view = make<TipView>(shownTip());
        view->create();
        Pupil::tip()->tipView()->content->setVisible(false);
        if (language == Language::eng_lang || std::getenv("ALL_LANGUAGES")) board.picture(name);

        const Rect panel = areaOf(*view->content), skip = areaOf(*Pupil::tip()->skipButton());
        EXPECT_TRUE(isOnTheStage(panel));
        EXPECT_FALSE(overlap(panel, skip));
        // Collects what must stay visible: the cells open to touch and, if there is one, the hand.
        // Both the text panel and the skip button have to keep clear of them.
        std::vector<Rect> taught;
        for (const Cell cell : shownTip()->ablePoints) taught.push_back(Shade::cell(cell));
        if (Pupil::hand()) taught.push_back(areaOf(*Pupil::hand()));
        for (const Rect& area : taught) {
          EXPECT_FALSE(overlap(panel, area));
          EXPECT_FALSE(overlap(skip, area));
        }
        view->destroy();
      }
      pupil.follow();
    }
    // After the last tip has been followed, none may be left.
    EXPECT_FALSE(Pupil::tip()) << number;
  }
  EXPECT_THAT(board.driver.errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Windows, LessonLayoutTest,
                         testing::Values(WindowSize{768, 1024}, WindowSize{1080, 2400}), nameOfWindow);

}  // namespace
