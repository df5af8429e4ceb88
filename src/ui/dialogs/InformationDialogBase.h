#pragma once
#include "ui/dialogs/PopupDialog.h"

class TwoDisplaysButton;

// A title, a text of several lines and a row of buttons on a frame that fits them.
class InformationDialogBase : public PopupDialog {
 public:
  InformationDialogBase(std::string title, std::string mainText)
      : strTitle_(std::move(title)), strMainText_(std::move(mainText)) {}

 protected:
  void createDialog(const std::string& dialogName, bool atZero = false) override;
  enum class Column { left, middle, right };
  // The back is a static movie, the label a text key.
  void addButton(const char* back, const char* label, Column column, int posY, Callback callback);

 private:
  std::string strTitle_, strMainText_;
};
