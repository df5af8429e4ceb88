/*
 * Rewrites one line of text about twice a second, in a layer of its own that takes no touches. The
 * line exists only between show and hide; without it countFrame returns at once, and otherwise it
 * adds up frames until the next refresh is due.
 */
#include "platform/device/Statistics.h"

#include <cstdio>

#include "platform/display/Renderer.h"
#include "platform/display/Stage.h"
#include "platform/display/TextField.h"

namespace {
constexpr double REFRESH = 500;  // ms
// Of its height, so that the line can be read on any. Of its width at the bottom, where room is short.
constexpr double SHARE_OF_SCREEN = 0.015;
}  // namespace

Statistics::Statistics() : layer_(make<Stage>()) { layer_->setTouchable(false); }

Statistics::~Statistics() { hide(); }

void Statistics::show(Corner corner) {
  corner_ = corner;
  // A line already shown keeps its count and moves to the new corner at the next refresh.
  if (isShown()) return;
  line_ = make<TextField>();
  layer_->addChild(line_);
  since_ = frames_ = 0;
}

void Statistics::hide() {
  if (line_) line_->dispose();
  line_ = nullptr;
}

bool Statistics::isShown() const { return line_ != nullptr; }

void Statistics::countFrame(double now, int screenWidth, int screenHeight) {
  if (!line_) return;
  ++frames_;
  if (now - since_ < REFRESH) return;
  const DrawCounters& drawn = renderer().counters();
  char text[96];
  // 15 frames in 500 ms give 30 fps. The first refresh after show has no start to measure from and
  // prints 60.
  std::snprintf(text, sizeof text, "%.0f fps  %d draws  %.1f MiB",
                since_ > 0 ? frames_ * 1000 / (now - since_) : 60, drawn.drawCalls,
                static_cast<double>(drawn.textureBytes) / (1 << 20));
  since_ = now;
  frames_ = 0;
  const bool right = corner_ == Corner::bottomRight;
  line_->setFontSize((right ? screenWidth : screenHeight) * SHARE_OF_SCREEN);
  line_->setText(text);
  // Comes after the text and font size, since the right corner needs the line's new width and
  // height.
  line_->setPosition(right ? screenWidth - line_->width() : 0, right ? screenHeight - line_->height() : 0);
}
