#pragma once
#include <vector>

#include "platform/display/Graphics.h"

// What a leaf adds to the colours of its quads.
struct Paint {
  Colour colour = 0xFFFFFF;
  std::array<float, 3> offset{};
};

std::uint32_t packColour(Colour colour, float alpha);
std::uint32_t multiplyColours(std::uint32_t a, std::uint32_t b);
std::uint32_t packOffset(const std::array<float, 3>& offset);  // 1 is a full channel

// Collects quads in painter's order and draws them together. A draw call ends only where the
// texture, the clip or the target changes, or when it is full.
class Batcher {
 public:
  Batcher();
  // Draws the trees into the window, or into a page.
  void begin(TexturePage* page, int width, int height);
  void end();

  // The node with everything in it, unless nothing of it can be seen.
  void draw(const Node& node);
  // Quads of one page, or plain ones.
  void add(std::span<const Quad> quads, const TexturePage* page, const Matrix& matrix, const Paint& paint);
  void add(const QuadBuffer& buffer, int quads, const TexturePage* page, const Matrix& matrix,
           const Paint& paint);

  // Whether an area of the target lies outside everything that may be drawn now.
  bool isOutside(const Rect& area) const;
  // Only this part of the target, inside the present clip. Gives the present one, to be set again.
  PixelBox narrow(const Rect& area);
  void setClip(const PixelBox& clip) { clip_ = clip; }

  // Off: every leaf gets a draw call of its own. The picture stays the same.
  void setMerging(bool merging) { merging_ = merging; }

 private:
  void flush();

  std::vector<Quad> quads_;
  int count_ = 0;
  const TexturePage* page_ = nullptr;
  PixelBox clip_, clipOfBatch_;
  float alpha_ = 1, brightness_ = 0;
  bool merging_ = true;
};
