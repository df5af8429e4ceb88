#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// not there yet
class SupportPopupDialog : public OkInformationDialog {
 public:
  SupportPopupDialog() : OkInformationDialog("", "") {}
};
