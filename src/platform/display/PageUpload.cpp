/*
 * Turns a picture into levels of premultiplied pixels and sends them to a texture page a band of
 * rows at a time. The result of prepare() goes to the constructor; step() is then called until it
 * returns true, resuming at level_ and row_. postpone() hands all pixels to a new page instead.
 * Either way an empty pixels_ marks the end.
 */
#include "platform/display/PageUpload.h"

#include <algorithm>
#include <chrono>

namespace {

constexpr int bytesASlice = 1 << 20;

void premultiply(Picture& picture) {
  for (std::size_t i = 0; i + 3 < picture.pixels.size(); i += 4) {
    const unsigned alpha = picture.pixels[i + 3];
    if (alpha == 255) continue;
    // Rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    for (std::size_t c = i; c < i + 3; ++c)
      picture.pixels[c] = static_cast<std::uint8_t>((picture.pixels[c] * alpha + 127) / 255);
  }
}

Picture halve(const Picture& whole) {
  // An odd last column or row is dropped: 5 pixels become 2.
  Picture half{whole.width / 2, whole.height / 2, {}};
  half.pixels.resize(4UL * half.width * half.height);
  std::uint8_t* to = half.pixels.data();
  const std::size_t row = 4UL * whole.width;
  for (int y = 0; y < half.height; ++y) {
    const std::uint8_t* from = whole.pixels.data() + 2 * y * row;
    for (int x = 0; x < half.width; ++x, from += 8, to += 4)
      for (int c = 0; c < 4; ++c)
        to[c] =
            static_cast<std::uint8_t>((from[c] + from[c + 4] + from[c + row] + from[c + row + 4] + 2) / 4);
  }
  return half;
}

}  // namespace

PagePixels PageUpload::prepare(Picture picture, bool halved) {
  // Before the halving, so that the colour of transparent pixels does not bleed into the averages.
  premultiply(picture);
  std::vector<Picture> levels;
  const bool hasHalf = halved && picture.width > 1 && picture.height > 1;
  levels.push_back(std::move(picture));
  if (hasHalf) levels.push_back(halve(levels[0]));
  return std::make_shared<const std::vector<Picture>>(std::move(levels));
}

bool PageUpload::step(double milliseconds) {
  using std::chrono::steady_clock;
  const auto until = steady_clock::now() + std::chrono::duration<double, std::milli>(milliseconds);
  if (!page_) page_ = make<TexturePage>((*pixels_)[0].width, (*pixels_)[0].height, pixels_->size() > 1);
  while (pixels_) {
    const Picture& now = (*pixels_)[level_];
    // A row of 1024 pixels has 4096 bytes, so a slice is 256 rows. It is at least one row, which
    // also gets row_ past the end of a picture without rows.
    const int rows = std::clamp(bytesASlice / std::max(1, 4 * now.width), 1, std::max(1, now.height - row_));
    if (row_ + rows <= now.height)
      page_->upload(static_cast<int>(level_), row_, rows, now.pixels.data() + 4UL * now.width * row_);
    row_ += rows;
    if (row_ >= now.height) {
      row_ = 0;
      if (++level_ == pixels_->size()) pixels_ = nullptr;
    }
    // Asked after the slice, so that even a time of 0 makes progress.
    if (steady_clock::now() >= until) break;
  }
  return !pixels_;
}

void PageUpload::postpone() {
  if (pixels_) page_ = make<TexturePage>(std::exchange(pixels_, nullptr));
}
