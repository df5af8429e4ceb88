#pragma once
#include "editor/panels/EditorPart.h"

// One kind in a grid: its icon above the origin and, if it can be a level's colour, a tick box below.
class BaseCell : public EditorPart {
 public:
  static constexpr double STEP = 86;  // to the next cell

  BaseCell(Point position, int colorNum, bool isAvailable, bool isEnabled = true, bool withTickBox = true);
  void build() override;

  bool isAvailable() const { return isAvailable_; }  // ticked
  virtual void setIsAvailable(bool isAvailable);

  const int colorNum;
  const bool isEnabled;  // its tick box takes taps
  EventSender changeAvailabilityEvent{this};

 protected:
  static constexpr double ICON = 76;

 private:
  void showTick();
  void onTick();

  bool isAvailable_, hasTickBox_;
  Ref<Node> icon_;
  Ref<TouchButton> box_;
};
