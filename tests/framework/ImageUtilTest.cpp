/*
 * Checks the helpers that build pictures and movies: sizes given in either unit, scaling, mirrored
 * halves, and movies that end or borrow a node. With the scale factor set to 2, adapted values
 * come out halved, so each case can tell whether the conversion took place. Movies run only when
 * the main clock is advanced, which the tests do by hand in tenths of a second. That clock is
 * shared, so it is emptied after each test.
 */
#include "framework/ImageUtil.h"

#include <gtest/gtest.h>

#include "animation/SampleMovie.h"
#include "animation/SmallLibrary.h"
#include "basics/DeviceAdapt.h"

namespace {

class ImageUtilTest : public testing::Test {
 protected:
  void SetUp() override { DeviceAdapt::MainScaleFactor = 2; }
  void TearDown() override { mainClock().purge(); }
  const Ref<Atlas> atlas = SmallLibrary::atlas();
};

TEST_F(ImageUtilTest, StretchesASquareInEitherUnit) {
  for (const bool adapt : {true, false}) {
    const auto square = ImageUtil::createSquare("dot", 10, 20, 100, 50, adapt, atlas);
    // With adapt every value is divided by 2, so 10, 20, 100, 50 become 5, 10, 50, 25.
    EXPECT_EQ(square->getBounds(nullptr), adapt ? (Rect{5, 10, 50, 25}) : (Rect{10, 20, 100, 50}));
    EXPECT_FALSE(square->touchable());
  }
}

TEST_F(ImageUtilTest, TheLongerSideDecidesTheScale) {
  // The picture is twice as wide as high. Stretched to three times its height it becomes taller
  // than wide, so the height is the side that is fitted: 50 / 2 = 25.
  const auto wide = ImageUtil::createImage(atlas, "bar", Point{}, 1, 3);
  ImageUtil::scaleImage(*wide, 50);
  EXPECT_EQ(wide->height(), 25);
  EXPECT_EQ(wide->scaleX(), wide->scaleY());
  const auto flat = ImageUtil::createImage(atlas, "bar");
  // Without adaption 20.9 is used as it is and cut to 20 whole units. Here the width is the longer
  // side, which makes the height 10.
  ImageUtil::scaleImage(*flat, 20.9, false);
  EXPECT_EQ(flat->getBounds(nullptr), (Rect{0, 0, 20, 10}));
}

TEST_F(ImageUtilTest, AHalfMakesASymmetricPicture) {
  const auto batch = ImageUtil::createTwoVertImages(atlas, "bar", Point{10, 0});
  // Two halves of 40 stand side by side, giving a width of 80; the offset of 10 is halved to 5.
  EXPECT_EQ(batch->getBounds(nullptr), (Rect{5, 0, 80, 20}));
}

TEST_F(ImageUtilTest, MoviesTellTheirEndOnlyToWhoAsks) {
  const SmallLibrary library(movieOf(10));
  // No callback was given, so no event object is created at all.
  EXPECT_EQ(ImageUtil::createOnePlayMovie("movie", library.library)->completeEvent, nullptr);
  int ends = 0;
  const auto movie =
      ImageUtil::createOnePlayMovie("movie", library.library, Point{8, 0}, true, [&] { ++ends; });
  EXPECT_EQ(movie->x(), 4);
  mainClock().add(movie);
  // Three seconds run well past the ten frames. The end must still be told once, and the movie
  // must stay on its last frame, number 9.
  for (int i = 0; i < 30; ++i) mainClock().advanceTime(0.1);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(movie->frame(), 9);
}

class BorrowingMovieTest : public ImageUtilTest {
 protected:
  void SetUp() override {
    ImageUtilTest::SetUp();
    // The object stands between two neighbours, so a return to the wrong place in the order can be
    // seen.
    for (const Ref<Node>& child : {below, object, above}) container->addChild(child);
    object->setPosition(50, 60);
  }
  // Three children also mean that the movie itself has left the container.
  void expectObjectHome() {
    EXPECT_EQ(container->childCount(), 3);
    EXPECT_EQ(container->indexOf(object), 1);
    EXPECT_EQ(container->indexOf(above), 2);
    EXPECT_EQ(object->x(), 50);
    EXPECT_EQ(object->y(), 60);
  }

  const SmallLibrary library{movieOf(10, "sample", R"("isSampleMovie": true, )")};
  const Ref<Container> container = make<Container>();
  const Ref<Node> below = make<Container>(), object = make<Image>(atlas->texture("dot")),
                  above = make<Container>();
};

TEST_F(BorrowingMovieTest, GivesTheObjectBackBeforeItTellsItsEnd) {
  int ends = 0;
  const auto movie =
      ImageUtil::createOPSampleMovieContRemove("sample", library.library, object, container, [&] {
        // Checked inside the callback, since the object must already be back at the moment the end
        // is told.
        expectObjectHome();
        ++ends;
      });
  // The movie takes over the object's place in the order as well as its position.
  EXPECT_EQ(container->indexOf(movie), 1);
  EXPECT_EQ(movie->x(), 50);
  mainClock().add(movie);
  for (int i = 0; i < 30; ++i) mainClock().advanceTime(0.1);
  EXPECT_EQ(ends, 1);
}

TEST_F(BorrowingMovieTest, ALoopEndsWhenItsOwnerSaysSo) {
  const auto movie = ImageUtil::createLPSampleMovieContRemove("sample", library.library, object, container);
  mainClock().add(movie);
  for (int i = 0; i < 30; ++i) mainClock().advanceTime(0.1);
  // The loop does not end by itself: after three seconds the object is still borrowed, and only
  // removeLoopMovie() returns it.
  EXPECT_NE(object->parent(), container.get());
  movie->removeLoopMovie();
  expectObjectHome();
}

}  // namespace
