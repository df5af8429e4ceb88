#pragma once
#include "editor/dialogs/EditorNotice.h"

// A level without goals can be neither saved nor played.
class CannotSaveLevelDialog : public EditorNotice {
 public:
  explicit CannotSaveLevelDialog(const std::string& word = "save")
      : EditorNotice("Cannot " + word + " level.\nAdd level goals.", 40) {}
};
