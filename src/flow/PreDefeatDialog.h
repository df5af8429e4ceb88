#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// Out of moves.
class PreDefeatDialog : public OkInformationDialog {
 public:
  PreDefeatDialog() : OkInformationDialog(Language::getText(Language::TXT_Outof), "") {}
};
