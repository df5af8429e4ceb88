/*
 * Takes a popup from hidden to shown to removed. build makes the contents before the panel is
 * centred, since centring measures them; the panel then waits on the main clock, plays its movie
 * and is enabled once that has ended. Closing plays the other movie, and onRemove follows at its
 * end.
 */
#include "ui/PopupDialog.h"

#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/SoundManager.h"

void PopupDialog::build() {
  Dialog::build();
  createBlackBack();
  createPanel();
  createDialog("");
  adaptDialogSize();
  animateAppearance();
}

void PopupDialog::centrePanel() {
  // By what it shows: pictures may jut out over the frame.
  const Rect bounds = panel_->getBounds(content.get());
  // Moves by the difference, so centring again does no harm: on a stage 1000 wide, bounds 600 wide
  // with their left at 50 shift by 200 - 50 = 150, and a second call shifts by 0.
  panel_->setPosition(panel_->x() + (Main::stageWidth - bounds.width) / 2 - bounds.left,
                      panel_->y() + (Main::stageHeight - bounds.height) / 2 - bounds.top);
}

void PopupDialog::animateAppearance() {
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
  onRemove();
}
