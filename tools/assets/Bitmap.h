#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Files.h"

// Pixels as cairo draws them: 0xAARRGGBB, premultiplied.
struct Bitmap {
  int width = 0, height = 0;
  std::vector<std::uint32_t> pixels;

  Bitmap() = default;
  Bitmap(int w, int h) : width(w), height(h), pixels(std::size_t(w) * std::size_t(h)) {}
  std::uint32_t& at(int x, int y) { return pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)]; }
  std::uint32_t at(int x, int y) const {
    return pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)];
  }

  // Copies `picture` to a place and repeats its border pixels outward, so that nothing else shines in
  // when it is drawn stretched.
  void place(const Bitmap& picture, int x, int y, int border);
  // Every two by two pixels become one.
  Bitmap halved() const;
};

void writePng(const Bitmap& bitmap, const fs::path& path);
