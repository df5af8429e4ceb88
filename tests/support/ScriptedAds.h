#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/device/Program.h"
#include "platform/device/phone/AdMediation.h"
#include "platform/device/phone/Advertising.h"

// Has an ad whenever one is asked for, unless told otherwise. Its news comes in a later turn.
class ScriptedAdvertising : public Advertising {
 public:
  enum class Loading { succeeds, fails, neverEnds };
  Loading loading = Loading::succeeds;
  bool closesByItself = true;  // else the test calls dismiss()
  bool isReady = false;
  std::optional<std::string> id;
  int loads = 0, shown = 0;    // interstitials
  std::optional<Edge> banner;  // on the screen now

  void receive() {
    isReady = true;
    onReceived.emit(Kind::interstitial);
  }
  void fail() { onFailed.emit(Kind::interstitial); }
  void dismiss() { onDismissed.emit(Kind::interstitial); }

  bool available() const override { return true; }
  void loadInterstitial(const std::string&) override {
    ++loads;
    if (loading == Loading::neverEnds) return;
    program().queueTurn(
        [self = shared(this)] { self->loading == Loading::fails ? self->fail() : self->receive(); });
  }
  bool isInterstitialReady() const override { return isReady; }
  void showInterstitial() override {
    isReady = false;
    ++shown;
    program().queueTurn([self = shared(this)] {
      self->onPresented.emit(Kind::interstitial);
      if (self->closesByItself) self->dismiss();
    });
  }
  void showBanner(Edge edge) override { banner = edge; }
  void destroyBanner() override { banner.reset(); }
  std::optional<std::string> advertisingId() const override { return id; }
};

// Has nothing until told so. The test ends a rewarded ad with onEarned, onClosedEarly or onFailed.
class ScriptedMediation : public AdMediation {
 public:
  bool hasInterstitial = false, hasRewarded = false;
  std::vector<std::string> shown;  // placements, or "rewarded"

  bool available() const override { return true; }
  bool isReady(const std::string&) const override { return hasInterstitial; }
  void show(const std::string& placement) override { shown.push_back(placement); }
  bool isRewardedReady() const override { return hasRewarded; }
  void showRewarded() override { shown.push_back("rewarded"); }
};
