/*
 * Shows the banner and remembers the wanted area, so that it can come back after a break. Until
 * the remote configuration is ready show() only notes the wish, and releaseWaiting() carries it
 * out. stepAside() removes the banner but keeps the wish; hide() drops both.
 */
#include "services/ads/Banner.h"

#include <cmath>

#include "platform/data/Log.h"
#include "platform/device/Phone.h"
#include "services/RemoteConfig.h"
#include "services/Services.h"

namespace {

constexpr double UNITS_PER_INCH = 160;

void destroyBanner() try { phone().advertising->destroyBanner(); } catch (const std::exception& error) {
  logLine(std::string("Could not destroy the banner: ") + error.what());
}

}  // namespace

int Banner::heightOn(double screenHeight, std::optional<double> dotsPerInch) {
  if (!dotsPerInch) return 0;
  // A height of 1280 at 320 dots per inch is 640 units, so the banner has 50 units, or 100 pixels.
  // Without a density the height is 0.
  const double screen = screenHeight * UNITS_PER_INCH / *dotsPerInch;
  const double banner = screen <= 400 ? 32 : screen <= 720 ? 50 : 90;
  return static_cast<int>(std::ceil(banner * *dotsPerInch / UNITS_PER_INCH));
}

void Banner::show(Rect area) {
  if (services().isPaid() || strategy == KVMobileUtils::NO_ADS) return;
  wanted_ = area;
  isWaiting_ = !services().remote->isReady();
  if (isWaiting_) return;
  // Only an area that starts exactly at 0 goes to the top.
  phone().advertising->showBanner(area.top == 0 ? Advertising::Edge::top : Advertising::Edge::bottom);
}

void Banner::hide() {
  wanted_.reset();
  destroyBanner();
}

void Banner::disable() {
  strategy = KVMobileUtils::NO_ADS;
  hide();
  forgetWaiting();
}

void Banner::releaseWaiting() {
  if (isWaiting_) comeBack();
}

void Banner::stepAside() {
  if (wanted_) destroyBanner();
}

void Banner::comeBack() {
  if (wanted_) show(*wanted_);
}
