/*
 * Holds the running set of services and leads it through start, pause and return. setServices()
 * has to come before start(), because the parts reach each other through services(). start() first
 * makes every part, then begins measuring, rating, advertising and the fetch of the configuration,
 * and last listens for the program leaving and coming back. A long absence is treated much like a
 * new launch.
 */
#include "services/Services.h"

#include "platform/data/Address.h"
#include "platform/data/Calendar.h"
#include "platform/data/Log.h"
#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "platform/device/Program.h"
#include "services/Downloads.h"
#include "services/KVMobileUtils.h"
#include "services/Reminders.h"
#include "services/RemoteConfig.h"
#include "services/StoreLinks.h"
#include "services/ads/Banner.h"
#include "services/ads/FullScreenAds.h"
#include "services/ads/Promotion.h"
#include "services/ads/RewardedAd.h"

namespace {

constexpr double LONG_ABSENCE = 5 * KVMobileUtils::MINUTE;
constexpr std::string_view SERVER = "{server}";  // in the address of the files

Ref<Services> current;

void traceDevice() {
  const DeviceDetails& device = *phone().details;
  if (!device.available()) return;
  std::string line = "Device:";
  for (const auto& detail : {device.maker(), device.model(), device.name(), device.systemVersion()})
    line += " " + detail.value_or("null");
  logStep(line);
}

}  // namespace

Services& services() {
  if (!current) throw Error("KVMobileUtils.init has not run");
  return *current;
}

void setServices(Ref<Services> running) {
  current = std::move(running);
  // Without this the static reference would hold the services until static destruction, after
  // main() has returned.
  program().atEnd([] { current = nullptr; });
}

// Building the record already counts this launch, so start() does not count it again.
Services::Services(const Value& config) : config(config), record(config) {}

void Services::start(KVMobileUtils::UpdateHandler updateHandler) {
  remote = make<RemoteConfig>();
  remote->updateHandler = std::move(updateHandler);
  downloads = make<Downloads>();
  reminders = make<Reminders>();
  fullScreenAds = make<FullScreenAds>();
  rewardedAd = make<RewardedAd>();
  banner = make<Banner>();
  promotion = make<Promotion>();
  store = make<StoreLinks>();
  if (isPaid()) {
    // This also tries to destroy a banner, although advertising has not been started yet; Banner
    // catches and logs an exception from that.
    banner->disable();
    fullScreenAds->disable();
  }

  startMeasuring();
  traceDevice();
  store->startRating();
  if (phone().advertising->available())
    phone().advertising->start(setting("adPublisherId"), configured("bannerUnit").value_or(""));
  // Follows the start of advertising above, which has to be running before an interstitial can be
  // loaded.
  fullScreenAds->preload();
  remote->fetch();
  reminders->startPush();

  program().keepAwake(true);
  program().onDeactivated.connect(bind(this, &Services::onDeactivated));
  program().onActivated.connect(bind(this, &Services::onActivated));
}

void Services::startMeasuring() {
  if (Attribution& attribution = *phone().attribution; attribution.available()) {
    if (const auto sender = configured("pushSenderId")) attribution.trackUninstalls(*sender);
    attribution.start(setting("attributionKey"));
    attribution.trackLaunch();
    attribution.requestDeepLink();
  }
  if (const auto key = configured("analyticsKey"); key && phone().analytics->available())
    phone().analytics->start(*key);
}

// With the setting "base/{server}", no "serverid" and the game id "g1", "a.png" becomes
// "base/g1/a.png". With the publisher, "base" becomes "base/g1/a.png" by the folder added below.
std::string Services::staticsAddress(const std::string& fileName) const {
  // Without a backend the files lie with the publisher, in a folder for each game.
  const bool isWithPublisher = config["noserver"].toFlag();
  std::string address = setting(isWithPublisher ? "configAddress" : "staticsAddress");
  // Left empty before a slash is added, so that callers can test for it.
  if (address.empty()) return "";
  if (const auto place = address.find(SERVER); place != std::string::npos)
    address.replace(place, SERVER.size(), configured("serverid").value_or(configured("gameid").value_or("")));
  if (!address.ends_with('/')) address += '/';
  if (isWithPublisher) address += percentEncode(configured("gameid").value_or("")) + "/";
  return address + percentEncode(fileName);
}

void Services::onDeactivated() {
  deactivatedAt_ = now();
  // Values that an earlier flush could not write get another chance before the system may end the
  // program.
  record.retryFlush();
  program().keepAwake(false);
}

void Services::onActivated() {
  program().keepAwake(true);
  phone().attribution->trackLaunch();
  // After four minutes away nothing more happens; after six the launch is counted and the
  // configuration fetched again.
  if (now() - deactivatedAt_ < LONG_ABSENCE) return;
  // Has to precede the flush, as it only sets values. It also turns "firstlaunch" to false, which
  // opens the placements marked "notonfirst".
  record.countLaunch();
  record.flush();
  fullScreenAds->preload();
  remote->fetch();
}
