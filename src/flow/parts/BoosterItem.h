#pragma once
#include "flow/BoosterItemData.h"
#include "framework/View.h"

// The card of one pack in the booster shop. A tap anywhere on it asks to buy.
class BoosterItem : public View {
 public:
  BoosterItem(const BoosterItemData::Pack& pack, Callback onBuy) : pack_(pack), onBuy_(std::move(onBuy)) {}
  void build() override;

 private:
  const BoosterItemData::Pack& pack_;
  const Callback onBuy_;
};
