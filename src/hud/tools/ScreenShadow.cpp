#include "hud/tools/ScreenShadow.h"

#include "actions/BaseAction.h"
#include "actions/tools/IceCreamWedge.h"
#include "hud/Shade.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/grid/Solver.h"

namespace {

constexpr double LIT = 0.2;  // alpha of a wedge that shines through

Ref<Tween> fade(const Ref<Container>& target, double alpha, double time = ScreenShadow::FADE_TIME) {
  const auto tween = make<Tween>(target, time)->to(Prop::alpha, alpha);
  BaseAction::levelClock().removeTweens(target);
  BaseAction::levelClock().add(tween);
  return tween;
}

}  // namespace

void ScreenShadow::build() {
  createContent(layers()->gameMenu);
  for (const auto& group : {oneContainer_, leftContainer_, rightContainer_}) content->addChild(group);

  for (const Rect& side : Shade::around(Shade::board())) Shade::cover(*oneContainer_, side);
  const Solver& grid = Solver::getInstance();
  for (int col = 0; col < grid.horLen(); ++col)
    for (int row = 0; row < grid.vertLen(); ++row)
      if (Container* group = coverOf({col, row})) Shade::cover(*group, Shade::cell({col, row}));
}

// The group that gets the cell's piece; none for an open cell.
Container* ScreenShadow::coverOf(Cell cell) const {
  const auto stone = Solver::getInstance().getStonePnt(cell);
  if (layout_ == Layout::wholeStage || (stone && stone->isHole())) return oneContainer_.get();
  if (layout_ == Layout::aiming || cell == target_) return nullptr;
  if (layout_ == Layout::iceCream && stone) {
    const auto isIn = [&](int side) {
      return std::ranges::count(IceCreamWedge::cells(target_, side), cell) > 0;
    };
    const bool left = isIn(IceCreamWedge::LEFT), right = isIn(IceCreamWedge::RIGHT);
    if (left && right) return nullptr;
    if (left || right) return left ? leftContainer_.get() : rightContainer_.get();
  }
  return oneContainer_.get();
}

void ScreenShadow::show(double time) {
  if (time <= 0) return;
  content->setAlpha(0);
  fade(content, 1, time);
}

void ScreenShadow::hide(double time) {
  if (isDisposed() || std::exchange(isHiding_, true)) return;
  fade(content, 0, time)->onEnd(bind(this, &ScreenShadow::destroy));
}

void ScreenShadow::setLeftToHide() { fade(leftContainer_, LIT); }
void ScreenShadow::setLeftToShow() { fade(leftContainer_, 1); }
void ScreenShadow::setRightToHide() { fade(rightContainer_, LIT); }
void ScreenShadow::setRightToShow() { fade(rightContainer_, 1); }

void ScreenShadow::remAllAnims() {
  BaseAction::levelClock().removeTweens(leftContainer_);
  BaseAction::levelClock().removeTweens(rightContainer_);
}
