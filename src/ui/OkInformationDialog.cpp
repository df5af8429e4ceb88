/*
 * Gives the dialog one OK button; a press disables the dialog first, so a second press cannot
 * start the closing again.
 */
#include "ui/OkInformationDialog.h"

void OkInformationDialog::createButtons(int posY) {
  addButton(buttonTexture(), "BTN_OK", Column::middle, posY,
            bind(this, &OkInformationDialog::onPressOKHandler));
}

void OkInformationDialog::onPressOKHandler() {
  if (!isAllEnabled()) return;
  setIsAllEnabled(false);
  startDestroy();
}
