#include "platform/device/Statistics.h"

#include <cstdio>

#include "platform/display/Renderer.h"
#include "platform/display/Stage.h"
#include "platform/display/TextField.h"

namespace {
constexpr double REFRESH = 500;            // ms
constexpr double SHARE_OF_HEIGHT = 0.015;  // of the screen, so that it can be read on any
}  // namespace

Statistics::Statistics() : layer_(make<Stage>()) { layer_->setTouchable(false); }

Statistics::~Statistics() { hide(); }

void Statistics::show(Corner corner) {
  corner_ = corner;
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
  std::snprintf(text, sizeof text, "%.0f fps  %d draws  %.1f MiB",
                since_ > 0 ? frames_ * 1000 / (now - since_) : 60, drawn.drawCalls,
                static_cast<double>(drawn.textureBytes) / (1 << 20));
  since_ = now;
  frames_ = 0;
  line_->setFontSize(screenHeight * SHARE_OF_HEIGHT);
  line_->setText(text);
  const bool right = corner_ == Corner::bottomRight;
  line_->setPosition(right ? screenWidth - line_->width() : 0, right ? screenHeight - line_->height() : 0);
}
