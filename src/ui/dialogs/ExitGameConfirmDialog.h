#pragma once
#include "ui/dialogs/InformationDialogBase.h"

// The back key's question: leave the game?
class ExitGameConfirmDialog : public InformationDialogBase {
 public:
  ExitGameConfirmDialog();
  void build() override;
  Layer layer() const override { return Layer::superTop; }
  void destroyDialog() override;

  bool isStartDestroy = false;  // it has begun to close

 protected:
  void animateAppearance() override;
  void createButtons(int posY) override;

 private:
  void onYes();
  void onNo();
};
