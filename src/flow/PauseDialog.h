#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The paused level; closing it goes on.
class PauseDialog : public OkInformationDialog {
 public:
  PauseDialog() : OkInformationDialog(Language::getText(Language::TITLE_PAUSE), "") {}
};
