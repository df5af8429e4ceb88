/*
 * Runs single effects by hand on an open level and measures the pictures they move. Each test
 * starts from the same laden board with its hint stopped and makes no swipe, so the movement seen
 * comes from the effect under test. stepTo advances the clock to chosen moments, where position,
 * scale or rotation is compared with a value read beforehand or with the state at rest. Later
 * checks make sure that nothing stays displaced or left behind.
 */
#include "Scenes.h"
#include "actions/BaseAction.h"
#include "actions/effects/AnimationHelper.h"
#include "actions/effects/LockTilesShaker.h"
#include "actions/effects/StonesAnimator.h"
#include "actions/effects/TileTrace.h"
#include "actions/effects/ZephyrHideEffect.h"
#include "app/Main.h"
#include "board/stones/Stone.h"
#include "play/Engine.h"
#include "play/LevelLayers.h"

namespace {

class Effects : public SceneTest {
 protected:
  void SetUp() override {
    SceneTest::SetUp();
    board.open(scenes::ladenLine().setup);
    // A hint running on its own could move the very stones that the tests measure.
    level()->stopHintAnimation();
  }
  Ref<Node> picture(Cell cell) { return shown(board.stone(cell))->content; }
};

// The nudges repeat every 0.983 s, so the samples at 0.3, 1.283 and 2.266 s meet each one in the
// same phase. The flag is raised by hand because the animator is called directly, and it has to
// drop by itself when the pulses end.
TEST_F(Effects, AHintNudgesThreeTimesAndEndsWithItsPulses) {
  const auto moved = picture({2, 1}), partner = picture({0, 2});
  const double home = moved->y();
  level()->isHintShowed = true;
  level()->tilesAnim->moveTileForMoveSec(board.stone({2, 1}), {board.stone({0, 2}), board.stone({1, 2})});
  level()->tilesAnim->moveTileForMove(board.stone({2, 1}), PossibleMatchInfo::DIR_DOWN);
  for (int nudge = 0; nudge < 3; ++nudge) {
    stepTo(nudge * 0.983 + 0.3);
    EXPECT_NEAR(moved->y() - home, DeviceAdapt::adaptSize(20), 0.5);
    EXPECT_GT(partner->scaleX(), 1.1);
    EXPECT_EQ(picture({1, 2})->scaleX(), 1) << "it is locked";
  }
  EXPECT_NEAR(timeOf([] { return !level()->isHintShowed; }), 3 * 0.981, 3 * FRAME);
  stepTo(3.3);
  EXPECT_EQ(board.misplacedStones(), "");
}

TEST_F(Effects, ABlastPushesTheFreeStonesOfItsRingAwayAndBack) {
  const auto right = picture({2, 0}), below = picture({0, 2});
  const double x = right->x(), y = below->y();
  level()->tilesAnim->createForceImpulse(14, 0, 0);
  stepTo(0.085);
  EXPECT_NEAR(right->x() - x, 14, 1);
  EXPECT_NEAR(below->y() - y, 14, 1);
  // Cell (1, 2) lies in the same ring but is locked, so it is missing here.
  EXPECT_EQ(board.misplacedStones(), "(2, 0) (2, 1) (0, 2) (2, 2) ");
  stepTo(0.56);
  EXPECT_EQ(board.misplacedStones(), "");
}

TEST_F(Effects, AShakeEndsUpright) {
  const auto shaken = picture({1, 2});
  level()->engine->addElement(make<LockTilesShaker>(shaken));
  stepTo(0.26);
  EXPECT_NEAR(shaken->scaleX(), 1.16, 0.02);
  stepTo(0.55);
  EXPECT_EQ(shaken->scaleX(), 1);
  EXPECT_EQ(shaken->rotation(), 0);
}

TEST_F(Effects, CrumbsAreThrownUpAndRemainsDropAwayFromTheEdge) {
  const Point left{10, 300}, right{Main::stageWidth - 10, 300};
  for (int i = 0; i < 20; ++i) {
    const Ref<FallingPiece> crumb = make<TileTrace>("egg_e1", left);
    const Ref<FallingPiece> fromLeft = make<ZephyrHideEffect>("MarshCrash2", left);
    const Ref<FallingPiece> fromRight = make<ZephyrHideEffect>("MarshCrash2", right);
    for (const auto& piece : {crumb, fromLeft, fromRight}) level()->engine->addElement(piece);
    driver.step(2);
    EXPECT_LT(crumb->content->y(), 300);
    EXPECT_GT(fromLeft->content->y(), 300);
    EXPECT_GT(fromLeft->content->x(), left.x);
    EXPECT_LT(fromRight->content->x(), right.x + 3);  // 85 degrees is nearly straight down
  }
  driver.step(120);
  EXPECT_EQ(level()->layers->effect->childCount(), 0);
}

TEST_F(Effects, AMovieInAReleasedTargetEndsWithoutItsCall) {
  const auto target = make<Container>();
  level()->layers->effect->addChild(target);
  // The cut movie would add 10 and the whole one adds 1, so a sum of 1 tells which call came
  // through.
  int ends = 0;
  const auto cut = AnimationHelper::play(
      "bubble_add", {}, [&] { ends += 10; }, target);
  const auto whole = AnimationHelper::play("bubble_add", {}, [&] { ++ends; });
  target->dispose();
  stepTo(0.5);
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(cut->isDisposed() && whole->isDisposed());
}

}  // namespace
