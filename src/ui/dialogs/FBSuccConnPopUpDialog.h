/*
 * A ready-made message: both texts are looked up in the constructor, and the base classes do the
 * layout and the closing.
 */
#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The social account is connected.
class FBSuccConnPopUpDialog : public OkInformationDialog {
 public:
  FBSuccConnPopUpDialog()
      : OkInformationDialog(Language::getText(Language::TITLE_Facebook),
                            Language::getText(Language::TXT_SuccConnect)) {}
};
