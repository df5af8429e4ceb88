/*
 * Puts a question with two buttons on the screen and reports a yes through an event; the removal
 * itself is left to the listener. Both answers close the dialog, and a no reports nothing.
 */
#include "editor/browser/RemoveLevelDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "editor/EditorLook.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "ui/buttons/TextButton.h"

namespace {
constexpr int WIDTH = 596, HEIGHT = 300;  // design units
constexpr Colour TEXT = 0xFFFF99;
}  // namespace

void RemoveLevelDialog::build() {
  Dialog::build();
  createBlackBack();
  createPanel();
  panel_->addChild(ImageUtil::createSquare("brownSquare", 0, 0, WIDTH, HEIGHT));
  // Centred by the size of the panel with its back in it, so the back has to be added first.
  panel_->setPosition((Main::stageWidth - panel_->width()) / 2, (Main::stageHeight - panel_->height()) / 2);
  panel_->addChild(TextUtil::createTxt(WIDTH / 2, 40, "Remove the level?", TextUtil::VIVAVIZER_COMMON,
                                       TextUtil::TXT_48, Align::center, -1, TEXT));
  panel_->addChild(
      EditorLook::button("Yes", {36, 188, 200, 80}, TextUtil::TXT_60, bind(this, &RemoveLevelDialog::onYes)));
  panel_->addChild(
      EditorLook::button("No", {368, 188, 200, 80}, TextUtil::TXT_60, bind(this, &RemoveLevelDialog::onNo)));
}

void RemoveLevelDialog::onYes() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  // Sent before the dialog is closed, so that listeners run while it still exists.
  yesSelectedEvent.dispatch();
  onRemove();
}

void RemoveLevelDialog::onNo() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  onRemove();
}
