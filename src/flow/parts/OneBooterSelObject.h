#pragma once
#include "framework/View.h"

class StockBadge;
class TouchButton;

// The slot of one start booster, around its origin. A tap chooses it, or asks for more when none is left.
class OneBooterSelObject : public View {
 public:
  explicit OneBooterSelObject(int booterType) : _currType(booterType) {}
  void build() override;

  int boosterType() const { return _currType; }
  int boosterCount() const;
  bool isSelected() const { return _selected; }
  void setEnabled(bool enabled);
  void updateBoosterCount();

  EventSender onNeedByBooster{this};  // its tile type
  EventSender onSelectBooster{this};

 private:
  void onTouched();

  const int _currType;
  bool _selected = false;
  Ref<TouchButton> _btn;
  Ref<Node> _selImage;
  Ref<StockBadge> badge_;
};
