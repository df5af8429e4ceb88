/*
 * Gives the social dialogs a common size, a way to open, centred texts and one path for closing.
 */
#include "cloud/dialogs/SocialDialog.h"

#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"

void SocialDialog::dropIn(const std::string& art, int extraHeight) {
  width_ = static_cast<int>(adaptSize(WIDTH));
  height_ = static_cast<int>(adaptSize(HEIGHT));
  createBlackBack();
  createPanel();
  createDialog(art);
  adaptDialogSize(static_cast<int>(adaptSize(extraHeight)));
  showDialog();
}

void SocialDialog::addCentredText(const char* key, int y, int size, int maxWidth) {
  const auto text = TextUtil::createTxt(WIDTH / 2, y, Language::getText(key), TextUtil::VIVAVIZER_COMMON,
                                        size, Align::center, maxWidth);
  // Moves the text up by half its own height, which is known only once the text has been made.
  text->setY(text->y() - text->height() / 2);
  panel_->addChild(text);
}

void SocialDialog::onClose() {
  // The first close disables the dialog, so a second tap while it goes away neither runs
  // onClosing() again nor starts another destroy.
  if (!isAllEnabled()) return;
  setIsAllEnabled(false);
  onClosing();
  app()->snd->playSound(SoundManager::SND_CLICK);
  startDestroy();
}
