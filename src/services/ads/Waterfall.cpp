/*
 * Runs a request for a full-screen ad from start() to the report through onEnd_. tryNext() walks
 * on through the network list from next_: an advertising interstitial makes it wait for signals, a
 * ready mediated ad ends the request at once, and an exhausted list leads to fallBack().
 * interstitial_ says which signals still count, and the one timer holds either the time-out or the
 * pause after activation. startWithRewardedAd() puts a rewarded ad before all this.
 */
#include "services/ads/Waterfall.h"

#include "platform/data/Calendar.h"
#include "platform/device/Phone.h"
#include "platform/device/Timer.h"
#include "services/Services.h"
#include "services/ads/FullScreenAds.h"
#include "services/ads/Promotion.h"

namespace {

constexpr const char *ADVERTISING = "am", *MEDIATION = "en";  // all other networks are skipped
constexpr double PAUSE_AFTER_ACTIVATION = 2000;               // ms, before another game's picture

}  // namespace

Waterfall::Waterfall(std::string placement, Value networks, double timeOutSeconds, Callback onEnd)
    : placement_(std::move(placement)),
      networks_(std::move(networks)),
      timeOutSeconds_(timeOutSeconds),
      onEnd_(std::move(onEnd)) {}

void Waterfall::build() {
  Advertising& advertising = *phone().advertising;
  advertising.onFailed.connect(bind(this, &Waterfall::onFailed));
  advertising.onReceived.connect(bind(this, &Waterfall::onReceived));
  advertising.onPresented.connect(bind(this, &Waterfall::onPresented));
}

void Waterfall::start() {
  callAfter(timeOutSeconds_ * 1000, bind(this, &Waterfall::onTimeOut));
  tryNext();
}

void Waterfall::startWithRewardedAd() {
  // The first two outcomes both count as shown; the third starts the networks, and the time-out
  // begins only then.
  const Callback shown = bind(this, &Waterfall::onRewardedShown);
  KVMobileUtils::showRewardedAd(shown, shown, bind(this, &Waterfall::start));
}

void Waterfall::onRewardedShown() {
  services().record.set("lastRewardedAdTime", now());
  FullScreenAds::restartInterval();
  end(true);
}

void Waterfall::tryNext() {
  int notReady = 0;
  // Built before walkOn(), which may run onEnd_: after it only locals are read.
  const std::string event = "FSAdEnhanceNotReady_" + placement_;
  walkOn(notReady);
  for (; notReady > 0; --notReady) KVMobileUtils::logEvent(event);  // after what was tried in its place
}

void Waterfall::walkOn(int& notReady) {
  interstitial_ = Interstitial::none;
  while (next_ < networks_.items().size()) {
    // next_ moves on before the attempt, so a failure resumes at the following entry: with "am",
    // "en", a failed interstitial goes on to "en".
    const auto network = networks_.at(next_++).toText();
    if (network == ADVERTISING && tryAdvertising()) return;
    if (network != MEDIATION) continue;
    if (phone().mediation->isReady(placement_)) return showMediated();
    ++notReady;
  }
  // callAfter() replaces the time-out here, so the pause is not cut short.
  if (placement_ == KVMobileUtils::ADLOCATION_ACTIVATE)
    callAfter(PAUSE_AFTER_ACTIVATION, bind(this, &Waterfall::onRunOut));
  else
    onRunOut();
}

bool Waterfall::tryAdvertising() {
  Advertising& advertising = *phone().advertising;
  if (!services().configured("interstitialUnit") || !advertising.available()) return false;
  if (advertising.isInterstitialReady()) {
    // The state is set before the call, so that a signal raised during it is already recognised.
    interstitial_ = Interstitial::showing;
    advertising.showInterstitial();
  } else {
    interstitial_ = Interstitial::loading;
    services().fullScreenAds->preload();
  }
  return true;
}

void Waterfall::showMediated() {
  FullScreenAds::restartInterval();
  end(true);
  phone().mediation->show(placement_);
  KVMobileUtils::logEvent("FSAdEnhanceShow_" + placement_);
}

void Waterfall::onFailed(Advertising::Kind kind) {
  if (kind != Advertising::Kind::interstitial) return;
  if (interstitial_ == Interstitial::loading || interstitial_ == Interstitial::showing) tryNext();
}

void Waterfall::onReceived(Advertising::Kind kind) {
  if (kind != Advertising::Kind::interstitial || interstitial_ != Interstitial::loading) return;
  interstitial_ = Interstitial::received;
  phone().advertising->showInterstitial();
}

void Waterfall::onPresented(Advertising::Kind kind) {
  if (kind == Advertising::Kind::interstitial && interstitial_ != Interstitial::none) end(true);
}

void Waterfall::fallBack(const char* event) {
  const bool wasShown = services().promotion->showFullScreen();
  if (wasShown) FullScreenAds::restartInterval();
  end(wasShown);
  KVMobileUtils::logEvent(event);
}

void Waterfall::callAfter(double milliseconds, Callback callback) {
  timer_ = make<Timer>(milliseconds, 1);
  timer_->onTick.connect(std::move(callback));
  timer_->start();
}

void Waterfall::end(bool wasShown) {
  // With no timer and the state at none, later signals are turned away before they could end the
  // request twice.
  timer_ = nullptr;
  interstitial_ = Interstitial::none;
  std::exchange(onEnd_, {})(wasShown);
}
