/*
 * Fetches the remote configuration and hands its values to ads, sales, promotion and downloads.
 * fetch() makes waiting ads be forgotten and sends the request; a good answer goes to apply(), and
 * a failed one ends there too, as null. Either way isReady_ is set again. What waits is then
 * released, unless an update is announced first.
 */
#include "services/RemoteConfig.h"

#include "platform/data/Calendar.h"
#include "platform/data/Characters.h"
#include "platform/data/Json.h"
#include "platform/data/Log.h"
#include "platform/data/Settings.h"
#include "platform/device/Http.h"
#include "platform/device/phone/Alerts.h"
#include "services/Downloads.h"
#include "services/Reminders.h"
#include "services/Sales.h"
#include "services/Services.h"
#include "services/ads/Banner.h"
#include "services/ads/FullScreenAds.h"
#include "services/ads/Promotion.h"

namespace {

constexpr double FRESH_FOR = 60 * KVMobileUtils::MINUTE, RETRY_AFTER = 10 * KVMobileUtils::MINUTE;
constexpr double FETCH_IDLE_SECONDS = 3;
constexpr std::size_t LONGEST_TRACE = 4000;  // characters

void releaseWaiting() {
  services().reminders->schedule();
  services().banner->releaseWaiting();
  services().fullScreenAds->releaseWaiting();
}

void onUpdateAnswered(const Alerts::Choice& choice) {
  // Only a second button lets the player put the update off. A forced one has no such button, so
  // any answer leads to the store.
  if (!choice.negative.empty() && choice.label != choice.affirmative) {
    releaseWaiting();
    return;
  }
  KVMobileUtils::logEvent("updateClicked");
  KVMobileUtils::showAppInStore(services().configured("googleid").value_or(""));
}

}  // namespace

void RemoteConfig::apply(const Value& remote) {
  // Null changes no value: what an earlier configuration set stays in force, and the waiting ads
  // go on with it.
  if (remote.isMissing() || remote.kind() == Value::Kind::null) {
    isReady_ = true;
    releaseWaiting();
    return;
  }
  logStep("Remote config: " + characters::cut(writeJson(remote), 0, LONGEST_TRACE));
  appliedAt_ = now();
  if (remote.has("gamedata")) gameData = remote["gamedata"];
  // Comes before releaseWaiting(), so that ads held back until now follow the new strategies.
  applyAds(remote);
  Sales::replace(remote["iapsale"], remote["iappush"]);
  showsHiddenPacks = remote["iappushtest"].toFlag();
  isReady_ = true;
  services().record.flush();

  // With version 100 installed, a remote 120 is announced and 100 is not. The built-in alert
  // releases what waits only once the player declines.
  if (const int version = remote["version"].toInt(); version > services().config["version"].toInt())
    announceUpdate(version, remote["forceupdate"].toFlag());
  else
    releaseWaiting();
  if (remote.has("levelsVersion")) services().downloads->announceLevels(remote["levelsVersion"].toInt());
}

void RemoteConfig::applyAds(const Value& remote) {
  Services& all = services();
  // Kept here as well as in the service, so that enableAds() can put it back. A missing field
  // leaves the earlier value, here and below.
  if (remote.has("fullscreenAds"))
    all.fullScreenAds->strategy = fullScreenStrategy_ = remote["fullscreenAds"].toInt();
  if (remote.has("fsAds") && !all.isPaid()) all.fullScreenAds->replacePlacements(remote["fsAds"]);
  if (remote.has("bannerAds")) all.banner->strategy = bannerStrategy_ = remote["bannerAds"].toInt();
  if (remote.has("promoGames")) all.promotion->setGames(remote["promoGames"]);
  if (remote.has("promoIDs")) all.promotion->storeIds = remote["promoIDs"];
  // Last, once the games and their ids are in place.
  all.promotion->loadPictures();
}

void RemoteConfig::enableAds() const {
  services().fullScreenAds->strategy = fullScreenStrategy_;
  services().banner->strategy = bannerStrategy_;
}

void RemoteConfig::announceUpdate(int version, bool isForced) {
  if (updateHandler) {
    updateHandler(version, isForced);
    return;
  }
  KVMobileUtils::showAlert(isForced
                               ? "There's an update available for this game. It's required to update it now!"
                               : "There's an update available for this game. We recommend to update it now!",
                           "Update Available", "Update Now!", isForced ? "" : "Later", &onUpdateAnswered);
}

void RemoteConfig::fetch() {
  Services& all = services();
  if (!all.config["noserver"].toFlag() || now() - appliedAt_ < FRESH_FOR) return;
  // Dates the attempt 50 minutes back, so the next fetch may run in 10 minutes if this one fails.
  // A success sets the time to now, which makes it 60.
  appliedAt_ = now() - FRESH_FOR + RETRY_AFTER;
  isReady_ = false;
  all.banner->forgetWaiting();
  all.fullScreenAds->forgetWaiting();
  const std::string server = setting("configAddress");
  if (server.empty()) {
    onNotFetched();
    return;
  }
  http().send({.address = server + "/scripts/android/config.php",
               .query = {{"gameid", all.configured("gameid").value_or("")},
                         {"version", all.configured("version").value_or("")}},
               .idleSeconds = FETCH_IDLE_SECONDS},
              bind(this, &RemoteConfig::onFetched), bind(this, &RemoteConfig::onNotFetched));
}

void RemoteConfig::onFetched(const HttpAnswer& answer) {
  try {
    // Parsing is finished before apply() begins, so an unreadable answer has changed nothing when
    // it is treated as a failure.
    apply(parseJson(asText(answer.bytes)));
  } catch (const JsonError& error) {
    logLine(error.what());
    onNotFetched();
  }
}

void RemoteConfig::onNotFetched() {
  logLine("Could not load remote config!");
  apply(nullptr);
}
