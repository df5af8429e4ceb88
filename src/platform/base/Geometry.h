/*
 * Points and rectangles, the latter kept as a corner and a size, with right and bottom computed
 * from them.
 */
#pragma once
#include <algorithm>

struct Point {
  double x = 0, y = 0;
  bool operator==(const Point&) const = default;
};

struct Rect {
  double left = 0, top = 0, width = 0, height = 0;
  double right() const { return left + width; }
  double bottom() const { return top + height; }
  // The right and bottom edges lie outside, so two adjoining areas never both contain a point.
  bool contains(Point p) const { return p.x >= left && p.y >= top && p.x < right() && p.y < bottom(); }
  bool isEmpty() const { return width <= 0 || height <= 0; }
  bool operator==(const Rect&) const = default;
};

// Grows `all` around `area`; areas without extent do not count.
inline void unite(Rect& all, const Rect& area) {
  if (area.isEmpty()) return;
  // Without this, a default `all` would stretch the result to the origin.
  if (all.isEmpty()) {
    all = area;
    return;
  }
  const double left = std::min(all.left, area.left), top = std::min(all.top, area.top);
  all = {left, top, std::max(all.right(), area.right()) - left, std::max(all.bottom(), area.bottom()) - top};
}
