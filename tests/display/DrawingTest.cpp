/*
 * Draws small scenes and reads single pixels back, to pin down how colours, transforms, batches,
 * clipping and textures that are drawn into end up on the screen. A test changes the tree, calls
 * show() and only then asks at() for a pixel or calls() for the draw calls, as both tell of the
 * latest pass. Where nothing is drawn a pixel is 0.
 */
#include <gmock/gmock.h>

#include <random>

#include "Screen.h"
#include "platform/display/Batcher.h"
#include "platform/display/MeshBatch.h"
#include "platform/display/RenderTexture.h"
#include "platform/display/ScrollArea.h"
#include "platform/display/TextField.h"

using testing::ElementsAre;

namespace {

class DrawingTest : public Screen {
 protected:
  int calls() const { return renderer().counters().drawCalls; }
  // Compares channel by channel and allows a difference of 2 out of 255 for rounding.
  static void expectClose(Colour is, Colour wanted, const std::string& name) {
    for (const int shift : {16, 8, 0})
      EXPECT_NEAR(static_cast<int>(is >> shift & 255), static_cast<int>(wanted >> shift & 255), 2) << name;
  }
};

}  // namespace

TEST_F(DrawingTest, ColoursOfAnImage) {
  struct Case {
    const char* name;
    std::uint32_t texel;
    std::function<void(Image&)> set;
    Colour wanted;  // over 0x404040
  };
  // The tint makes 0x80 * 0x80 / 255 = 0x40, to which the offset of 0.25 adds another 0x40.
  // Brightness 0.2 adds 51 to each channel, so 0x80 becomes 0xB3. Half transparent white over the
  // ground is (255 + 64) / 2, about 0xA0.
  const Case cases[] = {
      {"as it is", 0xFF806040, [](Image&) {}, 0x806040},
      {"half transparent picture", 0x80FFFFFF, [](Image&) {}, 0xA0A0A0},
      {"tint", 0xFF806040, [](Image& i) { i.setColour(0x80FF00); }, 0x406000},
      {"offset after the tint", 0xFF806040, [](Image& i) { i.setColour(0x80FF00), i.offset(0.25, 0, 1); },
       0x8060FF},
      {"offset only where the picture is", 0x00FFFFFF, [](Image& i) { i.offset(1, 1, 1); }, 0x404040},
      {"brighter", 0xFF806040, [](Image& i) { i.setBrightness(0.2); }, 0xB39373},
      {"black shadow", 0xFF806040, [](Image& i) { i.setBrightness(-1), i.setAlpha(0.5); }, 0x202020},
      {"white", 0xFF806040, [](Image& i) { i.setBrightness(1); }, 0xFFFFFF},
      {"alpha", 0xFFFFFFFF, [](Image& i) { i.setAlpha(0.5); }, 0xA0A0A0},
  };
  const auto ground = make<Shapes>();
  ground->rect(0, 0, 200, 200, 0x404040);
  stage().addChild(ground);
  int x = 0;
  for (const Case& c : cases) {
    const auto image = make<Image>(texels(1, {c.texel}));
    image->setScale(10);
    // Squares of 10 pixels stand side by side from x = 10; the loop that reads them must count in
    // the same way.
    image->setX(x += 10);
    c.set(*image);
    stage().addChild(image);
  }
  show();
  for (x = 0; const Case& c : cases) expectClose(at(x += 10, 5), c.wanted, c.name);
}

TEST_F(DrawingTest, AlphaMultipliesAndBrightnessAddsDownTheTree) {
  const auto outer = make<Container>(), inner = make<Container>();
  const auto box = make<Shapes>();
  box->rect(0, 0, 10, 10, 0x808080);
  stage().addChild(outer);
  outer->addChild(inner);
  inner->addChild(box);
  outer->setAlpha(0.5);
  inner->setAlpha(0.5);
  // The brightnesses add up to 0.25, which lifts 0x80 to 0xC0; the alphas multiply to 0.25 over
  // black, which leaves 0x30.
  outer->setBrightness(0.5);
  inner->setBrightness(-0.25);
  show();
  expectClose(at(5, 5), 0x303030, "a quarter of 0xC0");
}

TEST_F(DrawingTest, OrientationInsideTheOwnBox) {
  // Red, green; blue, white; black, yellow.
  const auto texture = texels(2, {0xFFFF0000, 0xFF00FF00, 0xFF0000FF, 0xFFFFFFFF, 0xFF000000, 0xFFFFFF00});
  const auto image = make<Image>(texture);
  image->setScale(10);
  stage().addChild(image);
  const auto corners = [&](bool mirrorX, bool mirrorY, bool transpose) {
    image->orient(mirrorX, mirrorY, transpose);
    show();
    // Measured after orient(), since transposing swaps the sides: 20 x 30 becomes 30 x 20, and
    // right moves from 17 to 27.
    const int right = static_cast<int>(image->width()) - 3, bottom = static_cast<int>(image->height()) - 3;
    return std::array{at(2, 2), at(right, 2), at(2, bottom), at(right, bottom)};
  };
  constexpr Colour red = 0xFF0000, green = 0x00FF00, black = 0, yellow = 0xFFFF00;
  EXPECT_THAT(corners(false, false, false), ElementsAre(red, green, black, yellow));
  EXPECT_THAT(corners(true, false, false), ElementsAre(green, red, yellow, black));
  EXPECT_THAT(corners(false, true, false), ElementsAre(black, yellow, red, green));
  EXPECT_THAT(corners(false, false, true), ElementsAre(red, black, green, yellow));
  // A quarter turn counter-clockwise.
  EXPECT_THAT(corners(false, true, true), ElementsAre(green, yellow, red, black));
  EXPECT_EQ(image->width(), 30);
}

TEST_F(DrawingTest, ABatchKeepsWhatItCopied) {
  const auto image = make<Image>(texels(1, {0xFFFFFFFF}));
  const auto inner = make<MeshBatch>(), batch = make<MeshBatch>(), own = make<MeshBatch>(false);
  image->setScale(10);
  image->setColour(0xFF8080);
  inner->add(*image);
  image->setX(10);
  image->setAlpha(0);  // only the alpha that is asked for counts
  inner->add(*image, 0.5);
  image->setColour(0);
  // Doubled, the full quad covers x from 0 to 20 and the half one from 20 to 40. 0xFF8080 times
  // 0x80FFFF is 0x808080, and half of that over black is 0x404040.
  inner->setScale(2);
  inner->setColour(0x80FFFF);
  for (const auto& copy : {batch, own}) {
    copy->add(*inner);
    stage().addChild(copy);
  }
  own->setY(20);
  // The second pass draws batches that have not changed since the first, and must look and cost
  // the same.
  for (int i = 0; i < 2; ++i) {
    show();
    for (const int y : {5, 25}) {
      expectClose(at(5, y), 0x808080, "tint over tint");
      expectClose(at(30, y), 0x404040, "half");
    }
    EXPECT_EQ(calls(), 2);
  }
  EXPECT_EQ(batch->width(), 40);
  EXPECT_EQ(own->hitTest({45, 5}), nullptr);

  // setColour() multiplies the copied tints, 0x808080 by 0x00FFFF giving 0x008080, while
  // recolour() replaces them.
  batch->setColour(0x00FFFF);
  own->recolour(0x00FF00);
  show();
  expectClose(at(5, 5), 0x008080, "colour over the tints");
  expectClose(at(5, 25), 0x00FF00, "colour instead of the tints");
  own->clear();
  show();
  EXPECT_EQ(at(5, 25), 0u);
}

TEST_F(DrawingTest, DrawCallsEndOnlyWhereTheyMust) {
  const auto first = texels(1, {0xFFFF0000}), second = texels(1, {0xFF00FF00});
  const auto add = [&](const Ref<Texture>& texture) {
    const auto image = make<Image>(texture);
    image->setScale(20);
    stage().addChild(image);
    return image;
  };
  const auto plain = [&] {
    const auto shapes = make<Shapes>();
    shapes->rect(0, 0, 5, 5, 0x0000FF);
    return stage().addChild(shapes);
  };
  plain();
  add(first)->setBrightness(0.5);
  plain();
  add(first)->offset(1, 0, 0);
  show();
  EXPECT_EQ(calls(), 1);
  // The textures now follow as first, second, first. The images overlap, so their order has to be
  // kept, and that takes three calls.
  add(second);
  add(first);
  show();
  EXPECT_EQ(calls(), 3);
  // What can't be seen costs nothing.
  stage().childAt(4)->setX(5000);
  // Child 4 was the only one with the second texture; without it, its neighbours join into one
  // call.
  show();
  EXPECT_EQ(calls(), 1);

  stage().removeAll();
  // The <= makes one image more than a single call can hold.
  for (int i = 0; i <= Graphics::maxQuads; ++i) add(first);
  show();
  EXPECT_EQ(calls(), 2);
}

// Containers that stand still are skipped by the box around them, which has to follow every change.
TEST_F(DrawingTest, WhatComesBackIntoViewIsDrawn) {
  const auto outer = make<Container>(), inner = make<Container>();
  const auto box = make<Shapes>();
  box->rect(0, 0, 10, 10, 0xFFFFFF);
  stage().addChild(outer);
  outer->addChild(inner);
  inner->addChild(box);
  // The fixed seed repeats the same moves in each run, so a failing round can be found again.
  std::mt19937 dice(3);
  Container* const movers[] = {outer.get(), inner.get()};
  for (int round = 0; round < 60; ++round) {
    const int away = dice() % 2 ? 0 : 1000;
    switch (dice() % 4) {
      case 0:
      case 1:
        movers[dice() % 2]->setX(away);
        break;
      case 2:
        box->setX(away);
        break;
      case 3:
        outer->setVisible(!outer->visible());
    }
    // Each part is at 0 or 1000, so the sum is 0 only if all three are at home.
    const double x = outer->x() + inner->x() + box->x();
    // One to four passes without a change, so the next move meets containers that have stood still
    // for different times.
    for (int still = dice() % 4; still >= 0; --still) {
      show();
      ASSERT_EQ(at(5, 5) != 0, x == 0 && outer->visible()) << "round " << round;
    }
  }
}

TEST_F(DrawingTest, AClippedAreaInsideAnother) {
  const auto outer = make<ScrollArea>(50, 50), inner = make<ScrollArea>(100, 100);
  const auto ground = make<Shapes>(), after = make<Shapes>();
  ground->rect(-50, -50, 300, 300, 0xFFFFFF);
  after->rect(100, 0, 10, 10, 0xFF0000);
  stage().addChild(outer);
  stage().addChild(after);
  outer->content()->addChild(inner);
  inner->content()->addChild(ground);
  outer->setPosition(20, 20);
  inner->setPosition(-40, 10);
  // On the screen outer covers 20 to 70 both ways, and inner reaches from -20,30 to 80,130. What
  // shows is x from 20 to 70 and y from 30 to 70; the points below lie just inside and just
  // outside.
  show();
  EXPECT_EQ(at(21, 31), 0xFFFFFFu);
  EXPECT_EQ(at(69, 69), 0xFFFFFFu);
  for (const auto& [x, y] : {std::pair{19, 40}, {40, 29}, {70, 40}, {40, 70}})
    EXPECT_EQ(at(x, y), 0u) << x << ' ' << y;
  // Drawn after the clipped areas and outside them, so it shows only if the clipping has ended.
  EXPECT_EQ(at(105, 5), 0xFF0000u);
  // Inner now ends at 20 - 60 + 100 = 60, so its own edge cuts instead of that of outer.
  inner->setX(-60);
  show();
  EXPECT_EQ(at(59, 40), 0xFFFFFFu);
  EXPECT_EQ(at(61, 40), 0u);
}

TEST_F(DrawingTest, ATextureThatIsDrawnInto) {
  const auto root = make<Container>();
  program_.createRoot([&] { return root; });
  show();
  root->setScale(0.5);  // a stage of 400 x 400 units

  const auto hidden = make<Container>();
  const auto parts = make<Shapes>();
  parts->rect(0, 0, 20, 20, 0xFF0000);
  parts->rect(20, 20, 20, 20, 0x00FF00, 0.5);
  hidden->addChild(parts);
  // The place and rotation of the drawn node itself must not count: its content is still expected
  // at the texture's upper left corner.
  hidden->setPosition(1234, 0);
  hidden->setRotation(1);
  const auto target = make<RenderTexture>(40, 40);
  target->draw(*hidden);
  hidden->dispose();
  EXPECT_EQ(target->texture()->width(), 40);
  const auto image = make<Image>(target->texture());
  root->addChild(image);
  show();
  // Pixel 15 is unit 30 at this scale: nothing is at 30,10, half transparent green at 30,30. The
  // 40 x 40 units take only 20 x 20 pixels of memory.
  EXPECT_EQ(at(5, 5), 0xFF0000u);
  EXPECT_EQ(at(15, 5), 0u);
  expectClose(at(15, 15), 0x008000, "alpha is kept");
  EXPECT_EQ(renderer().counters().textureBytes, 20 * 20 * 4);

  // Only a part, which then fills the texture; what was there is gone.
  const auto again = make<Shapes>();
  again->rect(20, 20, 10, 10, 0x0000FF);
  // 20 units are stretched over 40, so the blue square of 10 fills units 0 to 20, which are pixels
  // 0 to 10.
  target->draw(*again, Rect{20, 20, 20, 20});
  show();
  EXPECT_EQ(at(9, 9), 0x0000FFu);
  EXPECT_EQ(at(11, 11), 0u);
}

TEST_F(DrawingTest, ABlurSoftensEdgesAndKeepsTheWhole) {
  const auto dot = make<Shapes>();
  dot->rect(40, 40, 20, 20, 0xFFFFFF);
  const auto target = make<RenderTexture>(100, 100);
  target->draw(*dot, {}, true);
  stage().addChild(make<Image>(target->texture()));
  show();
  // The blur reaches less than 10 pixels past an edge, so the middle, 10 from each side, stays
  // nearly white.
  EXPECT_GT(at(50, 50) & 255, 250u);
  EXPECT_EQ(at(30, 50), 0u);
  // The same on all sides, half way down at the edge.
  const int sides[] = {static_cast<int>(at(39, 50) & 255), static_cast<int>(at(60, 50) & 255),
                       static_cast<int>(at(50, 39) & 255), static_cast<int>(at(50, 60) & 255)};
  for (const int side : sides) EXPECT_NEAR(side, 100, 20);
  // Blurring spreads the light but must not add or lose any: 20 x 20 white pixels make 400, give
  // or take 3 percent.
  long sum = 0;
  for (int y = 0; y < 100; ++y)
    for (int x = 0; x < 100; ++x) sum += at(x, y) & 255;
  EXPECT_NEAR(sum / 255.0, 400, 12);
}
