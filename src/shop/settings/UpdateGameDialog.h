#pragma once
#include "shop/NoticeDialog.h"

// A newer version is in the store. Closing skips that version; a forced update cannot be closed.
class UpdateGameDialog : public NoticeDialog {
 public:
  static bool isDue();  // for the version that the remote configuration has announced

  explicit UpdateGameDialog(int updateVersion, bool isForce = false);

 protected:
  void createButtons() override;

 private:
  void onUpdate();
  void onSkip();

  const int updateVersion_;
  const bool isForce_;
};
