/*
 * Builds a popup in two stages. build() sets the size, lays out the back and the panel and starts
 * the showing; dialogAppearanceEnd() adds the title and the buttons once the popup stands. Each
 * button leads to close(), and public counters tell a test how often each step was reached.
 */
#pragma once
#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/dialogs/BaseDialog.h"

// A dialog as the game builds them: a close button and three more, which appear one by one.
class DropInDialog : public BaseDialog {
 public:
  explicit DropInDialog(std::string back = "pause_dialogMc", std::string title = "TITLE_PAUSE")
      : back_(std::move(back)), title_(std::move(title)) {}

  void build() override {
    BaseDialog::build();
    width_ = static_cast<int>(adaptSize(968));
    height_ = static_cast<int>(adaptSize(1286));
    createBlackBack();
    createPanel();
    createDialog(back_);
    adaptDialogSize();
    showDialog();
  }

  const Ref<Container>& panel() const { return panel_; }
  const std::vector<Ref<TouchButton>>& buttons() const { return btnsVec_; }
  void close() {
    // The flag drops with the first press, so a second one, on whichever button, neither counts
    // nor starts the destroying again.
    if (!isAllEnabled()) return;
    setIsAllEnabled(false);
    app()->snd->playSound(SoundManager::SND_CLICK);
    ++closed;
    startDestroy();
  }

  int appeared = 0, buttonsEnded = 0, closed = 0;

 protected:
  void dialogAppearanceEnd() override {
    BaseDialog::dialogAppearanceEnd();
    ++appeared;
    createTitle(title_);
    using B = ButtonUtil;
    const auto add = [this](const char* back, const char* icon, Point place) {
      const auto button =
          B::createButtonTwoSide(back, icon, place, bind(this, &DropInDialog::close), 0xF5CE91);
      // Hidden and listed in btnsVec_ before initButtonsShow() runs, because the buttons are to
      // appear afterwards.
      button->setVisible(false);
      panel_->addChild(button);
      btnsVec_.push_back(button);
    };
    addCloseButton(bind(this, &DropInDialog::close));
    add(B::BTN_TONE_BLUE, B::ICON_TONE_HOME, {180, 1020});
    add(B::BTN_TONE_GREEN, B::ICON_TONE_PLAY, {590, 1020});
    initButtonsShow();
    openMarkizAnimation();
    // close() returns at once while this is false, so it is set last, when title and buttons are
    // in place.
    setIsAllEnabled(true);
  }
  void onButtonsShowEnded() override { ++buttonsEnded; }

 private:
  std::string back_, title_;
};
