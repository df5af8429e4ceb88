#pragma once
#include "shop/settings/ChoicePopup.h"

// Asks what kind of problem the player has, and opens a mail to the support about it.
class SupportPopupDialog : public ChoicePopup {
 protected:
  void createDialog(const std::string& dialogName, bool atZero = false) override;

 private:
  void onProblem(const Value& id);
};
