#pragma once
#include "shop/rewards/SmartDailyBonusConfig.h"
#include "ui/dialogs/BaseDialog.h"

class DialogCounter;
class OneDayElementView;
class OwedPrize;

// Shows the seven days and pays the prize of the one that checkOnSmartDailyBonus has made due.
class SmartDayliBonusDialog : public BaseDialog {
 public:
  void build() override;
  void destroy() override;

 protected:
  void dialogAppearanceEnd() override;

 private:
  void createDays();
  void onRevealed();
  void addBonuses();

  int today_ = 1;
  PrizeObject prize_{};
  Ref<OwedPrize> owed_;
  Ref<DialogCounter> counter_;
  std::vector<Ref<OneDayElementView>> days_;
};
