#include "services/KVMobileUtils.h"

#include <cmath>

#include "platform/data/Log.h"
#include "platform/data/Storage.h"
#include "platform/device/Phone.h"
#include "platform/device/Program.h"

namespace {

// Height of a banner, in device pixels, for a screen of that height.
int bannerHeight(double height, std::optional<double> dotsPerInch) {
  if (!dotsPerInch) return 0;
  constexpr double UNITS_PER_INCH = 160;
  const double units = height * UNITS_PER_INCH / *dotsPerInch;
  const double banner = units <= 400 ? 32 : units <= 720 ? 50 : 90;
  return static_cast<int>(std::ceil(banner * *dotsPerInch / UNITS_PER_INCH));
}

}  // namespace

void KVMobileUtils::init(const Container* stage, Value config, UpdateHandler updateHandler) {
  if (!stage) throw Error("KVMobileUtils.init: Stage can not be null!");
  const double width = program().screenWidth(), height = program().screenHeight();
  BANNERAD_HEIGHT = bannerHeight(height, program().dotsPerInch());
  BANNERAD_BOTTOM_RECT = {0, height - BANNERAD_HEIGHT, width, static_cast<double>(BANNERAD_HEIGHT)};
  sConfig = config;
  if (!sConfig.has("paid")) sConfig.set("paid", false);
  sUpdateHandler = std::move(updateHandler);
  program().keepAwake(true);
}

void KVMobileUtils::log(const std::string& text) { logLine(text); }

void KVMobileUtils::setRemoteConfig(const Value& remote) {
  const int version = remote["version"].toInt();
  if (version > sConfig["version"].toInt() && sUpdateHandler)
    sUpdateHandler(version, remote["forceupdate"].toFlag());
}

std::optional<XmlDocument> KVMobileUtils::getLevelsXML() {
  const auto bytes = storage().read("levels.xml");
  if (!bytes) return std::nullopt;
  try {
    return XmlDocument::parse(asText(*bytes));
  } catch (const XmlError& error) {
    logLine(std::string("levels.xml: ") + error.what());
    return std::nullopt;
  }
}

void KVMobileUtils::showFullscreenAd(const std::string&, const Callback& callback) { callback(false); }

void KVMobileUtils::showNativeBannerAd(const Rect&) {}

void KVMobileUtils::setPayingUser() {}

std::optional<std::string> KVMobileUtils::getDeviceID() {
  const auto id = phone().advertising->advertisingId();
  return id == "limited" ? std::nullopt : id;
}

std::optional<std::string> KVMobileUtils::getDeviceModel() {
  const auto maker = phone().details->maker(), model = phone().details->model();
  if (!maker || !model) return std::nullopt;
  return *maker + " " + *model;
}
