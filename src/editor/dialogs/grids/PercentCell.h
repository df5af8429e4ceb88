#pragma once
#include "editor/panels/EditorPart.h"

// The percentage of one star, and the points that it stands for.
class PercentCell : public EditorPart {
 public:
  static constexpr int STEP = 5;

  PercentCell(int star, Point position, int percent) : EditorPart(position), star_(star), percent_(percent) {}
  void build() override;
  int percent() const { return percent_; }
  void updateCount(int total);

  EventSender changeEvent{this};

 private:
  void setPercent(int percent);
  void onMinus() { setPercent(percent_ > 0 ? std::max(percent_ - STEP, 0) : percent_); }
  void onPlus() { setPercent(percent_ + STEP); }

  int star_;  // from 0
  int percent_;
  Ref<VornTextField> percentText_, countText_;
};
