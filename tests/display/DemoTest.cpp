/*
 * Draws the demo scene at three screen sizes, once with merged quads and once without, and expects
 * equal pixels from far fewer draw calls.
 */
#include <filesystem>

#include "DemoScene.h"
#include "Screen.h"
#include "platform/display/Batcher.h"

namespace {

constexpr double STAGE_WIDTH = 1536;

class DemoTest : public Screen, public testing::WithParamInterface<std::pair<int, int>> {
 protected:
  DemoTest() : Screen(GetParam().first, GetParam().second) {
    program_.createRoot([&] { return root; });
    show();
    // The scene stays 1536 units wide and takes its height from the screen: 1080 x 1920 gives a
    // scale of 0.703 and a height of 2731 units.
    const double scale = GetParam().first / STAGE_WIDTH;
    root->setScale(scale);
    art = std::make_unique<DemoArt>();
    root->addChild(demoScene(*art, STAGE_WIDTH, GetParam().second / scale));
  }
  Ref<Container> root = make<Container>();
  std::unique_ptr<DemoArt> art;
};

}  // namespace

// The pictures in build/pictures are for eyes; here they must not depend on how quads are merged.
TEST_P(DemoTest, EveryKindOfLeafLooksTheSameMergedOrNot) {
  const Picture merged = show();
  // Read before the next show(), since the counters tell of the latest pass only.
  const int calls = renderer().counters().drawCalls;
  renderer().batcher().setMerging(false);
  const Picture single = show();
  renderer().batcher().setMerging(true);
  EXPECT_EQ(merged.pixels, single.pixels);
  // Shows that merging was really off; otherwise equal pictures would prove nothing.
  EXPECT_GT(renderer().counters().drawCalls, 50);
  EXPECT_LE(calls, 15);

  std::error_code ignored;  // another user's build takes none
  std::filesystem::create_directories("build/pictures", ignored);
  writePng(merged, "build/pictures/leaves-" + std::to_string(merged.width) + "x" +
                       std::to_string(merged.height) + ".png");
}

INSTANTIATE_TEST_SUITE_P(Sizes, DemoTest,
                         testing::Values(std::pair{768, 1024}, std::pair{1080, 1920}, std::pair{1600, 2160}));
