#pragma once
#include <vector>

#include "ui/dialogs/BaseDialog.h"

class DialogCounter;
class SpecialOfferPackBase;

// Base of the dialogs with buy buttons. Its cards sell only while it takes input. However many things ask
// it to close, it does so once, and takes no input from the first of them on.
class SellingDialog : public BaseDialog {
 public:
  void setIsAllEnabled(bool enabled) override;
  void destroy() override;
  const std::vector<Ref<SpecialOfferPackBase>>& cards() const { return cards_; }  // from left to right

 protected:
  static constexpr double AFTER_PURCHASE = 0.5;  // seconds

  void addCard(const Ref<SpecialOfferPackBase>& card, Container& list, int x);  // design units
  void closeAfterPurchase();
  void startDestroy() override;
  bool isClosing() const { return isClosing_; }

  Ref<DialogCounter> counter_;

 private:
  std::vector<Ref<SpecialOfferPackBase>> cards_;
  bool isClosing_ = false, isLeaving_ = false;
};
