/*
 * Builds a bubble from a backing and a picture of the goal and animates the two separately.
 * Opening and closing both go through hop, which sets a start pose and chains the tweens. _state
 * becomes 1 when the opening has ended and 0 in destroy, with which the closing ends. build has to
 * come before the animations, since they move the nodes it makes.
 */
#include "hud/goals/NewTaskElementView.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "board/ObjectsCreator.h"
#include "framework/ImageUtil.h"
#include "hud/Pose.h"
#include "platform/display/Tween.h"
#include "rules/levels/TilesInfo.h"

namespace {

constexpr Pose BACK{-128, -60, 1.359}, PICTURE{-124, -58, 0.66};
constexpr double PICTURE_DELAY = 0.1;

// Shows the node in one pose and takes it through two more.
void hop(const Ref<Node>& node, Pose first, Pose second, const Ref<Tween>& onward) {
  first.set(*node);
  node->setVisible(true);
  mainClock().add(second.reach(node, 0.1)->then(onward));
}

}  // namespace

void NewTaskElementView::build() {
  createContent();
  _statBack = content->addChild(ImageUtil::createStaticMovie("pre_order_icon", app()->animLib));
  _elementObj = make<Container>();
  content->addChild(_elementObj);
  const auto picture = _elementObj->addChild(ObjectsCreator::crateForTask(_taskType));
  // These adjustments sit on the picture inside _elementObj, so the animations, which pose
  // _elementObj, leave them intact.
  if (_taskType == TilesInfo::TILE_SODA_MACHINE) Pose{40, 10, 1.2}.set(*picture);
  if (_taskType == TilesInfo::BACK_BUBBLE) Pose{15, 15}.set(*picture);
  if (_taskType == TilesInfo::TILE_SPEC_PLATF) Pose{-11, 0, 0.68}.set(*picture);
  BACK.set(*_statBack);
  PICTURE.set(*_elementObj);
  _statBack->setVisible(_state);
  _elementObj->setVisible(_state);
}

void NewTaskElementView::destroy() {
  _state = 0;
  stopMoving();
  View::destroy();
}

void NewTaskElementView::stopMoving() {
  removeAllDelayedCalls();
  mainClock().removeTweens(_statBack);
  mainClock().removeTweens(_elementObj);
}

// The backing takes 0.1 + 0.2 + 0.3 = 0.6 s. The picture starts 0.1 s later and rests at 0.4 s,
// before state() turns 1.
void NewTaskElementView::openingAnimation() {
  hop(_statBack, {-30, -16, 0.339, 0.371}, {-139, -63, 1.474, 1.444},
      Pose{-122, -62, 1.301, 1.429}
          .reach(_statBack, 0.2)
          ->then(BACK.reach(_statBack, 0.3)->onEnd(bind(this, &NewTaskElementView::onOpened))));
  addDelayedCall(mainClock(), PICTURE_DELAY, bind(this, &NewTaskElementView::openPicture));
}

void NewTaskElementView::openPicture() {
  hop(_elementObj, {-111, -40, 0.417}, {-128, -61, 0.706}, Pose{-124, -58, 0.658}.reach(_elementObj, 0.2));
}

void NewTaskElementView::hideAnimation() {
  // Otherwise an opening under way could still start the picture through its delayed call and pull
  // the nodes against the closing tweens.
  stopMoving();
  hop(_elementObj, PICTURE, {-135, -63, 0.724}, Pose{-47, -11, 0.064}.reach(_elementObj, 0.1));
  hop(_statBack, BACK, {-140, -66, 1.497},
      Pose{-48, -11, 0.133}.reach(_statBack, 0.1)->onEnd(bind(this, &NewTaskElementView::destroy)));
}
