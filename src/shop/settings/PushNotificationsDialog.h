#pragma once
#include "shop/NoticeDialog.h"

// Asks now and then whether the player wants reminders, until the answer is yes.
class PushNotificationsDialog : public NoticeDialog {
 public:
  static bool isDue();     // never on a device without reminders
  static void postpone();  // for some days

  PushNotificationsDialog();
  void build() override;

 protected:
  void createButtons() override;

 private:
  void onYes();
};
