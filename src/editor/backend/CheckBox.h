#pragma once
#include <string>

#include "framework/View.h"

class TouchButton;

// A box with a name beside it. Its owner ticks it.
class CheckBox : public View {
 public:
  CheckBox(Point position, std::string name) : name(std::move(name)), position_(position) {}
  void build() override;
  void select() { show(true); }
  void unSelect() { show(false); }

  const std::string name;
  EventSender touchEvent{this};

 private:
  void show(bool isSelected);
  void onTouch() { touchEvent.dispatch(); }

  Point position_;  // design units
  Ref<TouchButton> button_;
};
