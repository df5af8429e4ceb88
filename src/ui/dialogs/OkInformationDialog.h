/*
 * Subclasses vary the texts through the inherited constructor and the button's picture through
 * buttonTexture; the closing stays here.
 */
#pragma once
#include "ui/dialogs/InformationDialogBase.h"

// Says something; OK closes it.
class OkInformationDialog : public InformationDialogBase {
 public:
  using InformationDialogBase::InformationDialogBase;

 protected:
  void createButtons(int posY) override;
  virtual const char* buttonTexture() const { return "OkBtnStatic"; }

 private:
  void onPressOKHandler();
};
