#pragma once
#include "shop/SellingDialog.h"

// A card for everything that is on offer now: the deal, the push sale, the silver and the gold pack.
class SpecialOffersDialog : public SellingDialog {
 public:
  void build() override;
  void destroy() override;

 protected:
  void dialogAppearanceEnd() override;
  void onButtonsShowEnded() override { setIsAllEnabled(true); }

 private:
  void createList();
};
