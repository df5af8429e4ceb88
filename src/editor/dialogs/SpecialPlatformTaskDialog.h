#pragma once
#include "editor/dialogs/EditorDialog.h"

class ElementCountPanelPlatformVers;

// What the basket collects that was last placed or selected.
class SpecialPlatformTaskDialog : public EditorDialog {
 public:
  void step() override;
  Ref<ElementCountPanelPlatformVers> grid;

 private:
  void createBody() override;
  void onOk() override;
};
