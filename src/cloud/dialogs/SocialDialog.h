#pragma once
#include "ui/dialogs/BaseDialog.h"

// What the connect offer and the list of passing friends have alike: their size, and how they close.
class SocialDialog : public BaseDialog {
 protected:
  static constexpr int WIDTH = 968, HEIGHT = 1190;  // design units

  void dropIn(const std::string& art, int extraHeight = 0);
  // Its middle stands at that height.
  void addCentredText(const char* key, int y, int size, int maxWidth);
  void onClose();
  virtual void onClosing() {}
};
