#pragma once
#include "framework/View.h"

// A box that every tap ticks or unticks.
class CheckBox2 : public View {
 public:
  explicit CheckBox2(Point position) : position_(position) {}  // design units
  void build() override;
  bool isSelected() const { return tick_->visible(); }

 private:
  void onTouched() { tick_->setVisible(!isSelected()); }

  Point position_;
  Ref<Node> tick_;
};
