#include "Packer.h"

#include <algorithm>
#include <numeric>

namespace {

// The upper outline of what is placed so far, from left to right.
struct Step {
  int x, y, width;
};

// Lowest place for a box of that width, leftmost among equals; y is -1 when it is too wide.
Step lowestPlace(const std::vector<Step>& outline, int boxWidth, int pictureWidth) {
  Step best{0, -1, 0};
  for (std::size_t i = 0; i < outline.size(); ++i) {
    const int x = outline[i].x;
    if (x + boxWidth > pictureWidth) break;
    int y = 0;
    for (std::size_t j = i; j < outline.size() && outline[j].x < x + boxWidth; ++j)
      y = std::max(y, outline[j].y);
    if (best.y < 0 || y < best.y) best = {x, y, boxWidth};
  }
  return best;
}

void raise(std::vector<Step>& outline, Step placed) {
  std::vector<Step> next;
  const int end = placed.x + placed.width;
  for (const Step& step : outline) {
    const int stepEnd = step.x + step.width;
    if (step.x < placed.x) next.push_back({step.x, step.y, std::min(stepEnd, placed.x) - step.x});
    if (step.x <= placed.x && stepEnd > placed.x) next.push_back(placed);
    if (stepEnd > end) {
      const int start = std::max(step.x, end);
      next.push_back({start, step.y, stepEnd - start});
    }
  }
  outline = std::move(next);
}

Packed packInto(int width, const std::vector<Box>& boxes, const std::vector<std::size_t>& order, int gap) {
  Packed packed{width, 0, std::vector<Packed::Spot>(boxes.size())};
  std::vector<Step> outline{{0, 0, width}};
  for (const std::size_t i : order) {
    Step place = lowestPlace(outline, boxes[i].width + gap, width - gap);
    if (place.y < 0) return {};
    packed.spots[i] = {place.x + gap, place.y + gap};
    place.y += boxes[i].height + gap;
    packed.height = std::max(packed.height, place.y + gap);
    raise(outline, place);
  }
  return packed;
}

}  // namespace

Packed pack(const std::vector<Box>& boxes, int gap, int limit) {
  constexpr int WIDTH_STEP = 16;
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
    std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return size(boxes[i]); });
    for (int width = 64; width <= limit; width += WIDTH_STEP) {
      const Packed tried = packInto(width, boxes, order, gap);
      if (tried.width == 0 || tried.height > limit) continue;
      if (best.width == 0 || cost(tried) < cost(best)) best = tried;
    }
  }
  return best;
}
