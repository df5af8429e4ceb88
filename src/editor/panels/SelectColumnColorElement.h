#pragma once
#include "framework/View.h"

class TextButton;

// The button above a column of the editor's board, which leads to its colours.
class SelectColumnColorElement : public View {
 public:
  explicit SelectColumnColorElement(int col) : col(col) {}
  void build() override;
  void updateBtnText(bool isCustom);  // "C", or "D" for the default

  const int col;

 private:
  void onTap();
  Ref<TextButton> button_;
};
