/*
 * Draws a node into a page of its own, at the resolution that the root's scale asks for. build()
 * makes the texture, and without one draw() does nothing. draw() maps the area to the page, and
 * drawInto() lends the node that mapping as its place on the stage while the shared batcher draws
 * it. Blurring goes through two pages of half the size, first across, then down.
 */
#include "platform/display/RenderTexture.h"

#include <algorithm>
#include <cmath>

#include "platform/device/Program.h"
#include "platform/display/Batcher.h"
#include "platform/display/QuadList.h"
#include "platform/display/TexturePage.h"

namespace {

// Neighbours of a blurred pixel; the sum is a whole byte.
constexpr std::array<int, 5> BLUR = {16, 64, 95, 64, 16};
constexpr int LARGEST = 8190;  // texels that a corner can name

// Fills a page with another one, softened in one direction.
void blur(TexturePage& to, const Ref<TexturePage>& from, int stepX, int stepY, int enlarged) {
  const Texture whole(from, 0, 0, from->width(), from->height());
  Batcher& batcher = renderer().batcher();
  batcher.begin(&to, to.width(), to.height());
  graphics().clear(0, 0);
  graphics().setAdding(true);
  // The copies add up on the cleared page: the one in place counts 95 of 255, those two texels
  // away 16 each, so an even surface keeps its brightness.
  for (int i = 0; i < 5; ++i) {
    const Rect moved{1.0 * enlarged * (i - 2) * stepX, 1.0 * enlarged * (i - 2) * stepY,
                     1.0 * enlarged * from->width(), 1.0 * enlarged * from->height()};
    const Quad quad = QuadList::box(moved, &whole, 0xFFFFFF, BLUR[i] / 255.0);
    batcher.add({&quad, 1}, from.get(), {}, {});
  }
  batcher.end();
  graphics().setAdding(false);
}

}  // namespace

RenderTexture::RenderTexture(double width, double height) : width_(width), height_(height) {}

void RenderTexture::build() {
  const auto& root = program().root();
  const double most = Graphics::isThere() ? std::min(Graphics::largestTexture(), LARGEST) : LARGEST;
  // With a limit of 8190, a width of 5000 under a root scale of 2 would need 10000 pixels, so the
  // scale falls to 1.638.
  scale_ = std::min({root ? std::abs(root->scaleX()) : 1, most / width_, most / height_});
  const double width = width_ * scale_, height = height_ * scale_;
  // The 0.01 keeps rounding noise from adding a pixel: 256.005 stays 256.
  const auto whole = [](double pixels) { return std::max(1, static_cast<int>(std::ceil(pixels - 0.01))); };
  texture_ = make<Texture>(make<TexturePage>(whole(width), whole(height)), 0, 0, width, height, 1 / scale_);
}

void RenderTexture::draw(const Node& node, std::optional<Rect> area, bool blurred) {
  if (!Graphics::isThere() || !texture_) return;
  const Rect shown = area.value_or(Rect{0, 0, width_, height_});
  // At a scale of 2 a width of 100 has 200 pixels. An area from 10 to 60 is then stretched by 4
  // and shifted by -40, so that it fills 0 to 200.
  const double across = scale_ * width_ / shown.width, down = scale_ * height_ / shown.height;
  const Matrix place{across, 0, 0, down, -shown.left * across, -shown.top * down};
  TexturePage& page = *texture_->page();
  if (blurred) {
    const auto half = [&] { return make<TexturePage>((page.width() + 1) / 2, (page.height() + 1) / 2); };
    const Ref<TexturePage> sharp = half(), across = half();
    drawInto(*sharp, node, Matrix{0.5, 0, 0, 0.5} * place);
    blur(*across, sharp, 1, 0, 1);
    // Enlarging by 2 brings it back to the full page. The steps grow as well, so it is softened as
    // far down as across.
    blur(page, across, 0, 1, 2);
  } else {
    drawInto(page, node, place);
  }
  graphics().setTarget(nullptr, 1, 1);
}

void RenderTexture::drawInto(TexturePage& page, const Node& node, const Matrix& place) {
  Batcher& batcher = renderer().batcher();
  batcher.begin(&page, page.width(), page.height());
  graphics().clear(0, 0);
  // For this drawing the node stands where the area puts it, and everything in it follows.
  node.forgetMatrixToStage();
  // Has to follow the forgetting, which would clear it again.
  node.matrixToStage_ = place;
  node.matrixToStageKnown_ = true;
  batcher.draw(node);
  batcher.end();
  // The lent place must not outlast the drawing; the next question works it out from the parents
  // again.
  node.forgetMatrixToStage();
}

void RenderTexture::dispose() {
  Object::dispose();
  texture_ = nullptr;
}
