/*
 * A dialog with its own layout, for which it overrides createDialog() of the base.
 */
#pragma once
#include "ui/dialogs/InformationDialogBase.h"

class SoundsIndicators;

// Sounds and music, on or off.
class SettingsDialog : public InformationDialogBase {
 public:
  SettingsDialog() : InformationDialogBase("", "") {}
  void destroy() override;

 protected:
  // Goes straight to Dialog's version, past any in InformationDialogBase.
  void createBlackBack() override { Dialog::createBlackBack(); }
  void createDialog(const std::string& dialogName, bool atZero = false) override;

 private:
  void onOk();
  Ref<SoundsIndicators> sounds_;
};
