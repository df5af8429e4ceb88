#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// not there yet
class AwesomeDealDialog : public OkInformationDialog {
 public:
  AwesomeDealDialog() : OkInformationDialog("", "") {}
  static Ref<AwesomeDealDialog> openIfDue(Screen&) { return nullptr; }
};
