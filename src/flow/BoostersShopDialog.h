#pragma once
#include "flow/BoosterItemData.h"
#include "ui/dialogs/BaseDialog.h"

class BoosterItem;
class BoosterTypeButtons;
class CurrencyAddMenu;
class DiamondPurchase;

// Sells the four panel boosters for diamonds, over the running level. It opens on one of them, 1 to 4.
class BoostersShopDialog : public BaseDialog {
 public:
  explicit BoostersShopDialog(int boosterType) : type_(boosterType) {}
  void build() override;
  void destroy() override;

  void onAnyBuyHandler() override;
  void updateCurrency();
  void updateBtnBoosters();

 private:
  void adaptDialogSize(int extraSize1 = 0, int extraSize2 = 0) override;
  void dialogAppearanceEnd() override;
  void showPack(Object* tabs, int type);
  void onBuy();
  void onPaid();
  void onTooFew();
  void startDestroy() override;
  void removeCounter();

  int type_;
  const BoosterItemData::Pack* _shopItem = nullptr;  // being bought; the tabs may change meanwhile
  Ref<BoosterItem> item_;
  Ref<BoosterTypeButtons> tabs_;
  Ref<CurrencyAddMenu> counter_;
  Ref<DiamondPurchase> purchase_;
};
