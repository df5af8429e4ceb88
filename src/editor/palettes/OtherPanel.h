#pragma once
#include "editor/palettes/EditorPanel.h"

// A tool that shows the next of twelve objects at every tap. It places nothing, and is on no palette.
class OtherPanel : public EditorPanel {
 public:
  using EditorPanel::EditorPanel;
  int selectedOtherNum() const { return selectedOtherNum_; }  // from 1; 0 for none

 private:
  Ref<Node> picture() override;
  void onSelectElementButton() override;

  Ref<Node> shown_;
  int selectedOtherNum_ = 0;
};
