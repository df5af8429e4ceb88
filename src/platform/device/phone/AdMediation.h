#pragma once
#include <string>

#include "platform/base/Signal.h"

// Full-screen ads by placement, and ads watched for a reward.
class AdMediation : public Object {
 public:
  virtual bool available() const { return false; }
  virtual bool isReady(const std::string& /*placement*/) const { return false; }
  virtual void show(const std::string& /*placement*/) {}
  virtual bool isRewardedReady() const { return false; }
  virtual void showRewarded() {}

  Signal onEarned, onClosedEarly, onFailed;  // of a rewarded ad
};
