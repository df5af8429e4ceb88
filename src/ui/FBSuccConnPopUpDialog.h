/*
 * Fills the one-button information dialog with a title and a text looked up at construction.
 */
#pragma once
#include "data/Language.h"
#include "ui/OkInformationDialog.h"

// The social account is connected.
class FBSuccConnPopUpDialog : public OkInformationDialog {
 public:
  FBSuccConnPopUpDialog()
      : OkInformationDialog(Language::getText("TITLE_Facebook"), Language::getText("TXT_SuccConnect")) {}
};
