#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The won level with its score.
class CompleteDialog : public OkInformationDialog {
 public:
  CompleteDialog(int /*stars*/, int score)
      : OkInformationDialog(Language::getText(Language::TITLE_Completed),
                            Language::getText(Language::TXT_Score) + " " + std::to_string(score)) {}
};
