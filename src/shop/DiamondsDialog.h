#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The diamond shop. Without a store it has nothing to sell.
class DiamondsDialog : public OkInformationDialog {
 public:
  DiamondsDialog()
      : OkInformationDialog(Language::getText(Language::TITLE_GET_DIAMONDS),
                            Language::getText(Language::TXT_NoInternet)) {}
};
