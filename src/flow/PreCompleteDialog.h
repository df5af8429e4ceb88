#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// Announces the won level.
class PreCompleteDialog : public OkInformationDialog {
 public:
  PreCompleteDialog() : OkInformationDialog(Language::getText(Language::TITLE_Completed), "") {}
};
