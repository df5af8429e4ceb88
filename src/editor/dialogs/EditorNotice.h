#pragma once
#include "editor/dialogs/EditorDialog.h"

// Two lines on a small panel, until "OK".
class EditorNotice : public EditorDialog {
 public:
  EditorNotice(std::string text, int textSize) : text_(std::move(text)), textSize_(textSize) {}

 private:
  void createBody() override;

  std::string text_;
  int textSize_;
};
