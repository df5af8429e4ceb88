#pragma once
#include <vector>

#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// The lost level; `characters` are still waiting for their sweets.
class DefeatDialog : public OkInformationDialog {
 public:
  DefeatDialog(int /*stars*/, std::vector<int> characters)
      : OkInformationDialog(Language::getText(Language::TITLE_Defeat), ""),
        characters(std::move(characters)) {}
  const std::vector<int> characters;  // ids of their animations
};
