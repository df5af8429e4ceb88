#pragma once
#include <optional>
#include <string>

#include "platform/device/phone/Advertising.h"
#include "services/KVMobileUtils.h"

class Waterfall;

// Decides whether a placement may have an ad now, and answers whoever asked last.
class FullScreenAds : public Object {
 public:
  void build() override;
  void show(const std::string& placement, const Callback& callback, double timeOutSeconds);
  void disable() { strategy = KVMobileUtils::NO_ADS; }
  void replacePlacements(const Value& table);
  void preload();  // so that an interstitial is ready when one is wanted

  // The request that was made before the remote configuration came.
  void releaseWaiting();
  void forgetWaiting();

  // Every placement's interval counts from here.
  static void restartInterval();

  int strategy = KVMobileUtils::SHOW_ADS;

 private:
  struct Request {
    std::string placement;
    Callback callback;
    double timeOutSeconds;
  };
  bool allows(const Value& rules);
  void answer(bool wasShown);
  void onPresented(Advertising::Kind kind);
  void onDismissed(Advertising::Kind kind);

  Value placements_;
  Callback callback_;
  std::optional<Request> waiting_;
  Ref<Waterfall> waterfall_;  // the latest; the one before ends with its last holder
};
