/*
 * Asks whether to leave the game, with Yes and No sharing the press gate. Yes quits the program;
 * No goes through destroyDialog, the same path a caller outside uses to close it.
 */
#include "ui/dialogs/ExitGameConfirmDialog.h"

#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "platform/device/Program.h"
#include "platform/display/Tween.h"
#include "rules/player/Language.h"

ExitGameConfirmDialog::ExitGameConfirmDialog()
    : InformationDialogBase(Language::getText(Language::TITLE_Warning),
                            Language::getText(Language::exit_game)) {}

void ExitGameConfirmDialog::build() {
  InformationDialogBase::build();
  mainClock().add(make<Tween>(blackBack_, TIME)->to(Prop::alpha, 1));
}

// Puts the panel in its place with no motion and opens the gate at once, so the buttons respond
// immediately.
void ExitGameConfirmDialog::animateAppearance() {
  centrePanel();
  setIsAllEnabled(true);
}

void ExitGameConfirmDialog::createButtons(int posY) {
  addButton("YesBtnStatic", Language::BTN_Yes, Column::left, posY, bind(this, &ExitGameConfirmDialog::onYes));
  addButton("NoBtnStatic", Language::BTN_No, Column::right, posY, bind(this, &ExitGameConfirmDialog::onNo));
}

void ExitGameConfirmDialog::onYes() {
  if (!isAllEnabled()) return;
  // The gate stays closed from here on, so neither button reacts while the program is quitting.
  setIsAllEnabled(false);
  app()->snd->playSound(SoundManager::SND_CLICK);
  program().quit();
}

void ExitGameConfirmDialog::onNo() {
  // The gate is only tested here, as destroyDialog closes it.
  if (!isAllEnabled() || isStartDestroy) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  destroyDialog();
}

void ExitGameConfirmDialog::destroyDialog() {
  // Public, so that others can tell a closing dialog from an open one.
  isStartDestroy = true;
  setIsAllEnabled(false);
  startDestroy();
}
