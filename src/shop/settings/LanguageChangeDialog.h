#pragma once
#include "shop/settings/ChoicePopup.h"

class LanguageSelectButton;

// Offers the languages and tells the choice; it changes nothing itself.
class LanguageChangeDialog : public ChoicePopup {
 public:
  Layer layer() const override { return Layer::superTop; }
  void startRem() { startDestroy(); }  // for the listener, after a choice

  EventSender Event_ChangeLang{this};  // int

 protected:
  void createDialog(const std::string& dialogName, bool atZero = false) override;

 private:
  void onChosen(int language);
  void select(int language);

  std::vector<Ref<LanguageSelectButton>> buttons_;
};
