/*
 * Draws single frames of a movie that holds another movie and checks chosen pixels. This covers
 * the inner movie's late start, its movement, fading and tint, and its repetition once its own
 * frames are over.
 */
#include "Film.h"

#include <gmock/gmock.h>

#include "support/TempFolder.h"

namespace {

const fs::path font = "build/fonts/node_modules/@expo-google-fonts/nunito/900Black/Nunito_900Black.ttf";

// A white square of 20 that slides from 0 to 40 while it fades, inside a movie that begins at frame 5.
TEST(Film, PlaysMoviesInsideMovies) {
  const TempFolder folder;
  const Painter painter(fs::path(folder.path()) / "memory", font);
  const Drawing square{{},
                       "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"20\" height=\"20\"><rect "
                       "width=\"20\" height=\"20\" fill=\"#fff\"/></svg>",
                       {20, 20},
                       {}};
  const Movie slide{.id = "slide",
                    .frames = 11,
                    .layers = {{.keyframes = {{.duration = 10, .ref = "square", .tint = "#ff8000"},
                                              {.index = 10, .ref = "square", .x = 40, .alpha = 0}}}}};
  const Movie show{
      .id = "show",
      .frames = 30,
      .layers = {{.keyframes = {{.duration = 5}, {.index = 5, .duration = 25, .ref = "slide", .y = 30}}}}};
  const Library library{"common", "common", "", {slide, show}, {"square"}};
  const Atlas atlas{"common", "common", {{"square", square}}};
  const Film film(library, atlas, painter);

  const auto pixel = [&](int frame, int x, int y) {
    // A new bitmap for each frame, so that nothing drawn earlier can be mistaken for this frame.
    Bitmap picture(100, 100);
    film.draw(Canvas(picture), show, frame);
    return picture.at(x, y);
  };
  EXPECT_EQ(pixel(4, 10, 40), 0u) << "it comes later";
  EXPECT_EQ(pixel(5, 10, 40), 0xffff8000);
  EXPECT_EQ(pixel(10, 10, 40), 0u) << "half way, it has left its place";
  // Frame 10 is the inner movie's frame 5, half of its 10 steps: x is 20 and alpha 0.5. The square
  // now covers 20 to 40, so the pixel at 30 has alpha 128.
  EXPECT_EQ(pixel(10, 30, 40) >> 24, 128u);
  // 16 - 5 = 11 is one past the inner movie's last frame, 10, so it is back at frame 0.
  EXPECT_EQ(pixel(16, 10, 40), 0xffff8000) << "it plays again";
}

}  // namespace
