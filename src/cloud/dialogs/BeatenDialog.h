#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// Friends who have passed the player on the map.
class BeatenDialog : public OkInformationDialog {
 public:
  BeatenDialog()
      : OkInformationDialog(Language::getText(Language::TITLE_BEATEN),
                            Language::getText(Language::BEATEN_DESCR)) {}
};
