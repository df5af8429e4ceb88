#pragma once
#include "ui/dialogs/OkInformationDialog.h"

// A level was saved on the level editor's server.
class SavedLevelDialog : public OkInformationDialog {
 public:
  explicit SavedLevelDialog(const std::string& outcome) : OkInformationDialog("Level editor", outcome) {}
};
