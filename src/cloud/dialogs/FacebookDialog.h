#pragma once
#include "ui/dialogs/BaseDialog.h"

class CheckBox2;

// The offer to connect the social account, with its reward. Only FacebookConManager opens it.
class FacebookDialog : public BaseDialog {
 public:
  void build() override;
  void destroy() override;

  Ref<TouchButton> connectButton;
  Ref<CheckBox2> checkBox;  // "don't show this again"

 protected:
  void dialogAppearanceEnd() override;
  void adaptDialogSize(int, int) override;

 private:
  void createConnectButton();
  void onCloseTouched();
  void onConnect();
  void onStatus(const std::string& status);

  Ref<View> connectFace_, reward_;
};
