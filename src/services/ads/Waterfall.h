#pragma once
#include <string>

#include "platform/data/Value.h"
#include "platform/device/phone/Advertising.h"

class Timer;

// One request for a full-screen ad: it tries its networks in turn and, when they run out or take too
// long, the picture of another game. Once it is over, nothing that a network says moves it again.
class Waterfall : public Object {
 public:
  // onEnd gets whether something was shown.
  Waterfall(std::string placement, Value networks, double timeOutSeconds, Callback onEnd);
  void build() override;
  void start();
  void startWithRewardedAd();

 private:
  enum class Interstitial { none, loading, showing, received };

  void tryNext();
  void walkOn(int& notReady);  // counts how often the mediation had nothing
  bool tryAdvertising();
  void showMediated();
  void onFailed(Advertising::Kind kind);
  void onReceived(Advertising::Kind kind);
  void onPresented(Advertising::Kind kind);
  void onRewardedShown();
  void onTimeOut() { fallBack("fsAdTimeout"); }
  void onRunOut() { fallBack("fsAdNonAvailable"); }
  void fallBack(const char* event);
  void callAfter(double milliseconds, Callback callback);  // in place of what the timer was to call
  void end(bool wasShown);

  std::string placement_;
  Value networks_;
  double timeOutSeconds_;
  Callback onEnd_;
  std::size_t next_ = 0;
  Interstitial interstitial_ = Interstitial::none;
  Ref<Timer> timer_;
};
