/*
 * Draws a static movie on a small stage and compares single pixels, to show which properties of
 * its keyframes are baked in. `still` and `layer` write the movies, `shows` a keyframe that puts
 * one symbol at x.
 */
#include "SmallLibrary.h"
#include "animation/StaticMovie.h"
#include "platform/device/Driver.h"

namespace {

std::string shows(const char* symbol, int x, const std::string& more = "") {
  return R"({"index": 0, "duration": 1, "ref": ")" + std::string(symbol) + R"(", "loc": [)" +
         std::to_string(x) + ", 0]" + more + "}";
}

std::string still(const std::string& id, const std::string& layers) {
  return R"({"id": ")" + id + R"(", "isStaticMovie": true, "layers": [)" + layers + "]}";
}

std::string layer(const std::string& keyframes) {
  return R"({"name": "", "keyframes": [)" + keyframes + "]}";
}

}  // namespace

TEST(StaticMovie, BakesEveryKeyframeInItsColour) {
  Driver driver({.width = 100, .height = 20});
  program().start();
  const SmallLibrary library(
      movieOf(3, "plain") + "," +
      still("two", layer(shows("dot", 0, R"(, "tintColor": "#FF0000")")) + "," + layer(shows("dot", 20))) +
      "," +
      still("all", layer(shows("dot", 0, R"(, "alpha": 0.4)") + "," +
                         shows("dot", 20, R"(, "visible": false)") + R"(, {"index": 1, "duration": 1})") +
                       "," + layer(shows("plain", 40)) + "," +
                       layer(shows("two", 60, R"(, "redMultipler": 0.5, "tintColor": "#00FF00")"))));
  const auto movie = library->createStaticMovie("all");
  // Two dots of the first layer and two from "two". The moving movie "plain" adds none, nor does
  // the keyframe without a symbol.
  EXPECT_EQ(movie->quadCount(), 4);
  EXPECT_EQ(movie->addChild(make<Container>()), nullptr);
  program().stage().addChild(movie);

  const Picture picture = driver.picture();
  const auto at = [&](int x) {
    // Four bytes a pixel, in row 5, which crosses all the dots.
    const std::uint8_t* pixel = &picture.pixels[4 * (5 * picture.width + x)];
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
  };
  // Alpha 0.4 gives 255 * 0.4 = 0x66 on black. The dot at 20 shows although its keyframe says it
  // is invisible. Halved red gives 0x7F for both dots of "two", and none of the tints leaves a
  // trace.
  const std::pair<int, int> colours[] = {
      {5, 0x666666}, {25, 0xFFFFFF}, {45, 0}, {65, 0x7FFFFF}, {85, 0x7FFFFF}};
  for (const auto& [x, colour] : colours) EXPECT_EQ(at(x), colour) << x;

  const Node* touched = nullptr;
  movie->onTouch.connect([&] { touched = movie.get(); });
  // Nothing was baked at 40, so a tap there goes past the movie.
  driver.tap(45, 5);
  EXPECT_EQ(touched, nullptr);
  driver.tap(25, 5);
  EXPECT_EQ(touched, movie.get());
}
