#pragma once
#include "editor/dialogs/EditorNotice.h"

// A level without goals, or one that never comes to rest, can be neither saved nor played.
class CannotSaveLevelDialog : public EditorNotice {
 public:
  CannotSaveLevelDialog(const std::string& word, const std::string& advice)
      : EditorNotice("Cannot " + word + " level.\n" + advice, 40) {}
};
