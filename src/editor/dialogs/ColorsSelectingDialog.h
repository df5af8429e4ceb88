#pragma once
#include "editor/dialogs/EditorDialog.h"
#include "rules/levels/ColumnColors.h"

class ColorsCountPanel;

// The colours that the new stones of one column may take.
class ColorsSelectingDialog : public EditorDialog {
 public:
  explicit ColorsSelectingDialog(ColumnColors column) : column_(std::move(column)) {}
  Ref<ColorsCountPanel> grid;

 private:
  void createBody() override;
  void onOk() override;

  ColumnColors column_;
};
