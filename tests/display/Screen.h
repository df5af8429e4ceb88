#pragma once
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <link.h>

#include "platform/data/Picture.h"
#include "platform/device/Program.h"
#include "platform/device/Window.h"
#include "platform/display/Renderer.h"
#include "platform/display/Shapes.h"

// A program with a hidden window that really draws.
class Screen : public testing::Test {
 protected:
  explicit Screen(int width = 200, int height = 200)
      : program_(std::make_unique<Window>(Window::Options{width, height, true, {}})) {
    program_.start();
    // Graphics drivers that are unloaded look like leaks.
    dl_iterate_phdr(
        [](dl_phdr_info* library, std::size_t, void*) {
          if (*library->dlpi_name) dlopen(library->dlpi_name, RTLD_NOW | RTLD_NOLOAD | RTLD_NODELETE);
          return 0;
        },
        nullptr);
  }
  Container& stage() { return program_.stage(); }
  const Picture& show() {
    program_.pass(1.0 / 60);
    return shown_ = renderer().readFrame();
  }
  // Of the picture shown last.
  Colour at(int x, int y) const {
    const std::uint8_t* pixel = &shown_.pixels[4 * (y * shown_.width + x)];
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
  }

  Program program_;
  Picture shown_;
};

// One texel for each colour, row by row; 0xAARRGGBB.
inline Ref<Texture> texels(int width, std::initializer_list<std::uint32_t> colours) {
  Picture picture{width, static_cast<int>(colours.size()) / width, {}};
  for (const std::uint32_t colour : colours)
    for (const int shift : {16, 8, 0, 24})
      picture.pixels.push_back(static_cast<std::uint8_t>(colour >> shift));
  return Texture::fromPicture(picture);
}
