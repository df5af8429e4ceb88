#pragma once
#include "flow/LevelDialog.h"

// What the dialogs of a won and of a lost level share: their place, the ad, and the ways on.
class LevelEndDialog : public LevelDialog {
 public:
  static void adsWasShown(bool wasShown);  // counts the ad, and now and then offers to remove them

 protected:
  void adaptDialogSize(int extraSize1 = 0, int extraSize2 = 0) override;
  static void offerAd(const char* placement);  // the stage is covered until it is over
  // Losses of the current level since its last win; none for a number outside the game's levels.
  static int* lossCount();
  // Both outlive the dialog.
  static void openPreLevelDialog();  // of the current level; closing it leads to the map
  static void goToMap();
};
