/*
 * Builds four tabs and keeps their raised position and stock badges in step with the chosen type.
 * Both are set in update() alone, which build() and every tap call. Types count from 1, places in
 * the table from 0.
 */
#include "flow/parts/BoosterTypeButtons.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "flow/BoosterItemData.h"
#include "flow/parts/StockBadge.h"
#include "framework/ImageUtil.h"
#include "shop/Goods.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"

namespace {

// The pictures are numbered in another order than the tools.
constexpr const char* PICTURES[] = {"buyBooster1Btn", "buyBooster4Btn", "buyBooster3Btn", "buyBooster2Btn"};
// Design units.
constexpr double STEP = 216, RAISED = 32;
constexpr Point BADGE{168, 168};

}  // namespace

void BoosterTypeButtons::build() {
  createContent();
  for (int i = 0; i < std::ssize(PICTURES); ++i) {
    const Tab tab{make<Container>(), make<StockBadge>()};
    const auto button = ButtonUtil::createDisplObjButton(
        ImageUtil::createStaticMovie(PICTURES[i], app()->menuAnimLib, std::nullopt, true), "", std::nullopt,
        [self = bind(this, &BoosterTypeButtons::onTab), i] { self(i + 1); });
    tab.picture->addChild(button);
    tab.picture->addChild(tab.badge)->setPosition(adaptSize(BADGE.x), adaptSize(BADGE.y));
    content->addChild(tab.picture)->setX(adaptSize(STEP * i));
    tabs_.push_back(tab);
  }
  update();
}

void BoosterTypeButtons::update() {
  // The type goes up only in the last line of the body, after the height was chosen: with type 2
  // chosen, the second tab is raised and the others stand at 0.
  for (int type = 1; const Tab& tab : tabs_) {
    tab.picture->setY(type == type_ ? -adaptSize(RAISED) : 0);
    tab.badge->showCount(Goods::stockOf(BoosterItemData::packOf(type++).kind));
  }
}

void BoosterTypeButtons::onTab(int type) {
  type_ = type;
  typeEvent.dispatch(type);
  // Runs after the listeners, so the badges show any stock they have changed.
  update();
}
