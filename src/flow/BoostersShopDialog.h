#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The shop of panel boosters, opened on one of them (1 to 4).
class BoostersShopDialog : public OkInformationDialog {
 public:
  explicit BoostersShopDialog(int booster)
      : OkInformationDialog(Language::getText(Language::TITLE_BOOSTERS), ""), booster(booster) {}
  const int booster;
};
