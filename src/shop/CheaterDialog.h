#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// Says that the account is locked.
class CheaterDialog : public OkInformationDialog {
 public:
  CheaterDialog()
      : OkInformationDialog(Language::getText(Language::TITLE_Warning),
                            Language::getText(Language::CHEATER_DESC1)) {}
};
