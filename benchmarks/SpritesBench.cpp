/*
 * Compares the processor time of a moving image in our renderer with that in SDL's own 2D
 * renderer. Both draw 10,000 images from an atlas of the same size at the places that placeOf()
 * gives, and costOfImage() times both in the same way. Each side sets up its own renderer, warms
 * it with one frame and returns nanoseconds for an image.
 */
#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "Bench.h"
#include "platform/device/Driver.h"
#include "platform/display/Image.h"

namespace {

constexpr int IMAGES = 10'000, WIDTH = 1080, HEIGHT = 1920;
constexpr int CELL = 16, CELLS = 8;  // texels; pictures of the atlas in each direction
constexpr int ROUNDS = 15, FRAMES = 20;

struct Place {
  double x, y, angle;
};

// Where an image is in a frame; the same for both renderers.
Place placeOf(int image, int frame) {
  // Image 30 in frame 10 lies at x = 1140 % 1080 = 60 and y = 2780 % 1920 = 860, turned by 0.4.
  // The angle is in radians, and 628 steps of 0.01 are about one full turn.
  return {static_cast<double>((image * 37 + frame * 3) % WIDTH),
          static_cast<double>((image * 91 + frame * 5) % HEIGHT), 0.01 * ((image + frame) % 628)};
}

Picture atlasPicture() {
  const int size = CELL * CELLS;
  return {size, size, std::vector<std::uint8_t>(4UL * size * size, 255)};
}

// Nanoseconds of this thread for an image, in the round that was disturbed least. Pixels are left out:
// filling them is the work of a graphics processor, which here may be this one.
template <class F>
double costOfImage(F&& frame) {
  // This frame goes untimed, so that work done on first use stays out of the rounds. The caller's
  // GL context must be current from here on.
  frame(0);
  glEnable(GL_RASTERIZER_DISCARD);
  double least = std::numeric_limits<double>::infinity();
  for (int round = 0; round < ROUNDS; ++round) {
    const double start = cpuNanoseconds();
    for (int i = 0; i < FRAMES; ++i) frame(i);
    least = std::min(least, cpuNanoseconds() - start);
  }
  glDisable(GL_RASTERIZER_DISCARD);
  // A best round of 60 ms is 60,000,000 ns for 20 frames of 10,000 images, so 300 ns for an image.
  return least / FRAMES / IMAGES;
}

double ours() {
  Driver driver({.width = WIDTH, .height = HEIGHT});
  const auto atlas = Texture::fromPicture(atlasPicture());
  std::vector<Ref<Image>> images;
  for (int i = 0; i < IMAGES; ++i) {
    // Image 19 takes column 3 and row 2 of the atlas, so left 48 and top 32. Image 64 begins again
    // at the first picture.
    const double left = CELL * (i % CELLS), top = CELL * (i / CELLS % CELLS);
    images.push_back(make<Image>(atlas->part({left, top, CELL, CELL})));
    images.back()->alignPivot();
    program().stage().addChild(images.back());
  }
  Node* const stage = &program().stage();
  const double cost = costOfImage([&](int frame) {
    for (int i = 0; i < IMAGES; ++i) {
      const Place place = placeOf(i, frame);
      images[i]->setPosition(place.x, place.y);
      images[i]->setRotation(place.angle);
    }
    // Calls the renderer directly instead of stepping the driver, so the time covers moving and
    // drawing the images.
    renderer().frame({&stage, 1}, WIDTH, HEIGHT, 0);
  });
  figure("draw calls of 10000 moving images", driver.counters().drawCalls, "calls");
  return cost;
}

// The 2D renderer that comes with SDL, with the same pictures.
double theirs() {
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
  // Both hints must be set before the renderer is created. SDL turns batching off by default when
  // a driver is asked for by name, so it is asked for here.
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_Window* const window = SDL_CreateWindow("", 0, 0, WIDTH, HEIGHT, SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL);
  SDL_Renderer* const renderer = SDL_CreateRenderer(window, -1, 0);
  // NAN carries through to the last two figures, while our own cost is still printed.
  if (!renderer) return NAN;
  const Picture picture = atlasPicture();
  SDL_Texture* const texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                                 picture.width, picture.height);
  SDL_UpdateTexture(texture, nullptr, picture.pixels.data(), 4 * picture.width);
  SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  const double cost = costOfImage([&](int frame) {
    SDL_RenderClear(renderer);
    for (int i = 0; i < IMAGES; ++i) {
      const Place place = placeOf(i, frame);
      const SDL_Rect from{CELL * (i % CELLS), CELL * (i / CELLS % CELLS), CELL, CELL};
      const SDL_FRect to{static_cast<float>(place.x), static_cast<float>(place.y), CELL, CELL};
      // SDL wants degrees, and without a given centre it turns the image about the middle of its
      // target.
      SDL_RenderCopyExF(renderer, texture, &from, &to, place.angle * 180 / M_PI, nullptr, SDL_FLIP_NONE);
    }
    // Batched copies are only queued until now. The flush brings their submission into the timed
    // frame.
    SDL_RenderFlush(renderer);
  });
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  return cost;
}

const Bench sprites("sprites", [] {
  const double own = ours(), other = theirs();
  figure("cpu of a moving image", own, "ns");
  figure("cpu of a moving image in the renderer of SDL", other, "ns");
  // Below 1 our renderer is the cheaper one: 150 ns against 300 ns gives 0.5.
  figure("cpu against the renderer of SDL", own / other, "times");
});

}  // namespace
