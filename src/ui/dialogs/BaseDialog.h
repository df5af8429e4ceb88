#pragma once
#include <string>
#include <vector>

#include "ui/dialogs/Dialog.h"

class DoubleTextField;
class Movie;
class TouchButton;

// A dialog that drops in from above, with an animated back, a title, an awning, and buttons that appear
// one after another. A concrete one builds itself in this order: size, dim, panel, createDialog,
// adaptDialogSize, showDialog; its texts and buttons come in dialogAppearanceEnd.
class BaseDialog : public Dialog {
 public:
  virtual void updateLeaderBoard() {}  // friends' scores have arrived

 protected:
  void dialogAppearanceEnd() override;  // overrides call it first
  virtual void createDialog(const std::string& dialogName, bool atZero = false);
  // The small one in the top right corner; the first to be revealed when it is added first.
  Ref<TouchButton> addCloseButton(Callback onPressed);
  void initButtonsShow();
  bool isLeaderBoardAvalible() const;
  virtual void onButtonsShowEnded() {}
  virtual void showDialog();
  void openMarkizAnimation(const std::string& animName = "ui_markiz_anim", Callback onEnd = {});
  void processCloud();  // asks for the friends' scores of the current level
  void createTitle(const std::string& titleName, const std::string& additionalStr = "");
  void setBlackToFront();  // the dim covers the panel while a popup is open over it
  void setBlackToBack();
  void onRemove() override;

  Ref<Movie> dialogBackMovie_, markizMovie_;
  Ref<DoubleTextField> dialogTitle_;
  std::vector<Ref<TouchButton>> btnsVec_;  // appear one by one

 private:
  void startAddButtons();
  void waitForButton(double seconds);
  std::size_t counter_ = 0;
  WeakRef<DelayedCall> waiter_;
};
