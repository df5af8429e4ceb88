#pragma once
#include "data/Language.h"
#include "ui/OkInformationDialog.h"

// The paused level; closing it goes on.
class PauseDialog : public OkInformationDialog {
 public:
  PauseDialog() : OkInformationDialog(Language::getText(Language::TITLE_PAUSE), "") {}
};
