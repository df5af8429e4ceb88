#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// A level was saved on the level editor's server.
class SavedLevelDialog : public OkInformationDialog {
 public:
  SavedLevelDialog() : OkInformationDialog("Level editor", "Saved") {}
};
