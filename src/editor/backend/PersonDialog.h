#pragma once
#include <string>
#include <vector>

#include "ui/dialogs/Dialog.h"

class CheckBox;

// Asks a level maker, once, under which name the levels are saved. Only saving a name closes it.
class PersonDialog : public Dialog {
 public:
  // Seven of the setting `levelMakers`, and two that are shared.
  static std::vector<std::string> PERSON_IDS();
  void build() override;
  void destroy() override;

 private:
  void onChosen(const Ref<CheckBox>& box);
  void onSave();
  void removeError();

  std::vector<Ref<CheckBox>> boxes_;
  Ref<CheckBox> _selectedPerson;
  Ref<Node> _errorTF;
};
