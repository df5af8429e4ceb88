/*
 * Supplies the OK information dialog with a warning title and the save-failure message, both
 * looked up on construction, and chooses its button texture.
 */
#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// Warns that progress could not be saved.
class CantSavePopup : public OkInformationDialog {
 public:
  CantSavePopup()
      : OkInformationDialog(Language::exclaimed(Language::TITLE_Warning),
                            Language::getText(Language::TXT_CantSave)) {}

 protected:
  const char* buttonTexture() const override { return "OkGBtnStatic"; }
};
