#pragma once
#include "data/Language.h"
#include "ui/OkInformationDialog.h"

class SettingsDialog : public OkInformationDialog {
 public:
  SettingsDialog() : OkInformationDialog(Language::getText("TITLE_SETTINGS"), "") {}
};
