#pragma once
#include <string>
#include <vector>

#include "ui/dialogs/Dialog.h"

class DoubleTextField;
class Movie;
class TextField;
class TouchButton;

// A dialog that drops in from above, with an animated back, a title, an awning, and buttons that appear
// one after another. A concrete one calls dropIn in its build(); its texts and buttons come in
// dialogAppearanceEnd.
class BaseDialog : public Dialog {
 public:
  virtual void updateLeaderBoard() {}  // friends' scores have arrived

 protected:
  static constexpr Point CLOSE{846, 4},
      WIDE_CLOSE{1380, -90};  // on the usual panel; on one as wide as the stage

  // Size (design units), dim, panel, createDialog, adaptDialogSize, showDialog.
  void dropIn(const std::string& backMovie, int width, int height);
  void dialogAppearanceEnd() override;  // overrides call it first
  virtual void createDialog(const std::string& dialogName, bool atZero = false);
  // The small one in the top right corner; the first to be revealed when it is added first.
  Ref<TouchButton> addCloseButton(Callback onPressed, Point place = CLOSE);
  void addHiddenButton(const Ref<TouchButton>& button);  // until initButtonsShow reveals it
  void onClose();  // the handler of a button that does nothing but close
  // Centred texts on the panel, in design units: the middle of the top edge; or in the middle of a band
  // that begins there. Colour 0 is the default one.
  Ref<TextField> addText(Point top, const std::string& text, int size, int maxWidth = -1, Colour colour = 0);
  Ref<TextField> addTextInBand(Point top, int height, const std::string& text, int size, int maxWidth = -1,
                               Colour colour = 0);
  void initButtonsShow();
  bool isLeaderBoardAvalible() const;
  virtual void onButtonsShowEnded() {}
  virtual void showDialog();
  void openMarkizAnimation(const std::string& animName = "ui_markiz_anim", Callback onEnd = {});
  void processCloud();  // asks for the friends' scores of the current level
  // Over the middle of the panel; its top edge and greatest width are design units.
  void createTitle(const std::string& titleName, const std::string& additionalStr = "", int y = -126,
                   int maxWidth = 504);
  void setBlackToFront();  // the dim covers the panel while a popup is open over it
  void setBlackToBack();
  void onRemove() override;
  // Hidden until its turn comes; the place is its top left corner, in design units.
  Ref<TouchButton> addRoundButton(const char* face, const char* icon, Point place, Callback onPressed);

  Ref<Movie> dialogBackMovie_, markizMovie_;
  Ref<DoubleTextField> dialogTitle_;
  std::vector<Ref<TouchButton>> btnsVec_;  // appear one by one

 private:
  void startAddButtons();
  void waitForButton(double seconds);
  std::size_t counter_ = 0;
  WeakRef<DelayedCall> waiter_;
};
