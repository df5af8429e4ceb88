#pragma once
#include "framework/View.h"
#include "hud/tutorial/TipData.h"

class BonusIcon;
class TaughtDialog;

// Base of the views that make up a tip. It lies on top of the tips' layer.
class TipPart : public View {
 public:
  explicit TipPart(Ref<const TipData> tip) : _tipData(std::move(tip)) {}
  void build() override { createContent(layer()); }

  // The level's HUD layer; outside a level the topmost layer of all.
  static Ref<Container> layer();

 protected:
  Ref<BonusIcon> taughtButton() const;      // the panel booster that the tip introduces, or none
  static Ref<TaughtDialog> taughtDialog();  // the open one, or none

  const Ref<const TipData> _tipData;
};
