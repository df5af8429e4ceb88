/*
 * Shows a rewarded ad and turns the mediation's signals, or its not being ready, into one of the
 * caller's three outcomes.
 */
#include "services/ads/RewardedAd.h"

#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"

void RewardedAd::build() {
  AdMediation& mediation = *phone().mediation;
  mediation.onEarned.connect(bind(this, &RewardedAd::onEarned));
  mediation.onClosedEarly.connect(bind(this, &RewardedAd::onClosedEarly));
  mediation.onFailed.connect(bind(this, &RewardedAd::onFailed));
}

void RewardedAd::show(const Outcomes& outcomes) {
  running_ = outcomes;
  if (phone().mediation->isRewardedReady())
    phone().mediation->showRewarded();
  else
    end(&Outcomes::failed, "RewardedAdEnhanceNotReady");
}

void RewardedAd::end(Callback Outcomes::*outcome, const char* event) {
  // Emptied before the callback runs, so a further signal finds nothing to end and the callback
  // may call show() again.
  const auto outcomes = std::exchange(running_, std::nullopt);
  if (!outcomes) return;
  ((*outcomes).*outcome)();
  KVMobileUtils::logEvent(event);
}
