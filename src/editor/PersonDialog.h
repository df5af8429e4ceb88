#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// Asks a level maker for a name.
class PersonDialog : public OkInformationDialog {
 public:
  PersonDialog() : OkInformationDialog("Level editor", "Who are you?") {}
};
