#include "services/ads/FullScreenAds.h"

#include "platform/data/Calendar.h"
#include "platform/data/Json.h"
#include "platform/data/Log.h"
#include "platform/device/Phone.h"
#include "services/RandomUtil.h"
#include "services/RemoteConfig.h"
#include "services/Services.h"
#include "services/ads/Waterfall.h"

namespace {

// Until the remote configuration brings its own. Of the lists in "networks" one is picked by chance;
// "interval" is in seconds. An entry may also have "strategy" (0 is off) and "rewarded" (minutes).
constexpr const char* PLACEMENTS = R"({
  "activate":   {"networks": [],                   "interval": 21600, "notonfirst": true},
  "interlevel": {"networks": [["cb", "en", "am"]], "interval": 120},
  "gameover":   {"networks": [["cb", "en", "am"]], "interval": 120},
  "dailybonus": {"networks": [["en", "am"]],       "interval": 5, "notonfirst": true}
})";

}  // namespace

void FullScreenAds::build() {
  placements_ = services().record["fsadstrategy"];
  if (!placements_.toFlag()) placements_ = parseJson(PLACEMENTS);
  phone().advertising->onPresented.connect(bind(this, &FullScreenAds::onPresented));
  phone().advertising->onDismissed.connect(bind(this, &FullScreenAds::onDismissed));
}

void FullScreenAds::replacePlacements(const Value& table) {
  placements_ = table;
  services().record.set("fsadstrategy", table);
}

void FullScreenAds::show(const std::string& placement, const Callback& callback, double timeOutSeconds) {
  logStep("Full-screen ad for " + placement);
  callback_ = callback;
  if (!KVMobileUtils::hasAds() || services().isPaid() || strategy == KVMobileUtils::NO_ADS)
    return answer(false);
  if (!services().remote->isReady()) {
    // Out of the slot, so that nothing else answers it meanwhile.
    waiting_ = {placement, std::exchange(callback_, {}), timeOutSeconds};
    return;
  }
  const Value rules = placements_[placement];
  if (!allows(rules)) return answer(false);

  const Value lists = rules["networks"];
  const Value networks = lists.at(RandomUtil::generateRandom(0, static_cast<int>(lists.size())));
  const auto waterfall = waterfall_ =
      make<Waterfall>(placement, networks, timeOutSeconds, bind(this, &FullScreenAds::answer));
  if (services().record.since("lastRewardedAdTime") > rules["rewarded"].toNumber() * KVMobileUtils::MINUTE)
    waterfall->startWithRewardedAd();
  else
    waterfall->start();
}

bool FullScreenAds::allows(const Value& rules) {
  const ServicesRecord& record = services().record;
  const bool isDue = record["lastFullscreenAdTime"].isMissing() ||
                     record.since("lastFullscreenAdTime") > rules["interval"].toNumber() * 1000;
  if (!isDue || rules["strategy"].toNumber() == KVMobileUtils::NO_ADS) return false;
  if (rules["notonfirst"].toFlag() && record["firstlaunch"].toFlag()) {
    restartInterval();
    return false;
  }
  return !rules["networks"].items().empty();
}

void FullScreenAds::answer(bool wasShown) {
  guarded([&] { std::exchange(callback_, {})(wasShown); });
}

void FullScreenAds::restartInterval() { services().record.save("lastFullscreenAdTime", now()); }

void FullScreenAds::releaseWaiting() {
  if (const auto request = std::exchange(waiting_, std::nullopt))
    show(request->placement, request->callback, request->timeOutSeconds);
}

void FullScreenAds::forgetWaiting() {
  if (const auto request = std::exchange(waiting_, std::nullopt)) request->callback(false);
}

void FullScreenAds::preload() try {
  Advertising& advertising = *phone().advertising;
  const auto unit = services().configured("interstitialUnit");
  if (unit && advertising.available() && !advertising.isInterstitialReady())
    advertising.loadInterstitial(*unit);
} catch (const std::exception&) {
  // A request that waits for it ends by its time-out.
}

// Here and not in the waterfall: an ad may come up, and is closed, after its request is over.
void FullScreenAds::onPresented(Advertising::Kind kind) {
  if (kind == Advertising::Kind::interstitial) restartInterval();
}

void FullScreenAds::onDismissed(Advertising::Kind kind) {
  if (kind == Advertising::Kind::interstitial) preload();
}
