/*
 * Collects quads in drawing order and hands them to the batcher in runs that share a page. The
 * counts in runs_ add up to the number of quads, and draw() relies on that to cut the list into
 * spans. box() makes a quad with its corners in the order top left, top right, bottom left, bottom
 * right.
 */
#include "platform/display/QuadList.h"

#include <algorithm>

#include "platform/display/TexturePage.h"

Quad QuadList::box(const Rect& area, const Texture* texture, Colour colour, double alpha) {
  const std::uint32_t tint = packColour(colour, static_cast<float>(alpha));
  Quad quad;
  for (int corner = 0; corner < 4; ++corner) {
    const bool right = corner & 1, low = corner & 2;
    quad[corner] = {static_cast<float>(right ? area.right() : area.left),
                    static_cast<float>(low ? area.bottom() : area.top),
                    0,
                    0,
                    tint,
                    texture ? texturedQuad : plainQuad};
    if (!texture) continue;
    quad[corner].u = right ? texture->place().right : texture->place().left;
    quad[corner].v = low ? texture->place().bottom : texture->place().top;
  }
  return quad;
}

bool contains(const Quad& quad, Point point) {
  // Inside when the point is on the same side of all four edges.
  int sides = 0;
  // Walks around the rim, 0, 1, 3, 2, which is not the storage order. In a square from 0 to 10 the
  // point 5, 5 gives positive sides throughout, so 1; the point 15, 5 gives both signs, so 3 and
  // outside. Mirroring turns the signs, which makes an inside point 2.
  for (const auto& [from, to] : {std::pair{0, 1}, {1, 3}, {3, 2}, {2, 0}}) {
    const Vertex &a = quad[from], &b = quad[to];
    const double side = (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
    if (side != 0) sides |= side > 0 ? 1 : 2;
  }
  return sides == 1 || sides == 2;
}

void QuadList::add(const Quad& quad, const Ref<TexturePage>& page) {
  // Pages A, A, B, A make runs of 2, 1 and 1; joining the last to the first would change the
  // drawing order.
  if (runs_.empty() || runs_.back().page != page) runs_.push_back({page, 0});
  ++runs_.back().count;
  const auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
  const auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
  unite(area_, {left, top, right - left, bottom - top});
  quads_.push_back(quad);
}

void QuadList::clear() {
  quads_.clear();
  runs_.clear();
  area_ = {};
}

bool QuadList::contains(Point point) const {
  return std::ranges::any_of(quads_, [&](const Quad& quad) { return ::contains(quad, point); });
}

void QuadList::draw(Batcher& batcher, const Matrix& matrix, const Paint& paint) const {
  std::span<const Quad> left = quads_;
  for (const Run& run : runs_) {
    batcher.add(left.first(run.count), run.page.get(), matrix, paint);
    left = left.subspan(run.count);
  }
}
