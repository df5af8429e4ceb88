#pragma once
#include "hud/tutorial/TipPart.h"

// Darkens all that a tip does not teach and takes the touches there. It also gives the booster that a
// lesson is about.
class TipShadow : public TipPart {
 public:
  using TipPart::TipPart;
  void build() override;
  void destroy() override;

  void create();
  void show();  // fades in
  void hide() { content->setAlpha(0); }
  static void onTipsSkipped();  // takes back what was given and not spent

 private:
  void grantBooster();
  void cover(const Rect& area);
  void coverAround(const Rect& area);
  void coverCells();
  void coverBesideTopBar(const Rect& open);
};
