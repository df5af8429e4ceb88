#pragma once
#include "platform/base/Callback.h"
#include "platform/device/Program.h"

// A prize that is already used up, but is shown before it is paid. It is paid exactly once: by pay(), or
// earlier when the window is left, because the game may never come back. Its dialog calls pay() when it ends.
class OwedPrize : public Object {
 public:
  explicit OwedPrize(Callback payment) : payment_(std::move(payment)) {}

  void build() override {
    program().onDeactivated.connect(bind(this, &OwedPrize::pay));
    if (!program().isActive()) pay();
  }

  bool isPaid() const { return isPaid_; }
  void pay() {
    if (handOver()) payment_();
  }
  // Whether it is still unpaid; paying is then the caller's duty.
  bool handOver() {
    program().onDeactivated.disconnect(bind(this, &OwedPrize::pay));
    return !std::exchange(isPaid_, true);
  }

 private:
  const Callback payment_;
  bool isPaid_ = false;
};
