#pragma once
#include "data/Language.h"
#include "ui/OkInformationDialog.h"

// Warns that progress could not be saved.
class CantSavePopup : public OkInformationDialog {
 public:
  CantSavePopup()
      : OkInformationDialog(Language::getText("TITLE_Warning") + "!", Language::getText("TXT_CantSave")) {}

 protected:
  const char* buttonTexture() const override { return "OkGBtnStatic"; }
};
