#pragma once
#include "flow/PreLevelBaseDialog.h"

// Before a level without start boosters: a child waits for the player.
class PreLevelDialog : public PreLevelBaseDialog {
 public:
  using PreLevelBaseDialog::PreLevelBaseDialog;

 private:
  void dialogAppearanceEnd() override;
  void onButtonsShowEnded() override { setIsAllEnabled(true); }
};
