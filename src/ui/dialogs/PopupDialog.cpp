/*
 * Takes a popup from building to removal. The panel is filled, hidden and centred, and popIn
 * follows after a short delay; when its animation ends, onShown lets touches in. startDestroy runs
 * the closing animation, whose end calls onHidden, and only there the dialog is removed.
 */
#include "ui/dialogs/PopupDialog.h"

#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"

void PopupDialog::build() {
  Dialog::build();
  createBlackBack();
  createPanel();
  // Subclasses fill the panel in this call, so it comes after createPanel and before the panel is
  // measured for centring.
  createDialog("");
  adaptDialogSize();
  animateAppearance();
}

void PopupDialog::centrePanel() {
  panel_->alignPivot();  // it grows and shrinks around its middle
  // What juts out above or to the left counts in the size, but does not push the frame away.
  panel_->setPosition((Main::stageWidth - panel_->width()) / 2 + panel_->pivotX() * panel_->scaleX(),
                      (Main::stageHeight - panel_->height()) / 2 + panel_->pivotY() * panel_->scaleY());
}

void PopupDialog::animateAppearance() {
  // Hidden until popIn, so that the panel is not seen at rest before its animation begins.
  panel_->setVisible(false);
  centrePanel();
  addDelayedCall(mainClock(), 0.2, bind(this, &PopupDialog::popIn));
}

void PopupDialog::popIn() {
  panel_->setVisible(true);
  mainClock().add(ImageUtil::createOPSampleMovieContRemove("add_popup_sample", app()->menuAnimLib, panel_,
                                                           content, bind(this, &PopupDialog::onShown)));
}

void PopupDialog::onShown() {
  // The animation has worked on the same panel, so its place is set again before touches are let
  // in.
  centrePanel();
  setIsAllEnabled(true);
}

void PopupDialog::startDestroy() {
  app()->snd->playSound(SoundManager::SND_DialogAppearingS);
  removeBlackBack();
  mainClock().add(ImageUtil::createOPSampleMovieContRemove("close_popup_sample", app()->menuAnimLib, panel_,
                                                           content, bind(this, &PopupDialog::onHidden)));
}

void PopupDialog::onHidden() {
  panel_->setVisible(false);
  setIsAllEnabled(false);
  // Comes last, once the animation no longer needs the panel.
  onRemove();
}
