#pragma once
#include "flow/LevelDialog.h"

// The dialog from which every level is started. Building it makes the playable copy of the current level;
// Play changes to the level screen, Close leaves what follows to whoever opened it.
class PreLevelBaseDialog : public LevelDialog {
 public:
  // The kind that the current level asks for, to be handed to addDialog. None when the list lacks the level.
  static Ref<PreLevelBaseDialog> forCurrentLevel();

  explicit PreLevelBaseDialog(int lvlNum) : _levelNum(lvlNum) {}
  void build() override;

  EventSender playEvent{this}, cancelEvent{this};

 protected:
  void adaptDialogSize(int extraSize1 = 0, int extraSize2 = 0) override;
  void dialogAppearanceEnd() override;
  int shownLevel() const override { return _levelNum; }
  void createTitleText();
  void createButtons();
  virtual void onResume();
  virtual void onClosePress();

  const int _levelNum;
  int _ordersCnt = 0, _starsCnt = 0;
  Ref<TouchButton> _playButton;
};
