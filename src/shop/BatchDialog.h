#pragma once
#include "rules/player/Language.h"
#include "ui/dialogs/OkInformationDialog.h"

// A free bonus: so many of one item, with a message.
class BatchDialog : public OkInformationDialog {
 public:
  BatchDialog(std::string item, int count, const std::string& message, bool needAdd = false)
      : OkInformationDialog(Language::getText(Language::TITLE_FREE_BONUS), message),
        item(std::move(item)),
        count(count),
        needAdd(needAdd) {}
  Layer layer() const override { return Layer::superBottom; }

  const std::string item;
  const int count;
  const bool needAdd;  // it adds the diamonds itself
};
