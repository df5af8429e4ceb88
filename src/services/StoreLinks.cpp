/*
 * Leads to the store from three places: a game's page address, a rating prompt that comes up at
 * certain counts, and links in web pages. showWebView() hands a store link straight to the system
 * and opens any other address in the web view. From then on onNavigation() watches for a store
 * link, which closes the view and runs the callback.
 */
#include "services/StoreLinks.h"

#include "platform/data/Address.h"
#include "platform/data/Characters.h"
#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"
#include "services/Services.h"

namespace {

constexpr int FIRST_RATING_AT = 5, RATING_EVERY = 10;  // tries, counted across runs
constexpr Rect OFF_SCREEN{-1, -1, 1, 1};

// False for every other link.
bool openStoreLink(const std::string& address) {
  const std::string host = webHost(address);
  const auto isHost = [&](const char* name) { return host == characters::lower(setting(name)); };
  // An address without a host never counts as a store link, whatever the settings hold.
  if (host.empty() || !(isHost("androidStoreHost") || isHost("iosStoreHost"))) return false;
  KVMobileUtils::logEvent("linkClicked", Value::object({{"url", address}}));
  phone().addresses->open(address);
  return true;
}

}  // namespace

std::string StoreLinks::pageOf(const std::string& storeId) {
  return "market://details?id=" + percentEncode(storeId);
}

void StoreLinks::startRating() {
  if (!KVMobileUtils::hasRating()) return;
  phone().rating->start(services().configured("appleid").value_or(""), "Please rate!",
                        "You seem to enjoy this game! Do you want to review or rate the game?");
}

bool StoreLinks::tryToAskForRating() {
  if (!KVMobileUtils::hasRating()) return false;
  const int tries = services().record["ratingCounter"].toInt() + 1;
  // Saved before the checks, so tries without a prompt count too. Prompts fall on tries 5, 10, 20,
  // 30 and so on, until the game is rated.
  services().record.save("ratingCounter", tries);
  if (phone().rating->alreadyRated() || (tries != FIRST_RATING_AT && tries % RATING_EVERY != 0)) return false;
  phone().rating->prompt();
  return true;
}

void StoreLinks::showWebView(const std::string& address, std::optional<Rect> area, const Callback& onClose) {
  // No web view opens in this case, and onClose is not called.
  if (openStoreLink(address)) return;
  onClose_ = onClose;
  phone().webView->onNavigation.connect(bind(this, &StoreLinks::onNavigation));
  phone().webView->open(address, area.value_or(OFF_SCREEN));
}

void StoreLinks::onNavigation(WebView::Navigation& navigation) {
  if (!openStoreLink(navigation.address)) return;
  // The link has already been opened outside, so the web view must not follow it as well.
  navigation.cancelled = true;
  phone().webView->onNavigation.disconnect(bind(this, &StoreLinks::onNavigation));
  phone().webView->close();
  // The member is emptied before the call, so a callback that calls showWebView() does not lose
  // the new one it sets.
  std::exchange(onClose_, {})();  // last: it may open the next page
}
