/*
 * Builds movies from short descriptions, moves them on by exact amounts of time and compares the
 * frame and what the layers show. The helpers layer() and movie() write the JSON from the inside
 * out, and shown() finds a layer's current node by its name. In movies made by movieOf, the x of
 * "animObj" equals the frame, so it tells what was really drawn. Most tests call advanceTime
 * themselves; one lets the program's clock do it.
 */
#include <gmock/gmock.h>

#include "SmallLibrary.h"
#include "platform/device/Driver.h"

namespace {

constexpr double TENTH = 0.1;  // one frame of a small library

// What is given as more stands directly after the name, so it must begin with a comma.
std::string layer(const std::string& keyframes, const std::string& name = "layer",
                  const std::string& more = "") {
  return R"({"name": ")" + name + "\"" + more + R"(, "keyframes": [)" + keyframes + "]}";
}

std::string movie(const std::string& layers, const std::string& id = "movie") {
  return R"({"id": ")" + id + R"(", "layers": [)" + layers + "]}";
}

// What a layer shows now.
Node& shown(const Container& movie, const std::string& name = "layer") {
  for (int i = 0; i < movie.childCount(); ++i)
    if (movie.childAt(i)->name() == name) return *movie.childAt(i);
  throw Error("No layer " + name);
}

}  // namespace

TEST(Movie, PlaysOnceAndTellsItOnceWithItsLastFrameDrawn) {
  const SmallLibrary library(movieOf(10), 32);
  const auto movie = library->createMovie("movie");
  int ends = 0;
  // Looks at the place from inside the event, so the last frame must be drawn before the end is
  // told.
  movie->completeEvent->addListener([&] {
    ++ends;
    EXPECT_EQ(shown(*movie, "animObj").x(), 9);
  });
  movie->playOnce();
  // At 32 frames a second a step of 1/16 is two frames. The fifth would lead to 10 and stops at 9;
  // the sixth changes nothing and does not tell the end again.
  for (const int frame : {2, 4, 6, 8, 9, 9}) {
    movie->advanceTime(1.0 / 16);
    EXPECT_EQ(movie->frame(), frame);
    EXPECT_EQ(ends, frame == 9);
  }
  // Going back and playing once more arms the event anew. 9/32 of a second is exactly the nine
  // frames that are left.
  movie->goTo(0).playOnce();
  movie->advanceTime(9.0 / 32);
  EXPECT_EQ(ends, 2);
}

TEST(Movie, LoopsAndPlaysAcrossItsEnd) {
  const SmallLibrary library(movieOf(10), 32);
  const auto looping = library->createMovie("movie");
  // A step of 1/8 is four frames, so the third leads to 12, which is 2 in a movie of ten.
  for (const int frame : {4, 8, 2}) {
    looping->advanceTime(1.0 / 8);
    EXPECT_EQ(shown(*looping, "animObj").x(), frame);
  }
  const auto movie = library->createMovie("movie");
  // The target lies before the current frame, so it plays forward over the end: 9, 0, 1, 2, and
  // there it stays.
  movie->goTo(8).playTo(2);
  for (const int frame : {9, 0, 1, 2, 2}) {
    movie->advanceTime(1.0 / 32);
    EXPECT_EQ(movie->frame(), frame);
  }
  EXPECT_FALSE(movie->isPlaying());
  movie->goTo(8).playTo(2);
  movie->advanceTime(1);  // three rounds at once
  EXPECT_EQ(movie->frame(), 2);
  movie->loop();  // goes on from the time at which it stopped: 40 frames, which is 0 again
  movie->advanceTime(1.0 / 32);
  EXPECT_EQ(movie->frame(), 1);
}

TEST(Movie, ShowsEachFrameOnceWhenBothHaveTheSameRate) {
  const SmallLibrary library(movieOf(7), 60);
  const auto movie = library->createMovie("movie");
  // 1/60 has no exact binary form, so small errors add up over 6000 steps. If the frame were
  // simply cut from a sum that is a hair too low, one frame would show twice and the next be
  // skipped.
  for (int tick = 1; tick <= 6000; ++tick) {
    movie->advanceTime(1.0 / 60);
    ASSERT_EQ(movie->frame(), tick % 7) << tick;
  }
}

TEST(Movie, MovesBetweenKeyframesAsTheEarlierOneSays) {
  // Frame 6 is 2 of 8 frames into the keyframe, a quarter of the way from 10 to 90, so without
  // ease x is 30. Ease 1 squares the quarter: 10 + 80 / 16 = 15. Ease -1 does so from the other
  // end: 1 - 9/16 = 7/16 gives 45. Half an ease lies midway between that and 30, and without
  // tweening x stays at 10.
  const std::pair<const char*, double> cases[] = {{R"("ease": 0)", 30},      {R"("ease": 0.5)", 22.5},
                                                  {R"("ease": -0.5)", 37.5}, {R"("ease": 1)", 15},
                                                  {R"("ease": -1)", 45},     {R"("tweened": false)", 10}};
  for (const auto& [how, x] : cases) {
    const SmallLibrary library(
        movie(layer(R"({"index": 0, "duration": 4}, {"index": 4, "duration": 8, "ref": "dot",
                        "loc": [10, 0], "pivot": [3, 0], )" +
                    std::string(how) + R"(}, {"index": 12, "duration": 2, "ref": "bar", "loc": [90, 0],
                        "pivot": [9, 0]})")));
    const auto playing = library->createMovie("movie");
    playing->goTo(6);
    EXPECT_EQ(shown(*playing).x(), x) << how;
    // The pivot is not moved towards the 9 of the next keyframe.
    EXPECT_EQ(shown(*playing).pivotX(), 3);
  }
}

TEST(Movie, AKeyframeWithoutDurationHolds) {
  // Frame 2 lies between the two keyframes, but the first has a duration of 0. There is no way to
  // take a part of that, so its own place holds until the next begins.
  const SmallLibrary library(movie(layer(R"({"index": 0, "duration": 0, "ref": "dot", "loc": [5, 0]},
                                            {"index": 4, "duration": 1, "ref": "dot", "loc": [9, 0]})")));
  const auto playing = library->createMovie("movie");
  playing->goTo(2);
  EXPECT_EQ(shown(*playing).x(), 5);
}

TEST(Movie, ANestedMovieBeginsAnewWhenItsLayerTurnsToIt) {
  // The outer movie is as long as its longest layers, 8 frames. One layer turns to the inner movie
  // at frame 3, one ends after 2 frames and one shows it throughout.
  const SmallLibrary library(
      movieOf(4, "inner") + "," +
      movie(
          layer(R"({"index": 0, "duration": 3, "ref": "dot"}, {"index": 3, "duration": 5, "ref": "inner"})") +
          "," + layer(R"({"index": 0, "duration": 2, "ref": "inner"})", "short") + "," +
          layer(R"({"index": 0, "duration": 8, "ref": "inner"})", "through")));
  const auto outer = library->createMovie("movie");
  const auto frameIn = [&](const char* name) { return dynamic_cast<Movie&>(shown(*outer, name)).frame(); };
  for (int tick = 1; tick <= 20; ++tick) {
    outer->advanceTime(TENTH);
    const int frame = tick % 8;
    EXPECT_EQ(frameIn("through"), tick % 4);
    EXPECT_EQ(shown(*outer, "short").visible(), frame < 2);
    // Until frame 3 this layer shows the dot, which is no Movie, and the cast in frameIn would
    // throw.
    if (frame < 3) continue;
    EXPECT_EQ(frameIn("layer"), (frame - 3) % 4) << tick;  // sits out the step that shows it
  }
  // After 20 steps the outer movie is at 20 % 8 = 4 and the inner one at 0. Now only the inner one
  // moves on; stop() then holds both.
  outer->playChildrenOnly().advanceTime(TENTH);
  EXPECT_EQ(outer->frame(), 4);
  EXPECT_EQ(frameIn("through"), 1);
  outer->stop().advanceTime(TENTH);
  EXPECT_EQ(frameIn("through"), 1);
}

TEST(Movie, AFlipbookPlaysItsFirstLayerAlone) {
  // The key alone makes a flipbook, even with the value false. The length is then 3 and not 9, and
  // the second layer gets no child.
  const SmallLibrary library(
      movie(layer(R"({"index": 0, "duration": 3})", "layer", R"(, "flipbook": false)") + "," +
            layer(R"({"index": 0, "duration": 9, "ref": "dot"})")));
  const auto playing = library->createMovie("movie");
  EXPECT_EQ(playing->numFrames(), 3);
  EXPECT_EQ(playing->childCount(), 1);
}

TEST(Movie, ItsBoundsAreThoseOfItsLayers) {
  const SmallLibrary library(movie(layer(R"({"index": 0, "duration": 1, "ref": "dot", "loc": [5, 5]})") +
                                   "," + layer(R"({"index": 0, "duration": 2, "ref": "bar"})") + "," +
                                   layer(R"({"index": 0, "duration": 2})")) +
                             "," + movie(layer(R"({"index": 0, "duration": 2})"), "empty"));
  const auto playing = library->createMovie("movie");
  // Added by hand and far to the right, it must not widen the bounds, which come from the layers
  // alone.
  playing->addChild(make<Image>(library.pictures->texture("bar")))->setX(300);
  playing->goTo(1);  // the dot is hidden now, and counts
  playing->setPosition(100, 0);
  EXPECT_EQ(playing->getBounds(nullptr), (Rect{100, 0, 40, 20}));
  playing->goTo(0);
  // In the movie's own space its position of 100 drops out.
  EXPECT_EQ(playing->getBounds(playing.get()), (Rect{0, 0, 40, 20}));

  // With nothing in its layers a movie has no size but still has a place.
  const auto empty = library->createMovie("empty");
  empty->setPosition(7, 8);
  EXPECT_EQ(empty->getBounds(nullptr), (Rect{7, 8, 0, 0}));
}

TEST(Movie, LeavesItsClockWithTheStageAndMayEndInItsOwnCallback) {
  Driver driver({.drawing = false});
  const SmallLibrary library(movieOf(3));
  const auto above = make<Container>();
  program().stage().addChild(above);
  program().start();
  const auto movie = library->createMovie("movie"), ending = library->createMovie("movie");
  for (const auto& one : {movie, ending}) {
    above->addChild(one);
    mainClock().add(one);
  }
  ending->playOnce();
  // Disposes the movie while the clock is still advancing it, which must neither fail nor keep the
  // other movie from playing.
  ending->completeEvent->addListener([](const Ref<Movie>& self) { self->dispose(); });
  driver.step(30);
  EXPECT_TRUE(ending->isDisposed());
  EXPECT_EQ(ending->clock(), nullptr);
  EXPECT_NE(movie->clock(), nullptr);
  // Only the container above leaves the stage, and that is enough to take the movie off its clock.
  above->removeFromParent();
  EXPECT_EQ(movie->clock(), nullptr);
  program().stage().addChild(above);
  // Coming back does not undo that: whoever puts a movie on the stage again must also add it to a
  // clock again.
  EXPECT_EQ(movie->clock(), nullptr);
}

TEST(Movie, RefusesPlacesItDoesNotHave) {
  const SmallLibrary library(movieOf(3) + R"(, {"id": "none", "layers": []})");
  const auto movie = library->createMovie("movie");
  // Three frames are numbered 0 to 2, so 3 is refused. A movie without layers has no frame at all,
  // not even the 0 it would begin with, so making it fails with the range 0 to -1.
  const std::pair<std::function<void()>, std::string> errors[] = {
      {[&] { movie->advanceTime(-0.5); }, "Invalid time [dt=-0.5]"},
      {[&] { movie->goTo(3); }, "Invalid frame [frame=3 validRange=0-2]"},
      {[&] { movie->playTo("Start"); }, "No such label 'Start'"},
      {[&] { library->createMovie("none"); }, "Invalid frame [frame=0 validRange=0--1]"}};
  for (const auto& [call, text] : errors) {
    try {
      call();
      // Reached only if the call did not throw; the remaining cases are still tried.
      ADD_FAILURE() << text;
    } catch (const Error& error) {
      EXPECT_EQ(error.what(), text);
    }
  }
  // None of the refused calls has moved the movie.
  EXPECT_EQ(movie->frame(), 0);
}
