/*
 * Tests the movie that `createLevelMapHelperMovie` returns, on small libraries written as JSON
 * text. The helpers nest: `scenery` writes keyframes, `layer` puts them into a named layer, and
 * `path` wraps the layers in a movie marked as a level map helper. A test creates the movie and
 * calls `startInit` before it reads children or icons.
 */
#include "SmallLibrary.h"
#include "animation/LevelMapHelperMovie.h"
#include "animation/LevelMapIcon.h"
#include "map/LevelIconData.h"

namespace {

std::string layer(const std::string& name, const std::string& keyframes) {
  return R"({"name": ")" + name + R"(", "keyframes": [)" + keyframes + "]}";
}

// The three keyframes fill 100 frames: 0 to 48, 49 to 98, and 99 alone. The pivot is a tenth of x,
// which shows that it moves along with the place.
std::string scenery(const char* first, const char* second, const char* third) {
  const auto keyframe = [](int index, int duration, const std::string& symbol, int x) {
    return R"({"index": )" + std::to_string(index) + R"(, "duration": )" + std::to_string(duration) +
           R"(, "ref": ")" + symbol + R"(", "loc": [)" + std::to_string(x) + R"(, 0], "pivot": [)" +
           std::to_string(x / 10) + ", 0]}";
  };
  return keyframe(0, 49, first, 0) + "," + keyframe(49, 50, second, 100) + "," + keyframe(99, 1, third, 20);
}

std::string path(const std::string& layers) {
  return R"({"id": "path", "isLevelMapHelper": true, "layers": [)" + layers + "]}";
}

}  // namespace

TEST(PathMovie, ItsSceneryFollowsTheScroll) {
  const SmallLibrary library(path(layer("moves", scenery("dot", "dot", "dot")) + "," +
                                  layer("changes", scenery("dot", "dot", "bar")) + "," +
                                  layer("hides", scenery("bar", "dot", "dot"))));
  const auto movie = library->createLevelMapHelperMovie("path");
  movie->startInit();
  EXPECT_FALSE(movie->isHaveLevelsIcons());
  // The indexes count one child for each symbol of a layer: dot, then dot and bar, then bar and
  // dot.
  const auto moving = movie->childAt(0), standing = movie->childAt(1), hidden = movie->childAt(4);
  // Half the scroll covers one stretch between keyframes, and halfway through it three quarters of
  // the way are done: 0.25 gives 75, and 0.75 gives 100 - 0.75 * 80 = 40. Values outside 0 to 1
  // stop at the ends. The order jumps back and forth, so the place may not depend on the percent
  // before.
  const std::pair<double, double> places[] = {{0.25, 75}, {0.5, 100}, {1, 20}, {7, 20},
                                              {0.75, 40}, {0, 0},     {-1, 0}};
  for (const auto& [percent, x] : places) {
    movie->setMoviePercent(percent);
    EXPECT_DOUBLE_EQ(moving->x(), x) << percent;
    EXPECT_DOUBLE_EQ(moving->pivotX(), x / 10) << percent;
    EXPECT_EQ(standing->x(), 0);
    EXPECT_FALSE(hidden->visible());
  }
}

TEST(PathMovie, NestedMoviesStandStillWhileItIsHidden) {
  const SmallLibrary library(movieOf(9, "inner") + "," +
                             path(layer("a", R"({"index": 0, "duration": 100, "ref": "inner"})")));
  const auto movie = library->createLevelMapHelperMovie("path");
  movie->startInit();
  const auto& inner = dynamic_cast<Movie&>(*movie->childAt(0));
  // A step is one frame at 10 frames a second. Hidden time is not caught up: the last step gives
  // 2, not 3.
  for (const auto& [visible, frame] : {std::pair{true, 1}, {false, 1}, {true, 2}}) {
    movie->setVisible(visible);
    movie->advanceTime(0.1);
    EXPECT_EQ(inner.frame(), frame);
  }
}

TEST(PathMovie, ListsItsLevelIconsInTheOrderOfItsLayers) {
  const std::string icon = R"({"index": 0, "duration": 100, "ref": "~lvl_", "tweened": false})";
  const SmallLibrary library(R"({"id": "~lvl_", "isLevelMapIcon": true, "layers": []},)" +
                             path(layer("lvl_6", icon) + "," + layer("land", scenery("dot", "dot", "dot")) +
                                  "," + layer("lvl_5", icon) + "," + layer("lvl_x", icon)));
  const auto movie = library->createLevelMapHelperMovie("path");
  movie->startInit(1);
  std::vector<int> numbers;
  for (const auto& data : movie->levelIcons()) {
    numbers.push_back(data->levelNumber);
    EXPECT_EQ(data->levelIcon->atlasId(), 1);
    EXPECT_EQ(data->levelIcon->getIconCont()->parent(), data->levelIcon.get());
    EXPECT_EQ(data->levelPathContainer.lock(), movie);
  }
  // "land" is no icon and is left out; "lvl_x" has no number and counts as 0.
  EXPECT_EQ(numbers, (std::vector{6, 5, 0}));

  const auto kept = movie->levelIcons()[0]->levelIcon;
  movie->destroy();
  EXPECT_EQ(movie->childCount(), 0);
  EXPECT_FALSE(movie->isHaveLevelsIcons());
  EXPECT_TRUE(kept->isDisposed());
  EXPECT_EQ(kept->getIconCont(), nullptr);  // still answers, for whoever comes late
}
