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
  std::vector<std::size_t> order(boxes.size());
  std::iota(order.begin(), order.end(), 0u);
  std::stable_sort(order.begin(), order.end(), [&](std::size_t a, std::size_t b) {
    return boxes[a].height != boxes[b].height ? boxes[a].height > boxes[b].height
                                              : boxes[a].width > boxes[b].width;
  });
  Packed best;
  for (int width = 64; width <= limit; width += width < 512 ? width : 256) {
    const Packed tried = packInto(width, boxes, order, gap);
    if (tried.width == 0 || tried.height > limit) continue;
    const auto cost = [](const Packed& p) {
      return long(p.width) * p.height + 64L * std::max(p.width, p.height);
    };
    if (best.width == 0 || cost(tried) < cost(best)) best = tried;
  }
  return best;
}
