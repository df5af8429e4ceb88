#pragma once
#include <string>

#include "basics/EventSender.h"
#include "framework/View.h"
#include "platform/display/Image.h"

// Base of every dialog: a dimmed stage and a panel that rises when it closes. Handed to addDialog of the
// screen; lives until it fires removeEvent. All of it runs on the main clock, also while a level is paused.
class Dialog : public View {
 public:
  static constexpr double TIME = 0.5, DELAY = 0.1;  // seconds
  static constexpr double IPHONE_SCALE = 1.27;      // of the panel on a narrow screen, where it fits

  // Where the screen puts it: among the dialogs, or below or above all that lies over them.
  enum class Layer { dialog, superBottom, superTop };
  virtual Layer layer() const { return Layer::dialog; }

  void build() override;
  virtual void onAnyBuyHandler() {}  // goods of a pack were granted
  virtual void destroyDialog() {}    // closes it from outside
  void destroy() override;
  // While closed, the dialog's buttons do nothing.
  bool isAllEnabled() const { return isAllEnabled_; }
  virtual void setIsAllEnabled(bool enabled) { isAllEnabled_ = enabled; }

  EventSender removeEvent{this};

 protected:
  void enable() { setIsAllEnabled(true); }
  // For handlers: false while the gate is closed; else closes it and plays the click.
  bool takePress();
  virtual void createBlackBack();  // fades in
  virtual void createAlphaBack();  // only swallows touches
  virtual void createPanel();
  virtual void dialogAppearanceEnd() {}
  // Scales and centres the panel; extras in stage units: more panel height, and room kept free below.
  virtual void adaptDialogSize(int extraSize1 = 0, int extraSize2 = 0);
  virtual void startDestroy();
  virtual void onRemove() { removeEvent.dispatch(); }
  virtual void removeBlackBack();
  static void reloadScreen();  // builds the level map or the main menu anew; any other screen stays
  // An outcome of connecting the social account, as the connect manager tells it.
  void facebookEventChanger(const std::string& eType = "");

  Ref<Image> blackBack_;
  Ref<Container> panel_;
  int width_ = 0, height_ = 0;  // of the panel, in stage units
  int panelFinalYPos_ = 0;

 private:
  void playAppearance();
  bool isAllEnabled_ = false;
};
