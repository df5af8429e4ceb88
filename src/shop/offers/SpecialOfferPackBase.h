#pragma once
#include <optional>

#include "framework/View.h"
#include "platform/display/Image.h"
#include "shop/offers/Offer.h"

class SuperTimer;

// A card that shows one offer and sells it with one press. A timed one greys out when its time is up.
class SpecialOfferPackBase : public View {
 public:
  static constexpr int WIDTH = 664;  // design units

  void build() override;
  void destroy() override;
  void setIsPressed(bool pressed) { isPressed_ = pressed; }  // while it is, the card sells nothing
  bool isExpired() const { return isExpired_; }

  const Offer offer;

 protected:
  struct Look {
    const char *back, *ribbon;
    Colour title = 0xFFFFFF;  // 0: the default text colour
  };
  SpecialOfferPackBase(Offer offer, const Look& look, std::optional<double> minutes = {})
      : offer(std::move(offer)), look_(look), minutes_(minutes) {}

 private:
  void createTimeText();
  void onExpired();
  void onYes();

  const Look look_;
  const std::optional<double> minutes_;
  Ref<SuperTimer> timer_;
  bool isPressed_ = false, isExpired_ = false;
};
