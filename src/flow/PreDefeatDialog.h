#pragma once
#include "data/Language.h"
#include "ui/OkInformationDialog.h"

// Out of moves.
class PreDefeatDialog : public OkInformationDialog {
 public:
  PreDefeatDialog() : OkInformationDialog(Language::getText(Language::TXT_Outof), "") {}
};
