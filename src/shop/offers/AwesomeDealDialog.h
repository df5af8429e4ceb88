#pragma once
#include <optional>

#include "shop/SellingDialog.h"
#include "shop/offers/Offer.h"

class Screen;
class SuperTimer;

// One timed offer in a dialog of its own: a deal on diamonds, or a push sale. Its tests decide for the whole
// game what may be offered.
class AwesomeDealDialog : public SellingDialog {
 public:
  static bool isValid(const std::optional<SuperDealData>& record);  // names a pack that timed offers sell
  // ... of that kind, and the player has reached its level.
  static bool isIAPDealValid(const std::optional<SuperDealData>& record);
  static bool isPushDealValid(const std::optional<SuperDealData>& record);
  // What runs now and passes its test.
  static std::optional<SuperDealData> currentDeal();
  static std::optional<SuperDealData> currentPushSale();

  // Opens of its own accord with the current offer, at most once in twelve hours; else gives none.
  static Ref<AwesomeDealDialog> openIfDue(Screen& screen);

  explicit AwesomeDealDialog(const SuperDealData& record);  // a valid one
  void build() override;
  void onAnyBuyHandler() override;
  void destroy() override;

 protected:
  void dialogAppearanceEnd() override;

 private:
  void createGoods();
  void onBuyDialog();

  const bool isPushSale_;
  const Offer offer_;
  const int minutes_;
  Ref<SuperTimer> timer_;
};
