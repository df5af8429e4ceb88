#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// A newer version is out.
class UpdateGameDialog : public OkInformationDialog {
 public:
  UpdateGameDialog(int /*version*/, bool /*forced*/)
      : OkInformationDialog(Language::getText(Language::TITLE_UPDATES),
                            Language::getText(Language::UPDATES_DESCRIPTION)) {}
};
