#pragma once
#include "flow/PreLevelBaseDialog.h"
#include "hud/tutorial/TaughtDialog.h"

class CurrencyAddMenu;
class DiamondPurchase;
class OneBooterSelObject;

// Before a level with start boosters: four slots to choose from. An empty one offers three for diamonds.
class PreLevelBoostersDialog : public PreLevelBaseDialog, public TaughtDialog {
 public:
  using PreLevelBaseDialog::PreLevelBaseDialog;
  void onAnyBuyHandler() override { updateBoostersCount(); }
  void destroy() override;

  static int getBoosterCostByType(int type);  // of three; -1 for what is no start booster

  void updateBoostersCount() override;
  void showTipFirst() override;
  void showTipSecond() override;
  void hideTipFirst();
  Ref<Node> firstIconPicture() const override;
  Ref<Node> playButtonPicture() const override;

 private:
  void dialogAppearanceEnd() override;
  void createSlots();
  void onAwningOpen();
  void enableFirstSlot();
  void onResume() override;
  void onClosePress() override;
  void startDestroy() override;
  void removeCounter();

  void coverAllBut(Ref<Node> open);
  void onFirstSlotChosen();

  void onNeedByBooster(Object* slot, int type);
  void onConfirmBuy();
  void onPaid();
  void openBuyCurrencyDialog();

  std::vector<Ref<OneBooterSelObject>> _boostersIcons;
  int _boosterTypeBuy = 0;
  Ref<DiamondPurchase> purchase_;
  Ref<CurrencyAddMenu> counter_;  // on the level screen; the map has its own
  Ref<Node> _blackImage;
};
