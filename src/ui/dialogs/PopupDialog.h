#pragma once
#include "ui/dialogs/BaseDialog.h"

// A small dialog that pops up over whatever is shown. Its own dim stays invisible but takes every touch.
class PopupDialog : public BaseDialog {
 public:
  void build() override;

 protected:
  virtual void createButtons(int /*posY*/ = -1) {}  // top of their row, in stage units
  void createBlackBack() override { createAlphaBack(); }
  virtual void animateAppearance();
  void startDestroy() override;
  void centrePanel();

 private:
  void popIn();
  void onShown();
  void onHidden();
};
