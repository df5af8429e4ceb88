#pragma once
#include "ui/dialogs/BaseDialog.h"

// Congratulates the player who has finished the last level.
class AllLevelsDone : public BaseDialog {
 public:
  void build() override;

 private:
  void dialogAppearanceEnd() override;
};
