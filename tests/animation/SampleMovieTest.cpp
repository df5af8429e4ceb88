/*
 * Tests movies that borrow a node from a scene, move it by the keyframes of their layer "animObj"
 * and hand it back. The fixture puts the target between two neighbours, and the `ImageUtil` calls
 * put the movie where the target was. Movies added to `clock` move on with it; the others are
 * advanced by hand. Where the target has to come back, `expectTargetHome` compares its place, size
 * and turn with those of `SetUp`.
 */
#include "SmallLibrary.h"
#include "animation/SampleMovie.h"
#include "framework/ImageUtil.h"

namespace {

// [below, target, above]; the target at (30, 40), twice as large and turned.
class SampleMovieTest : public testing::Test {
 protected:
  void SetUp() override {
    for (const Ref<Node>& child : {below, target, above}) container->addChild(child);
    target->setPosition(30, 40);
    target->setScale(2);
    target->setRotation(1);
  }
  void TearDown() override { clock->purge(); }

  // Three children mean that the movie has left the container, and the indexes that the target is
  // back between its neighbours instead of at the end.
  void expectTargetHome() {
    EXPECT_EQ(container->childCount(), 3);
    EXPECT_EQ(container->indexOf(target), 1);
    EXPECT_EQ(container->indexOf(above), 2);
    EXPECT_EQ((Point{target->x(), target->y()}), (Point{30, 40}));
    EXPECT_EQ(target->scaleX(), 2);
    EXPECT_EQ(target->rotation(), 1);
  }
  // With `gives` the movie plays once and removes itself, without it the movie loops. Both need
  // the clock to move on.
  Ref<SampleMovie> start(const char* symbol, bool gives) {
    const auto movie =
        gives ? ImageUtil::createOPSampleMovieContRemove(symbol, library.library, target, container)
              : ImageUtil::createLPSampleMovieCont(symbol, library.library, target, container);
    clock->add(movie);
    return movie;
  }

  // Its target goes 1 a frame, or 10 a frame, to the right.
  const SmallLibrary library{
      movieOf(11, "sample", R"("isSampleMovie": true, )") +
      R"(, {"id": "far", "isSampleMovie": true, "layers": [{"name": "animObj", "keyframes": [
              {"index": 0, "duration": 10, "ref": "dot"},
              {"index": 10, "duration": 1, "ref": "dot", "loc": [100, 0]}]},
            {"name": "around", "keyframes": [{"index": 0, "duration": 11, "ref": "plain"}]}]},)" +
      movieOf(5, "plain")};
  const Ref<Clock> clock = make<Clock>();
  const Ref<Container> container = make<Container>();
  const Ref<Node> below = make<Container>(), above = make<Container>(),
                  target = make<Image>(library.pictures->texture("dot"));
};

}  // namespace

TEST_F(SampleMovieTest, BorrowsItsTargetForOneSecond) {
  int ends = 0;
  // The check inside the callback proves the order at the end: the target is home before anyone is
  // told.
  const auto movie = ImageUtil::createOPSampleMovieContRemove("far", library.library, target, container, [&] {
    ++ends;
    expectTargetHome();
  });
  clock->add(movie);
  EXPECT_EQ(container->indexOf(movie), 1);
  EXPECT_EQ((Point{movie->x(), movie->y()}), (Point{30, 40}));
  EXPECT_EQ(movie->scaleX(), 2);
  for (int tick = 1; tick < 10; ++tick) {
    clock->advanceTime(0.1);
    // From 0 to 100 in ten frames, so tick 3 gives 30. The target's own scale is 1 meanwhile,
    // because the movie around it carries the 2.
    EXPECT_EQ(target->x(), 10 * tick);
    EXPECT_EQ(target->scaleX(), 1);
    EXPECT_EQ(dynamic_cast<Movie&>(*movie->childAt(1)).frame(), 0);  // movies around it stand still
  }
  EXPECT_EQ(ends, 0);
  // The end comes early in these twenty ticks; the rest show that it is not told twice.
  for (int tick = 0; tick < 20; ++tick) clock->advanceTime(0.1);
  EXPECT_EQ(ends, 1);
}

TEST_F(SampleMovieTest, AnotherRateLeavesTheLengthOfALoop) {
  const SmallLibrary fast(movieOf(30, "sample", R"("isSampleMovie": true, )"), 30);
  // The loop lasts 30 frames / 30 a second = 1 second at either rate. At 60 the last frame, 29, is
  // reached after half of it and held until the loop starts over. At 15 a quarter second is 3.75
  // frames, shown as 3, and the loop starts over after only half the frames.
  const std::pair<double, std::array<int, 4>> cases[] = {{60, {15, 29, 29, 0}}, {15, {3, 7, 11, 0}}};
  for (const auto& [rate, frames] : cases) {
    const auto movie =
        ImageUtil::createLPSampleMovieCont("sample", fast.library, make<Container>(), nullptr, {}, rate);
    for (const int frame : frames) {
      movie->advanceTime(0.25);
      EXPECT_EQ(movie->frame(), frame);
    }
  }
}

TEST_F(SampleMovieTest, StoppedEarlyItLosesNothing) {
  for (const bool gives : {true, false}) {
    const auto movie = start("far", gives);
    clock->advanceTime(0.5);
    EXPECT_EQ(target->parent(), movie.get());
    movie->dispose();
    EXPECT_FALSE(target->isDisposed());
    expectTargetHome();
  }
  // When the container goes while the target is lent, the target is not saved but goes too.
  start("far", true);
  container->dispose();
  EXPECT_TRUE(target->isDisposed());
}

TEST_F(SampleMovieTest, ALoopEndsOnceAndTellsNobody) {
  int ends = 0;
  const auto movie =
      ImageUtil::createLPSampleMovieContRemove("far", library.library, target, container, [&] { ++ends; });
  clock->add(movie);
  clock->advanceTime(2);
  // The second call and the disposal after it find the target already returned and must change
  // nothing.
  movie->removeLoopMovie();
  movie->removeLoopMovie();
  movie->dispose();
  expectTargetHome();
  EXPECT_EQ(ends, 0);
}

TEST_F(SampleMovieTest, WithoutRemovalItKeepsItsTargetToTheEnd) {
  const auto movie = library->createSampleMovie("far");
  movie->startInit(target);
  movie->playOnce();
  // Three seconds go well past the end of this one second movie, which then stays on its last
  // frame, at x 100.
  movie->advanceTime(3);
  EXPECT_EQ(target->parent(), movie.get());
  EXPECT_EQ(target->x(), 100);
  movie->setTouchable(false);
  EXPECT_FALSE(target->touchable());
  movie->dispose();
  EXPECT_TRUE(target->isDisposed());
}
