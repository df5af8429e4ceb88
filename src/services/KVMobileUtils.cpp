/*
 * Passes the game's calls on to the device, through phone(), and to the longer-lived helpers,
 * through services(), with checks where a call could lead nowhere. init() measures the screen,
 * completes the configuration, then creates the services and starts them, in that order. Calls
 * that go through services() need init() to have run; those that use phone() alone do not. The
 * screen values are statics shared by the whole game and change together in measureScreen().
 */
#include "services/KVMobileUtils.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Json.h"
#include "platform/data/Log.h"
#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "platform/device/Program.h"
#include "services/Downloads.h"
#include "services/Reminders.h"
#include "services/RemoteConfig.h"
#include "services/Sales.h"
#include "services/Services.h"
#include "services/StoreLinks.h"
#include "services/SupportMail.h"
#include "services/ads/Banner.h"
#include "services/ads/FullScreenAds.h"
#include "services/ads/Promotion.h"
#include "services/ads/RewardedAd.h"

namespace {

constexpr double TABLET_SHAPE = 0.7;  // short side / long side, at least

// Sets all the screen statics from one size, so that they cannot disagree. It also runs with zeros
// when the program ends, which takes the old size out of them.
void measureScreen(int width, int height, std::optional<double> dotsPerInch) {
  using K = KVMobileUtils;
  K::WIDTH = K::BANNERAD_WIDTH = width;
  K::HEIGHT = height;
  // A square screen counts as landscape, since only a width below the height gives portrait.
  K::ORIENTATION = width < height ? K::PORTRAIT : K::LANDSCAPE;
  // 1536 x 2048 gives 0.75 and is a tablet; 1080 x 1920 gives about 0.56 and is not. The 1 keeps a
  // screen of size zero from dividing by zero: 0 / 1 is no tablet. The factor 1.0 keeps the
  // division from being one of whole numbers.
  K::TABLET = 1.0 * std::min(width, height) / std::max({width, height, 1}) >= TABLET_SHAPE;
  K::BANNERAD_HEIGHT = Banner::heightOn(height, dotsPerInch);
  // Both start as the strip at the top, then the second gets its own top edge: on a height of 1920
  // with a banner of 150 it begins at 1770.
  K::BANNERAD_TOP_RECT = K::BANNERAD_BOTTOM_RECT = {0, 0, 1.0 * width, 1.0 * K::BANNERAD_HEIGHT};
  K::BANNERAD_BOTTOM_RECT.top = height - K::BANNERAD_HEIGHT;
}

// The record is shared with the caller, not copied, so what is set here shows in the configuration
// that init() passes on to the services.
void addDefaults(Value config) {
  // This has to come before the defaults, which fill in the same two keys and would hide that they
  // were missing.
  for (const std::string key : {"gameid", "version"})
    if (!config.has(key)) logLine("WARNING: " + key + " not configured!");
  const Value::Field defaults[] = {
      {"gameid", "test"},      {"appleid", "0"},          {"googleid", "0"},
      {"paid", false},         {"version", 100},          {"interstitialUnit", nullptr},
      {"bannerUnit", nullptr}, {"analyticsKey", nullptr}, {"notifications", nullptr},
      {"pushKey", nullptr},    {"pushSenderId", nullptr}, {"noserver", false},
  };
  // Only absent keys are filled, so a value that the game gave is left as it is.
  for (const auto& [key, value] : defaults)
    if (!config.has(key)) config.set(key, value);
}

}  // namespace

bool KVMobileUtils::hasAds() { return phone().advertising->available() || phone().mediation->available(); }
bool KVMobileUtils::hasReminders() { return phone().notifications->available(); }
bool KVMobileUtils::hasSupport() { return !SUPPORT_EMAIL().empty(); }
// Needs both: an address to write to and a device that can send.
bool KVMobileUtils::hasMail() { return hasSupport() && phone().mail->canSend(); }
bool KVMobileUtils::hasPrivacyPolicy() { return phone().addresses->canOpen(PRIVACY_URL()); }
bool KVMobileUtils::hasStore() { return phone().addresses->canOpen(StoreLinks::pageOf("")); }
bool KVMobileUtils::hasRating() { return phone().rating->available(); }
std::string KVMobileUtils::PRIVACY_URL() { return setting("privacyAddress"); }
std::string KVMobileUtils::SUPPORT_EMAIL() { return setting("supportEmail"); }

// Gives none rather than an id that tells no one apart. The search for a character other than "0"
// and "-" fails for "0000-0000" and also for an empty text, so both count as no id.
std::optional<std::string> KVMobileUtils::getDeviceID() {
  const auto id = phone().advertising->advertisingId();
  // Many devices answer with zeros; taken for an id, they would all share one player.
  if (!id || id == "limited" || id->find_first_not_of("0-") == std::string::npos) return std::nullopt;
  return id;
}

std::optional<std::string> KVMobileUtils::getDeviceModel() {
  const auto maker = phone().details->maker(), model = phone().details->model();
  // Half a name is not given: without the maker or the model there is none.
  if (!maker || !model) return std::nullopt;
  return *maker + " " + *model;
}

std::optional<std::string> KVMobileUtils::getDeviceOS() {
  const auto version = phone().details->systemVersion();
  if (!version) return std::nullopt;
  return "Android " + *version;
}

void KVMobileUtils::showAlert(const std::string& message, const std::string& title, const std::string& ok,
                              const std::string& cancel, const Callback& onDismissed) {
  // The device takes the title first, this method the message first. Both are strings, so the
  // compiler would not notice a swap.
  phone().alerts->show(title, message, ok, cancel, onDismissed);
}

void KVMobileUtils::log(const std::string& text) { logStep(text); }

void KVMobileUtils::logEvent(const std::string& name, const Value& parameters) {
  phone().analytics->event(name, parameters);
}

void KVMobileUtils::logError(const std::string& name, const std::string& text) {
  phone().analytics->error(name, text);
}

void KVMobileUtils::registerTutorialComplete() { phone().attribution->event(Attribution::TUTORIAL_DONE, ""); }

void KVMobileUtils::registerLevelAchieved(int level) {
  // The level travels as JSON text, an object with the level as its one field.
  phone().attribution->event(Attribution::LEVEL_ACHIEVED,
                             writeJson(Value::object({{Attribution::LEVEL, level}})));
}

// The stage is only checked for null; the sizes come from program().
void KVMobileUtils::init(const Container* stage, Value config, UpdateHandler updateHandler) {
  if (!stage) throw Error("KVMobileUtils.init: Stage can not be null!");
  measureScreen(program().screenWidth(), program().screenHeight(), program().dotsPerInch());
  program().atEnd([] { measureScreen(0, 0, std::nullopt); });
  // The default argument is no object, so a call without a configuration starts here with an empty
  // record, which then gets every default.
  if (config.kind() != Value::Kind::object) config = Value::object();
  addDefaults(config);
  // The services are put in place before they start, so that whatever start() sets going can
  // already reach them through services().
  setServices(make<Services>(config));
  services().start(std::move(updateHandler));
}

void KVMobileUtils::clearSavedData() { services().record.clear(); }
bool KVMobileUtils::isPayingUser() { return services().record.isPayingUser(); }

void KVMobileUtils::setPayingUser() {
  // The event is sent and the flag saved only on the change; later calls do nothing while the
  // record holds the flag.
  if (isPayingUser()) return;
  logEvent("kvPayingUser");
  services().record.save("payinguser", true);
}

void KVMobileUtils::setRemoteConfig(const Value& remote) { services().remote->apply(remote); }
Value KVMobileUtils::getGameData() { return services().remote->gameData; }
bool KVMobileUtils::showHiddenIAPs() { return services().remote->showsHiddenPacks; }

std::optional<Value> KVMobileUtils::getIAPSaleData() { return Sales::current(); }
std::optional<Value> KVMobileUtils::getIAPDealData() { return Sales::deal(); }
std::optional<Value> KVMobileUtils::getPushSaleData() { return Sales::pushSale(); }
bool KVMobileUtils::tryToShowIAPSaleDialog(const Callback& grant) { return Sales::tryToShowAlert(grant); }

void KVMobileUtils::cacheURL(const std::string& address, const std::string& fileName, double refreshDays) {
  services().downloads->cache(address, fileName, refreshDays);
}

std::optional<Bytes> KVMobileUtils::getCachedFile(const std::string& fileName) {
  // Reads what is stored, however old it is. cacheURL() only sends a request, so the file may not
  // be there yet when that call returns.
  return storage().read(fileName);
}

bool KVMobileUtils::updatedLevelsAvailable() { return services().downloads->hasNewLevels(); }
// Taking the list also resets what updatedLevelsAvailable() tells, even when none is returned.
std::optional<XmlDocument> KVMobileUtils::getLevelsXML() { return services().downloads->takeLevels(); }

// Tells of the player's consent as saved in the record, not of a permission asked of the device.
bool KVMobileUtils::isRegisteredForNotifications() { return services().reminders->isAllowed(); }
void KVMobileUtils::registerForNotifications() { services().reminders->allow(); }

void KVMobileUtils::scheduleCustomNotification(double moment, const std::string& title,
                                               const std::string& text, const Value& extra, int id) {
  services().reminders->scheduleCustom(moment, title, text, extra, id);
}

void KVMobileUtils::cancelCustomNotification(int id) { phone().notifications->cancel(id); }
// This reaches past the custom notifications: the invitations of the configuration go too, until
// Reminders::schedule() sets them again.
void KVMobileUtils::cancelAllNotifications() { phone().notifications->cancelAll(); }

void KVMobileUtils::showFullscreenAd(const std::string& placement, const Callback& callback,
                                     double timeOutSeconds) {
  services().fullScreenAds->show(placement, callback, timeOutSeconds);
}

bool KVMobileUtils::isRewardedAdAvailable() {
  const bool isReady = phone().mediation->isRewardedReady();
  logStep(isReady ? "A rewarded ad is ready" : "No rewarded ad is ready");
  return isReady;
}

void KVMobileUtils::showRewardedAd(const Callback& completed, const Callback& incomplete,
                                   const Callback& failed) {
  // The order must match the fields of the request, as all three have the same type and a mix-up
  // would still compile.
  services().rewardedAd->show({completed, incomplete, failed});
}

void KVMobileUtils::disableFSAds() { services().fullScreenAds->disable(); }

void KVMobileUtils::showNativeBannerAd(const Rect& area) { services().banner->show(area); }
void KVMobileUtils::hideNativeBannerAd() { services().banner->hide(); }
void KVMobileUtils::disableBannerAds() { services().banner->disable(); }
// Puts back the strategies that RemoteConfig keeps instead of simply switching ads on, so a kind
// that the remote configuration turned off stays off.
void KVMobileUtils::enableAds() { services().remote->enableAds(); }

Ref<Texture> KVMobileUtils::getPromoImage() { return services().promotion->chooseImage(); }
void KVMobileUtils::showPromoGame() { services().promotion->openChosenGame(); }

void KVMobileUtils::openStoreForRating() { phone().rating->openRatingPage(); }
bool KVMobileUtils::tryToShowRatingDialog() { return services().store->tryToAskForRating(); }

void KVMobileUtils::showAppInStore(const std::string& storeId) {
  logStep("Show in the store: " + storeId);
  phone().addresses->open(StoreLinks::pageOf(storeId));
}

void KVMobileUtils::openPrivacyPolicy() {
  // Does nothing when the address cannot be opened; screens can ask hasPrivacyPolicy() beforehand.
  if (hasPrivacyPolicy()) phone().addresses->open(PRIVACY_URL());
}

void KVMobileUtils::showWebView(const std::string& address, std::optional<Rect> area,
                                const Callback& onClose) {
  services().store->showWebView(address, area, onClose);
}

void KVMobileUtils::sendSupportEmailNew(const Value& data, const std::string& title,
                                        const std::string& reason, const std::string& description,
                                        const std::string& notice, const Callback& onNoMail,
                                        const Callback& onSent, const Callback& onCancelled,
                                        const Callback& onFailed) {
  // Without mail, onNoMail is the only callback that runs, before this method returns, and no mail
  // is made.
  if (!hasMail()) return onNoMail();
  // Held: the popup that asks closes before the outcome is known.
  SupportMail{.title = title,
              .reason = reason,
              .description = description.empty() ? SupportMail::ANY_ISSUE : description,
              .notice = notice,
              .data = data,
              .onSent = onSent.held(),
              .onCancelled = onCancelled.held(),
              .onFailed = onFailed.held()}
      .compose();
}

void KVMobileUtils::sendSupportEmail(const Value& data, bool showPicker) {
  // This form has no callbacks, so a device without mail is passed over in silence.
  if (!hasMail()) return;
  const SupportMail mail{.data = data};
  // The picker needs alerts to ask with; where there are none the mail is composed at once.
  if (showPicker && phone().alerts->available())
    mail.composeAfterPicking();
  else
    mail.compose();
}
