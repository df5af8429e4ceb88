/*
 * Supplies a single button in the middle, whose press closes the dialog.
 */
#include "ui/dialogs/OkInformationDialog.h"

#include "rules/player/Language.h"
void OkInformationDialog::createButtons(int posY) {
  addButton(buttonTexture(), Language::BTN_OK, Column::middle, posY,
            bind(this, &OkInformationDialog::onPressOKHandler));
}

void OkInformationDialog::onPressOKHandler() {
  if (!isAllEnabled()) return;
  // Switched off before the closing animation starts, so a second press meanwhile stops at the
  // check above.
  setIsAllEnabled(false);
  startDestroy();
}
