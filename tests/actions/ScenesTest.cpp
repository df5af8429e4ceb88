/*
 * Plays each scene of scenes::all() in two ways. One lets the level run on after the swipe and
 * compares what its layers hold with what the level began with. The other leaves the level at
 * chosen moments and looks for sounds and objects that outlive it.
 */
#include "Scenes.h"

#include "framework/sound/MusicManager.h"
#include "play/LevelLayers.h"

namespace {

class EveryScene : public SceneTest {};

// PICTURES=pictures build/test/actions_tests --gtest_filter='EveryScene.*' writes a film strip of each.
TEST_F(EveryScene, LeavesNothingBehind) {
  for (const Scene& scene : scenes::all()) {
    SCOPED_TRACE(scene.name);
    board.open(scene.setup);
    const int panels = level()->layers->gameMenu->childCount();
    swipe(scene);
    board.strip(scene.name, 24, scene.framesApart);
    board.settle();
    // A completed level is not held to the counts below, which are for a board still in play.
    if (level()->isCompleted) continue;
    driver.step(150);  // crumbs fall, sparks fade
    const LevelLayers& layers = *level()->layers;
    EXPECT_EQ(board.misplacedStones(), "");
    EXPECT_EQ(layers.effect->childCount() + layers.shadLay->childCount(), 0);
    EXPECT_LE(layers.gameMenu->childCount(), panels);
    int pieces = int(scene.setup.objects.size()) + (scene.name == "nuts" ? 5 : 0);  // and tubes
    board.solver().forEachStone([&](const auto&) { ++pieces; });
    EXPECT_LE(layers.tile->childCount(), pieces);
  }
}

TEST_F(EveryScene, EndsWithItsLevelWheneverThatIsLeft) {
  board.game()->mus->setMuted(true);  // it goes on, and begins again now and then
  for (const Scene& scene : scenes::all()) {
    // Set after the first leave of a scene, so its count at 0.0 seconds is the yardstick for the
    // six later moments.
    std::optional<long> living;
    for (const double seconds : {0.0, 0.15, 0.35, 0.7, 1.1, 1.9, 3.2}) {
      begin(scene);
      stepTo(seconds);
      board.leave();
      // Counted after leaving, so a sound made by leaving itself is allowed.
      const std::size_t heard = driver.playedSounds().size();
      driver.step(120);
      EXPECT_EQ(driver.playedSounds().size(), heard)
          << scene.name << " at " << seconds << ": " << driver.playedSounds().back();
      if (!living) living = Driver::livingObjects();
      ASSERT_EQ(Driver::livingObjects(), living) << scene.name << " at " << seconds << '\n'
                                                 << Driver::livingByClass();
    }
  }
}

}  // namespace
