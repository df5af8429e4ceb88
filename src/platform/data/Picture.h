#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

// Decoded pixels, four bytes each (red, green, blue, alpha; not premultiplied), rows from the top.
struct Picture {
  int width = 0, height = 0;
  std::vector<std::uint8_t> pixels;
};

// PNG or JPEG, at most 4096 x 4096; none for anything else.
std::optional<Picture> decodePicture(std::span<const std::uint8_t> bytes);
bool writePng(const Picture& picture, const std::string& path);
