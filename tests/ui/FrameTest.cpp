/*
 * Checks the sizes and the look of the two frames that are put together from nine textures. The
 * size tests use plain textures with round measures, so the expected numbers can be worked out by
 * hand. The last test draws both frames with the textures of the menu atlas and compares the
 * pixels.
 */
#include "support/GameTest.h"
#include "ui/frames/DialogBackRect.h"
#include "ui/frames/TipsBackRect.h"

namespace {

Ref<Texture> blank(int width, int height) {
  Picture picture{width, height};
  // Four bytes a pixel, all 255, make opaque white.
  picture.pixels.assign(4ul * width * height, 255);
  return Texture::fromPicture(picture);
}

class FrameTest : public GameTest {
 protected:
  const Ref<Texture> corner = blank(60, 60), edge = blank(60, 20), middle = blank(16, 16);
  // Two corners of 60 and the 20 of an edge add up to 140, the smallest side that the tests
  // expect.
  const Scale9Lib textures{corner, edge, corner, edge, middle, edge, corner, edge, corner};
};

TEST_F(FrameTest, APopupsFrameOnlyGrows) {
  const auto frame = make<DialogBackRect>(textures);
  // 90 is raised to the smallest width, 250.9 loses its fraction, and 200 leaves the 250 that was
  // reached before.
  for (const auto& [asked, width] : {std::pair{90.0, 140}, {250.9, 250}, {200.0, 250}}) {
    frame->setWidth(asked);
    EXPECT_EQ(frame->width(), width);
  }
  EXPECT_EQ(frame->height(), 140);
  put(frame);
  EXPECT_EQ(frame->getBounds(frame.get()), (Rect{0, 0, 250, 140}));
}

TEST_F(FrameTest, WithoutTexturesItIsEmpty) {
  EXPECT_EQ(put(make<DialogBackRect>(Scale9Lib{}))->getBounds(nullptr), Rect{});
  EXPECT_EQ(make<TipsBackRect>(Scale9Lib{}, 0, 0)->getBounds(nullptr), Rect{});
}

TEST_F(FrameTest, ATipsFrameIsAtLeastTheSmallestOne) {
  EXPECT_EQ(make<TipsBackRect>(textures, 100, 300.7)->getBounds(nullptr), (Rect{0, 0, 140, 300}));
}

// With the real textures: every part is turned the right way, and no seam shows.
TEST_F(FrameTest, BothFramesAreTheSameSymmetricPicture) {
  driver.drawing(true);
  const auto panel = Scale9Lib::panel(*Application::instance()->menuAtlas);
  const double width = Main::stageWidth;  // exactly on the pixels of the window
  const auto sprite = put(make<DialogBackRect>(panel));
  sprite->setWidth(width);
  sprite->setHeight(width);
  driver.step();
  const Picture grown = driver.picture();
  // Taken away before the other frame comes, so that the second picture shows that one alone.
  sprite->dispose();
  put(make<TipsBackRect>(panel, width, width));
  driver.step();
  EXPECT_TRUE(Driver::compare(grown, driver.picture(), 1));

  Picture turned = grown;
  const int side = grown.width;
  // A quarter turn of the top square: the pixel at column x, row y comes from column side - 1 - y,
  // row x. With a side of 4, the top left one is taken from column 3 of row 0.
  for (int y = 0; y < side; ++y)
    for (int x = 0; x < side; ++x)
      std::copy_n(&grown.pixels[4ul * (x * side + (side - 1 - y))], 4, &turned.pixels[4ul * (y * side + x)]);
  EXPECT_TRUE(Driver::compare(grown, turned, 40));
  driver.drawing(false);
}

}  // namespace
