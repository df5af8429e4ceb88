/*
 * Provides the life cycle that dialogs share: content on the dialog layer, a dim behind a scaled
 * and centred panel, a gate for presses, and the exit. Closing fades the dim while the panel
 * rises, and then onRemove fires removeEvent. Destruction is a separate step that stops the tweens
 * before it disposes of what they move.
 */
#include "ui/dialogs/Dialog.h"

#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "platform/display/Tween.h"

void Dialog::build() {
  createContent(appLayers()->dialog);
  addDelayedCall(mainClock(), 0.15, bind(this, &Dialog::playAppearance));
}

void Dialog::playAppearance() { app()->snd->playSound(SoundManager::SND_DialogAppearingS); }

// The gate starts closed, so presses are ignored until something enables the dialog. A successful
// press closes it again, which keeps a second tap from running a handler twice; a handler that
// leaves the dialog open has to reopen it.
bool Dialog::takePress() {
  if (!isAllEnabled()) return false;
  setIsAllEnabled(false);
  app()->snd->playSound(SoundManager::SND_CLICK);
  return true;
}

void Dialog::createAlphaBack() {
  blackBack_ =
      ImageUtil::createSquare("blackBack", 0, 0, Main::stageWidth, Main::stageHeight, false, nullptr, true);
  blackBack_->setAlpha(0);
  content->addChild(blackBack_);
}

void Dialog::createBlackBack() {
  // The qualified name bypasses any override of createAlphaBack, so the fade below has a fresh
  // transparent image to work on.
  Dialog::createAlphaBack();
  mainClock().add(make<Tween>(blackBack_, TIME)->to(Prop::alpha, 1));
}

void Dialog::removeBlackBack() {
  if (blackBack_) mainClock().add(make<Tween>(blackBack_, TIME)->to(Prop::alpha, 0));
}

void Dialog::createPanel() {
  panel_ = make<Container>();
  content->addChild(panel_);
}

void Dialog::adaptDialogSize(int extraSize1, int extraSize2) {
  // The enlargement applies only if the result still fits: a panel 1000 wide needs a stage of at
  // least 1270.
  const bool isLarger = Main::isiPhone && width_ * IPHONE_SCALE <= Main::stageWidth;
  const double scale = isLarger ? IPHONE_SCALE : 1;
  panel_->setScale(scale);
  // The first extra is scaled with the panel, the second is not; each raises the panel by half its
  // size.
  panel_->setPosition((Main::stageWidth - width_ * scale) / 2,
                      (Main::stageHeight - (height_ + extraSize1) * scale - extraSize2) / 2);
  panelFinalYPos_ = static_cast<int>(panel_->y());
}

// onRemove comes 0.1 + 0.5 seconds later, when the panel is out of sight.
void Dialog::startDestroy() {
  app()->snd->playSound(SoundManager::SND_DialogDisAppearing);
  removeBlackBack();
  mainClock().add(make<Tween>(panel_, TIME, Ease::backIn)
                      ->to(Prop::y, -content->height())
                      ->delay(DELAY)
                      ->onEnd(bind(this, &Dialog::onRemove)));
}

void Dialog::destroy() {
  // Whatever still moves them would later end in a dialog that is gone.
  mainClock().removeTweens(panel_);
  mainClock().removeTweens(blackBack_);
  // The members are cleared as they are disposed of, so a second call finds nothing to release.
  if (panel_) std::exchange(panel_, nullptr)->dispose();
  if (blackBack_) std::exchange(blackBack_, nullptr)->dispose();
  removeEvent.freeListeners();
  View::destroy();
}
