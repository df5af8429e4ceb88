#pragma once
#include <optional>
#include <string>

#include "platform/base/Signal.h"

// Full-screen ads and a banner. Without a service nothing is ever ready and loading fails at once.
class Advertising : public Object {
 public:
  enum class Kind { interstitial, banner };
  enum class Edge { top, bottom };

  virtual bool available() const { return false; }
  virtual void start(const std::string& /*publisher*/, const std::string& /*bannerUnit*/) {}
  virtual void loadInterstitial(const std::string& /*unit*/);
  virtual bool isInterstitialReady() const { return false; }
  virtual void showInterstitial() {}
  virtual void showBanner(Edge) {}
  virtual void destroyBanner() {}
  // None while unknown; only zeros count as unknown.
  virtual std::optional<std::string> advertisingId() const { return {}; }

  Signal onFailed, onReceived, onPresented, onDismissed;  // Kind
  Signal onAdvertisingId;                                 // std::string; "limited" as told
};
