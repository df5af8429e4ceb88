#pragma once
#include "shop/NoticeDialog.h"

// Says that the backend has locked the account, and offers a mail to the support.
class CheaterDialog : public NoticeDialog {
 public:
  CheaterDialog();
  // For whatever buys, spends or connects: whether the account is locked; the dialog is open then.
  static bool refuses();

 protected:
  void createButtons() override;

 private:
  void onSupport();
};
