#pragma once
#include <optional>

#include "framework/View.h"
#include "platform/data/Value.h"

class Countdown;
class TextField;
class TimerContainer;

// The offers icon of the level map: counts down to the end of the timed offer that ends first, and
// opens the special offers. The map makes, places and releases it.
class AwesomeIcon : public View {
 public:
  static bool isAvailable();                   // something is on offer
  static Ref<AwesomeIcon> forCurrentOffers();  // none when nothing is

  AwesomeIcon(const std::optional<Value>& deal, const std::optional<Value>& pushSale);
  void build() override;
  void updateTexts();  // the language has changed
  void destroy() override;

  EventSender saleHasExpired{this};

 private:
  void onPressed();
  void onOffersClosed();
  void onExpired() { saleHasExpired.dispatch(); }

  int minutes_ = 0;  // 0: no countdown
  Ref<TextField> saleText_;
  Ref<TimerContainer> time_;
  Ref<Countdown> countdown_;
};
