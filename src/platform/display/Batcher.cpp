/*
 * Turns a tree of nodes into few draw calls. draw() multiplies alpha and adds brightness on the
 * way down, and add() places quads on the target, tints them and appends them to one array.
 * flush() sends that array with the page and clip it was collected under. Drawing belongs between
 * begin() and end(), and whatever bypasses the array must flush first to keep painter's order.
 */
#include "platform/display/Batcher.h"

#include <algorithm>
#include <cmath>

#include "platform/display/TexturePage.h"

namespace {

// 0.5 becomes 64 and -1 becomes 0x81; the step through uint8_t keeps the sign from spilling into
// the channels above.
std::uint32_t signedByte(float part) {
  return static_cast<std::uint8_t>(
      static_cast<std::int8_t>(std::lround(std::clamp(part, -1.0f, 1.0f) * 127)));
}

// Unpacks, adds and packs again, so each sum is clamped to -1 to 1; the top byte is kept.
std::uint32_t addOffset(std::uint32_t packed, const std::array<float, 3>& more) {
  std::array<float, 3> sum;
  for (int i = 0; i < 3; ++i) sum[i] = static_cast<std::int8_t>(packed >> 8 * i) / 127.0f + more[i];
  return (packed & 0xFF000000) | packOffset(sum);
}

}  // namespace

// Red goes to the lowest byte: 0xFF8000 at alpha 1 gives 0xFF0080FF. Alpha must lie within 0 to 1
// to fit its byte.
std::uint32_t packColour(Colour colour, float alpha) {
  return (colour >> 16 & 255) | (colour & 0xFF00) | (colour & 255) << 16 |
         static_cast<std::uint32_t>(alpha * 255 + 0.5f) << 24;
}

std::uint32_t multiplyColours(std::uint32_t a, std::uint32_t b) {
  std::uint32_t product = 0;
  for (int shift = 0; shift < 32; shift += 8)
    product |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
  return product;
}

std::uint32_t packOffset(const std::array<float, 3>& offset) {
  return signedByte(offset[0]) | signedByte(offset[1]) << 8 | signedByte(offset[2]) << 16;
}

Batcher::Batcher() : quads_(Graphics::maxQuads) {}

// Nothing is flushed here, so quads still waiting would land in the new target; end() has to come
// first.
void Batcher::begin(TexturePage* page, int width, int height) {
  graphics().setTarget(page, width, height);
  clip_ = {0, 0, width, height};
  alpha_ = 1;
  brightness_ = 0;
}

void Batcher::end() { flush(); }

void Batcher::draw(const Node& node) {
  if (!node.visible() || node.alpha() <= 0 || node.isDisposed()) return;
  // Put back after the subtree, so that a node's alpha and brightness don't reach its siblings.
  const float alpha = alpha_, brightness = brightness_;
  alpha_ *= static_cast<float>(node.alpha());
  brightness_ += static_cast<float>(node.brightness());
  node.draw(*this);
  alpha_ = alpha;
  brightness_ = brightness;
}

void Batcher::add(std::span<const Quad> quads, const TexturePage* page, const Matrix& matrix,
                  const Paint& paint) {
  if (page && !page->texture()) return;
  const std::uint32_t tint = packColour(paint.colour, alpha_);
  if (tint >> 24 == 0) return;
  const std::array<float, 3> offset{paint.offset[0] + brightness_, paint.offset[1] + brightness_,
                                    paint.offset[2] + brightness_};
  const bool shifted = offset != std::array<float, 3>{};
  const float a = matrix.a, b = matrix.b, c = matrix.c, d = matrix.d, tx = matrix.tx, ty = matrix.ty;
  const float left = clip_.left, top = clip_.top, right = clip_.right, bottom = clip_.bottom;

  // Plain quads fit beside any page, and a batch of plain quads takes on the page of the first
  // textured one.
  bool fits = count_ == 0 || (clip_ == clipOfBatch_ && (!page || !page_ || page == page_));
  bool joins = count_ > 0 && fits;
  for (const Quad& quad : quads) {
    std::array<float, 4> x, y;
    for (int i = 0; i < 4; ++i) {
      x[i] = a * quad[i].x + c * quad[i].y + tx;
      y[i] = b * quad[i].x + d * quad[i].y + ty;
    }
    // True only when all four corners lie beyond the same edge, so a turned quad that just misses
    // a corner of the clip is still sent.
    const auto isBeyond = [](const std::array<float, 4>& places, float low, float high) {
      return (places[0] <= low && places[1] <= low && places[2] <= low && places[3] <= low) ||
             (places[0] >= high && places[1] >= high && places[2] >= high && places[3] >= high);
    };
    if (isBeyond(x, left, right) || isBeyond(y, top, bottom)) continue;

    if (!fits || count_ == Graphics::maxQuads) flush(), fits = true;
    // Set by the first visible quad, not per call, because clip_ may change while the batch waits.
    if (count_ == 0) clipOfBatch_ = clip_;
    if (page) page_ = page;
    if (std::exchange(joins, false)) ++graphics().counters.mergedRequests;
    const std::uint32_t colour = quad[0].tint == 0xFFFFFFFF ? tint : multiplyColours(quad[0].tint, tint);
    const std::uint32_t added = shifted ? addOffset(quad[0].offset, offset) : quad[0].offset;
    Quad& placed = quads_[count_++];
    for (int i = 0; i < 4; ++i) placed[i] = {x[i], y[i], quad[i].u, quad[i].v, colour, added};
  }
  if (!merging_) flush();
}

// The buffer's vertices stay as they are, so matrix, colour and offset go along with the call.
// Waiting quads are sent first, to lie beneath it.
void Batcher::add(const QuadBuffer& buffer, int quads, const TexturePage* page, const Matrix& matrix,
                  const Paint& paint) {
  if (page && !page->texture()) return;
  flush();
  const auto channel = [&](int shift) { return static_cast<float>(paint.colour >> shift & 255) / 255; };
  graphics().setClip(clip_);
  graphics().draw(
      buffer, quads, page,
      {matrix,
       {channel(16), channel(8), channel(0), alpha_},
       {paint.offset[0] + brightness_, paint.offset[1] + brightness_, paint.offset[2] + brightness_}});
}

void Batcher::flush() {
  if (count_ > 0) {
    graphics().setClip(clipOfBatch_);
    graphics().draw(std::span(quads_).first(count_), page_);
  }
  count_ = 0;
  page_ = nullptr;
}

bool Batcher::isOutside(const Rect& area) const {
  return area.right() <= clip_.left || area.left >= clip_.right || area.bottom() <= clip_.top ||
         area.top >= clip_.bottom;
}

// Edges are clamped to the present clip before rounding, so nested clips only shrink: 10.4 to 300
// within 0 to 200 gives 10 to 200, and an area wholly outside gives an empty box.
PixelBox Batcher::narrow(const Rect& area) {
  const PixelBox before = clip_;
  const auto edge = [](double place, int low, int high) {
    return static_cast<int>(std::lround(std::clamp<double>(place, low, high)));
  };
  clip_ = {edge(area.left, before.left, before.right), edge(area.top, before.top, before.bottom),
           edge(area.right(), before.left, before.right), edge(area.bottom(), before.top, before.bottom)};
  return before;
}
