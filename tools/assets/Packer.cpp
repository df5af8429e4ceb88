/*
 * Packs boxes into one picture by trying many widths in three orders and keeping the cheapest
 * result. For each try packInto() starts with a single free area, places box after box, and lets
 * take() cut each used place out of the free areas. Right and bottom edges are exclusive. A try
 * that fails gives width 0, and so does pack() if none succeeds.
 */
#include "Packer.h"

#include <algorithm>
#include <numeric>
#include <optional>

namespace {

struct Area {
  int left, top, right, bottom;
  bool holds(const Area& other) const {
    return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
  }
  // Areas that only touch do not meet: one may end at 20 where the next begins.
  bool meets(const Area& other) const {
    return left < other.right && other.left < right && top < other.bottom && other.top < bottom;
  }
};

// `free` lists the largest empty rectangles, which overlap: so holes between large pictures are filled too.
void take(std::vector<Area>& free, const Area& taken) {
  std::vector<Area> rests;
  std::erase_if(free, [&](const Area& area) {
    if (!area.meets(taken)) return false;
    const auto [left, top, right, bottom] = area;
    // Left, right, above and below, overlapping at the corners. If 0,0 to 30,20 is taken from 0,0
    // to 100,100, then 30,0 to 100,100 and 0,20 to 100,100 remain; the other two are empty and
    // dropped next.
    rests.insert(rests.end(), {{left, top, taken.left, bottom},
                               {taken.right, top, right, bottom},
                               {left, top, right, taken.top},
                               {left, taken.bottom, right, bottom}});
    return true;
  });
  std::erase_if(rests, [](const Area& rest) { return rest.left >= rest.right || rest.top >= rest.bottom; });
  // Largest first, so that a rest lying inside another one finds it already listed and is left
  // out.
  std::ranges::stable_sort(rests, std::greater(), [](const Area& rest) {
    return (rest.right - rest.left) * (rest.bottom - rest.top);
  });
  for (const Area& rest : rests)
    if (std::ranges::none_of(free, [&](const Area& area) { return area.holds(rest); })) free.push_back(rest);
}

// Each at the highest place that has room for it, leftmost among equals.
Packed packInto(int width, int limit, const std::vector<Box>& boxes, const std::vector<std::size_t>& order,
                int gap) {
  Packed packed{width, 0, std::vector<Packed::Spot>(boxes.size())};
  // The gap is kept here at the left and top, and each place carries its own gap at the right and
  // bottom, so neighbours share one gap instead of having two.
  std::vector<Area> free{{gap, gap, width, limit}};
  for (const std::size_t i : order) {
    std::optional<Area> best;
    for (const Area& area : free) {
      const Area place{area.left, area.top, area.left + boxes[i].width + gap,
                       area.top + boxes[i].height + gap};
      if (area.holds(place) && (!best || std::pair(place.top, place.left) < std::pair(best->top, best->left)))
        best = place;
    }
    if (!best) return {};
    packed.spots[i] = {best->left, best->top};
    packed.height = std::max(packed.height, best->bottom);
    take(free, *best);
  }
  return packed;
}

}  // namespace

Packed pack(const std::vector<Box>& boxes, int gap, int limit) {
  constexpr int WIDTH_STEP = 16;
  // Area plus a charge for the longer side, which favours squares: 64 x 64 costs 4096 + 4096, but
  // 128 x 32 costs 4096 + 8192.
  const auto cost = [](const Packed& p) {
    return long(p.width) * p.height + 64L * std::max(p.width, p.height);
  };
  // The highest first suits a mix of small things, the widest first a few large ones.
  using Size = std::pair<int, int> (*)(const Box&);
  const Size sizes[] = {[](const Box& box) { return std::pair(box.height, box.width); },
                        [](const Box& box) { return std::pair(box.width, box.height); },
                        [](const Box& box) { return std::pair(box.width * box.height, box.height); }};
  Packed best;
  for (const Size size : sizes) {
    std::vector<std::size_t> order(boxes.size());
    std::iota(order.begin(), order.end(), 0u);
    // Stable, so boxes of equal size keep their order and the same input gives the same layout.
    std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return size(boxes[i]); });
    for (int width = 64; width <= limit; width += WIDTH_STEP) {
      const Packed tried = packInto(width, limit, boxes, order, gap);
      if (tried.width == 0) continue;
      // Only a strictly cheaper try replaces the best, so the earlier one wins a tie.
      if (best.width == 0 || cost(tried) < cost(best)) best = tried;
    }
  }
  return best;
}
