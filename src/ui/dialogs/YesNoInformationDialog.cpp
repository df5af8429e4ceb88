/*
 * Both buttons lead to answer, which shuts input off, plays the click, dispatches the chosen event
 * and starts the closing.
 */
#include "ui/dialogs/YesNoInformationDialog.h"

#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/Language.h"

void YesNoInformationDialog::createButtons(int posY) {
  addButton("YesBtnStatic", Language::BTN_Yes, Column::left, posY,
            bind(this, &YesNoInformationDialog::onYes));
  addButton("NoBtnStatic", Language::BTN_No, Column::right, posY, bind(this, &YesNoInformationDialog::onNo));
}

void YesNoInformationDialog::answer(const EventSender& event) {
  if (!isAllEnabled()) return;
  setIsAllEnabled(false);
  app()->snd->playSound(SoundManager::SND_CLICK);
  // Listeners hear of the answer before the closing starts, with input already off.
  event.dispatch();
  startDestroy();
}
