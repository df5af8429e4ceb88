/*
 * Measures how long many movies take to play at once and how long the shipped libraries take to
 * build, both without drawing. The first benchmark makes its own library from JSON text and two
 * one-pixel textures, puts the movies on the stage and on the main clock, and advances that clock
 * by hand.
 */
#include "Bench.h"
#include "animation/Movie.h"
#include "animation/ShippedLibraries.h"
#include "platform/data/Json.h"

namespace {

constexpr int MOVIES = 500, LAYERS = 5, FRAMES = 600;

// Every layer moves, grows and fades all the time and changes its picture twice a second.
Ref<LibraryBrisel> busyLibrary() {
  std::string layers;
  for (int i = 0; i < LAYERS; ++i)
    layers += std::string(i ? "," : "") + R"({"name": "a layer with a long name", "keyframes": [
      {"index": 0, "duration": 30, "ref": "dot", "loc": [5, 0], "skew": [1, 1], "ease": 0.5},
      {"index": 30, "duration": 30, "ref": "bar", "loc": [90, 50], "scale": [2, 2], "alpha": 0.5}]})";
  const auto atlas = make<Atlas>();
  std::string textures;
  for (const std::string name : {"dot", "bar"}) {
    atlas->add(name, Texture::fromPicture({1, 1, {255, 255, 255, 255}}));
    textures += (textures.empty() ? "" : ",") + (R"({"symbol": ")" + name) +
                R"(", "rect": [0, 0, 1, 1], "origin": [0, 0], "tint_color": 0})";
  }
  // The library arrives through the callback and is returned right after the call, so this relies
  // on loadLibrary() calling back before it returns.
  Ref<LibraryBrisel> built;
  LibraryLoaderSeparetly::loadLibrary(
      parseJson(R"({"frameRate": 60, "md5": "", "movies": [{"id": "busy", "layers": [)" + layers +
                R"(]}], "textureGroups": [{"scaleFactor": 1, "atlases": [{"file": "", "textures": [)" +
                textures + "]}]}]}"),
      atlas, 1, [&](Object*, const Ref<LibraryBrisel>& library) { built = library; });
  return built;
}

const Bench movies("movies", [] {
  Driver driver({.drawing = false});
  program().start();
  const auto library = busyLibrary();
  for (int i = 0; i < MOVIES; ++i) {
    const auto movie = library->createMovie("busy");
    // Spreads the movies over their timeline, so that they don't all change pictures in the same
    // frame. If a movie has 60 frames, number 61 starts at frame 1.
    movie->goTo(i % movie->numFrames());
    program().stage().addChild(movie);
    mainClock().add(movie);
  }
  long allocations = 0;
  const auto play = [&] {
    const long before = Driver::allocations();
    for (int i = 0; i < FRAMES; ++i) mainClock().advanceTime(1.0 / 60);
    allocations = Driver::allocations() - before;
  };
  // A first round whose time isn't reported. The second call overwrites the allocations too, so
  // both figures describe movies that have already played for 600 frames.
  play();
  figure("500 movies of 5 layers", milliseconds(play) / FRAMES, "ms/frame");
  figure("heap allocations of 500 movies", allocations, "allocations");
});

const Bench libraries("libraries", [] {
  Driver driver({.drawing = false});
  ShippedLibraries shipped(driver, 4);
  figure("build of the six libraries", milliseconds([&] { shipped.build(); }), "ms");
});

}  // namespace
