#pragma once
#include "editor/dialogs/grids/BaseCell.h"

// A cell with the count of a goal above its icon. While it is stepped, a held "-" or "+" repeats.
class ElementCell : public BaseCell {
 public:
  ElementCell(Point position, int colorNum, bool isAvailable, int count, bool withTickBox = true)
      : BaseCell(position, colorNum, isAvailable, true, withTickBox), count_(count) {}
  void build() override;
  void step() override;
  void setIsAvailable(bool isAvailable) override;  // a colour that is not dealt is no goal either
  int count() const { return count_; }

  EventSender changeCountEvent{this};

 private:
  void setCount(int count);
  void onMinus() { setCount(std::max(count_ - 1, 0)); }
  void onPlus() { setCount(count_ + 1); }

  int count_;
  Ref<VornTextField> countText_;
  std::vector<Ref<TouchButton>> buttons_;
};
