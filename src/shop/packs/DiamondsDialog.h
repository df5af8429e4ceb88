#pragma once
#include "shop/SellingDialog.h"

class DiamondItem;
class PackScrollContainer;

// The diamond shop: the item packs that are still to be had, then six packs of diamonds.
class DiamondsDialog : public SellingDialog {
 public:
  // With needCurrency it brings a diamond counter of its own.
  explicit DiamondsDialog(bool needCurrency = false) : needCurrency_(needCurrency) {}
  void build() override;
  void onAnyBuyHandler() override;
  void destroy() override;

  // On the level map through its counter; elsewhere with its own. None when the map's counter refuses.
  static Ref<DiamondsDialog> open();

 protected:
  void adaptDialogSize(int extraSize1 = 0, int extraSize2 = 0) override;
  void dialogAppearanceEnd() override;

 private:
  void createEntries();
  void createTestOffers();
  void onCellPressed(const Ref<DiamondItem>& cell);
  void showList();

  const bool needCurrency_;
  Ref<PackScrollContainer> list_;
  Ref<TextField> note_;
  bool isBuying_ = false;  // one of its cells has asked for the grant
};
