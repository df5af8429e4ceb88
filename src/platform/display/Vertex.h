#pragma once
#include <array>
#include <cstdint>

// One corner as the graphics processor reads it.
struct Vertex {
  float x = 0, y = 0;
  std::uint16_t u = 0, v = 0;  // eighths of a texel
  std::uint32_t tint = 0;      // red, green, blue, alpha from the lowest byte up
  std::uint32_t offset = 0;    // signed red, green, blue, and whether there is a texture
};
static_assert(sizeof(Vertex) == 20);

// Top left, top right, bottom left, bottom right.
using Quad = std::array<Vertex, 4>;

constexpr std::uint32_t texturedQuad = 0x7F000000;
constexpr std::uint32_t plainQuad = 0;
