/*
 * Presets the notice with a fixed text, broken into two lines.
 */
#pragma once
#include "editor/dialogs/EditorNotice.h"

class SmallColorCountDialog : public EditorNotice {
 public:
  SmallColorCountDialog() : EditorNotice("Too small color count.\nAdd 1 or more colors.", 48) {}
};
