#pragma once
#include "shop/Goods.h"
#include "ui/dialogs/BaseDialog.h"

class DialogCounter;
class OwedPrize;

// Base of the dialogs that show a gift. Diamonds that it owes are paid when its awning is down; its
// buttons come after that.
class RewardDialog : public BaseDialog {
 public:
  void destroy() override;

 protected:
  static constexpr int WIDTH = 968, HEIGHT = 1190;  // design units
  static constexpr double MIDDLE = WIDTH / 2;

  // For build().
  void showCounter(const std::string& location);
  void owe(int diamonds);
  virtual void pay();
  // The end of dialogAppearanceEnd(): icon, close button, awning.
  void present(Goods::Kind kind, int count, Point iconPlace);

 private:
  void onAwningDown();
  void onSyncFailed();

  int diamonds_ = 0;
  Point iconPlace_;
  Ref<OwedPrize> owed_;
  Ref<DialogCounter> counter_;
};
