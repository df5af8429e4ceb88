#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// Says that the account is locked.
class CheaterDialog : public OkInformationDialog {
 public:
  static bool refuses() { return false; }  // not there yet
  CheaterDialog()
      : OkInformationDialog(Language::getText(Language::TITLE_Warning),
                            Language::getText(Language::CHEATER_DESC1)) {}
};
