#pragma once
#include "framework/View.h"
#include "rules/levels/Cell.h"

// Shades, and shields from touches, all that the player cannot aim a panel booster at.
class ScreenShadow : public View {
 public:
  static constexpr double FADE_TIME = 0.3;  // seconds
  enum class Layout {
    aiming,     // the board stays open, but for its holes
    oneCell,    // only the target stays open
    iceCream,   // the target and the cells above it; the wedges at its sides fade by themselves
    wholeStage  // nothing stays open
  };

  explicit ScreenShadow(Layout layout, Cell target = {}) : layout_(layout), target_(target) {}
  void build() override;

  void show(double time = FADE_TIME);
  void hide(double time = FADE_TIME);  // and then it destroys itself

  // A hidden wedge lets its cells shine through.
  void setLeftToHide();
  void setLeftToShow();
  void setRightToHide();
  void setRightToShow();
  void remAllAnims();  // of the wedges

 private:
  Container* coverOf(Cell cell) const;

  const Layout layout_;
  const Cell target_;
  const Ref<Container> oneContainer_ = make<Container>();
  const Ref<Container> leftContainer_ = make<Container>(), rightContainer_ = make<Container>();
  bool isHiding_ = false;
};
