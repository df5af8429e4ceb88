#pragma once
#include "data/Language.h"
#include "ui/OkInformationDialog.h"

// Announces the won level.
class PreCompleteDialog : public OkInformationDialog {
 public:
  PreCompleteDialog() : OkInformationDialog(Language::getText(Language::TITLE_Completed), "") {}
};
