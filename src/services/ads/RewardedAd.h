#pragma once
#include <optional>

#include "platform/base/Callback.h"

// An ad that is watched for a reward.
class RewardedAd : public Object {
 public:
  struct Outcomes {
    Callback completed, incomplete, failed;
  };

  void build() override;
  void show(const Outcomes& outcomes);  // one of them is called, once

 private:
  void onEarned() { end(&Outcomes::completed, "RewardedAdEnhanceCompleted"); }
  void onClosedEarly() { end(&Outcomes::incomplete, "RewardedAdEnhanceDeclined"); }
  void onFailed() { end(&Outcomes::failed, "RewardedAdEnhanceUnavailable"); }
  void end(Callback Outcomes::*outcome, const char* event);

  std::optional<Outcomes> running_;
};
