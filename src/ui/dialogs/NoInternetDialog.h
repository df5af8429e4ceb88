#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// Says that something failed for want of a connection.
class NoInternetDialog : public OkInformationDialog {
 public:
  NoInternetDialog();
  Layer layer() const override { return Layer::superBottom; }

 protected:
  void createDialog(const std::string& dialogName, bool atZero = false) override;
  const char* buttonTexture() const override { return "OkGBtnStatic"; }
};
