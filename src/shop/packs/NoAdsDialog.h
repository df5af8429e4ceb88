#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// not there yet
class NoAdsDialog : public OkInformationDialog {
 public:
  NoAdsDialog() : OkInformationDialog("", "") {}
};
