#pragma once
#include "framework/View.h"
#include "hud/tools/ScreenShadow.h"
#include "rules/matches/OneMatchData.h"

class AnimTouchButton;
class BonusButton;
class TextField;
class TouchButton;

// The button of a panel booster: shows the stock, arms the booster, and spends a unit once the player has
// chosen all that it needs. Its content has no parent until the bottom panel gives it one.
class BonusIcon : public View {
 public:
  void build() override;
  void destroy() override;

  void setPos(Point point) { content->setPosition(point.x, point.y); }  // stage units
  bool isEnabled() const;
  void setIsEnabled(bool enabled);
  void makeLight() { setIsEnabled(true); }
  void makeDark() { setIsEnabled(false); }

  int& stock() const;  // in the saved state
  void updateTextField();
  // The armed booster is aimed at a stone that it may take; `kind` is the level's boosterSelectedId.
  virtual void setBomb(Cell cell, int kind = -1) = 0;
  void cancelUse();                                                                // disarms without spending
  const std::vector<Ref<AnimTouchButton>>& choosers() const { return choosers_; }  // of an open choice

  bool isActivated = false;  // a lesson has given a unit that is not spent yet

 protected:
  // What tells the four apart.
  struct Tool {
    int number;  // in the booster shop
    const char* icon;
    int AppData::*stock;
    bool GameLocation::*taked;
    int GameLocation::*used;
    const char* fireSound;
    int selectedId;  // while armed
    int lesson;      // ableBonus of the tip that points at the button
  };
  // Design units.
  BonusIcon(int x, int y, int startLevel, const Tool& tool);

  virtual void useBonus();
  bool canBeArmed() const;
  virtual void onArmed();
  // Takes one unit, saves, and starts the booster's action on the cell.
  void spend(OneMatchData::Type kind, Cell cell);
  // For boosters that ask something after they are aimed: until the answer the board takes no touches.
  void awaitChoice(ScreenShadow::Layout layout, Cell target);

  // Puts the overlay in place of the level's last one, with only this button above it.
  void showShadow(const Ref<ScreenShadow>& shadow, double fadeTime);
  static void hideShadow();
  static bool isTipShown();
  static bool isLesson(int ableBonus);  // such a tip is shown

  // A button of a choice, placed in stage units and turned by its origin. Its callback may take it.
  Ref<AnimTouchButton> addChooser(Container& parent, const std::string& appearMovie,
                                  const std::string& hideMovie, Point position, double degrees,
                                  Callback onChosen);
  virtual void hideChooserButtons();

 private:
  void onBtnClick();
  void onUnSelect();
  void showUnSelectIndicator();
  void hideUnSelectIndicator();
  void raise();
  std::vector<Ref<BonusIcon>> others() const;

  const Tool tool_;
  const Point position_;
  const bool isAvailable_;
  Ref<BonusButton> btn_;
  Ref<TextField> txt_;
  Ref<TouchButton> unSelectImage_;  // only while armed
  std::vector<Ref<AnimTouchButton>> choosers_;
};
