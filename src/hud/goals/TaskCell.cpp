/*
 * Draws a goal's plate and keeps its delivered count, while TaskPanel writes the reserved one into
 * grabbedDataCount; a difference between them means elements in flight. Deliveries arrive in
 * setGrabbedViewCount, which updates the number and then pops the icon or, once, starts the
 * closing animation that a subclass supplies. That animation is expected to end in animHideDone,
 * which tells the panel.
 */
#include "hud/goals/TaskCell.h"

#include "basics/MMath.h"
#include "board/ObjectsCreator.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/levels/TilesInfo.h"

namespace {

constexpr double ICON_ROTATION = -10, POP_ROTATION = -20.3;  // degrees
constexpr double POP_TIME = 0.233, POP_RISE = 0.285;         // seconds, and the share of them for the way up
constexpr int TEXT_MIDDLE = 136, TEXT_TOP = 40, TEXT_WIDTH = 70;

// Offset and scale that fit a picture to the plate. iconPose reads scaleX alone, so a pose here
// has to scale both ways alike.
Pose restingPose(int type) {
  switch (type) {
    case TilesInfo::TILE_SODA_MACHINE:
    case TilesInfo::TILE_MIXER:
      return {0, 0, 1};
    case TilesInfo::TILE_SPEC_PLATF:
      return {-20, 3, 0.48};
    case TilesInfo::TILE_NUTS_DOWN:
      return {-5, 12, 0.65};
    case TilesInfo::BACK_BREAKABLE_ONE:
      return {0, 22, 0.5};
    case TilesInfo::TILE_SOCK:
      return {-5, 12, 0.6};
    default:
      return TilesInfo::isJamBottleTile(type) ? Pose{0, 5, 0.6} : Pose{0, 0, 0.7};
  }
}

bool isArrow(int type) {
  return type == TilesInfo::TILE_NOCOLOR_VERT_ARROW || type == TilesInfo::TILE_NOCOLOR_HOR_ARROW;
}

}  // namespace

void TaskCell::build() {
  createContent(nullptr, Point{adaptSize(position_.x), adaptSize(position_.y)});
  createBack();
  _taskImage = content->addChild(ObjectsCreator::crateForTask(_colorNum));
  iconPose().set(*_taskImage);
  _taskImage->setRotation(MMath::degToRad(ICON_ROTATION));
  _textField = TextUtil::createVornTxt(0, TEXT_TOP, "", TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_52,
                                       Align::left, TEXT_WIDTH);
  content->addChild(_textField);
  updateText();
}

void TaskCell::destroy() {
  onCompleteAnim.destroy();
  View::destroy();
}

void TaskCell::createBack() {
  const auto back = ImageUtil::createMeshBatch();
  const auto middle = ImageUtil::createImage(commonAtlas(), "task_counter_e2", Point{60, 26});
  // 60 + 102 = 162, where the right end begins.
  middle->setWidth(adaptSize(102));
  back->add(*middle);
  back->add(*ImageUtil::createImage(commonAtlas(), "task_counter_e1", Point{162, 26}));
  back->add(*ImageUtil::createImage(commonAtlas(), "task_counter_e1", Point{60, 26}, -1));
  _backMesh = content->addChild(back);
}

// For a goal of horizontal arrows, a vertical one gives false here but true in isEqualType.
bool TaskCell::wants(int tileType) const {
  return tileType == _colorNum || (_colorNum == TilesInfo::TILE_NOCOLOR_VERT_ARROW && isArrow(tileType));
}

bool TaskCell::isEqualType(int tileType) const {
  return tileType == _colorNum || (isArrow(_colorNum) && isArrow(tileType));
}

// The middle of the number, relative to the content's parent; TaskPanel adds its own position.
Point TaskCell::getFlyEndPoint() const {
  return {content->x() + _textField->x() + _textField->width() / 2,
          content->y() + _textField->y() + _textField->height() / 2};
}

// For a type that rests at {0, 0, 0.7}, iconPose(-18, -14, 0.1) gives {-18, -14, 0.8}.
Pose TaskCell::iconPose(double right, double down, double growth) const {
  const Pose rest = restingPose(_colorNum);
  return {rest.x + right, rest.y + down, rest.scaleX + growth};
}

void TaskCell::setGrabbedViewCount(int count) {
  _grabbedViewCount = count;
  // The exchange lets the closing start once, even if deliveries go past the goal.
  if (count >= _goalCount && !std::exchange(_isTaskDone, true)) startCompleteAnim();
  updateText();
  // popIcon removes the icon's tweens; once the closing has begun, that would cut it off and
  // onCompleteAnim would not come.
  if (!_isTaskDone) popIcon();
}

void TaskCell::updateText() {
  _textField->setText(std::to_string(std::max(_goalCount - _grabbedViewCount, 0)));
  _textField->setX(adaptSize(TEXT_MIDDLE) - _textField->width() / 2);
}

// The way up takes 0.233 * 0.285 = 0.066 s, the way down the other 0.167 s. A new delivery
// replaces a pop that is still running.
void TaskCell::popIcon() {
  const auto up = iconPose(-18, -14, 0.1).reach(_taskImage, POP_TIME * POP_RISE);
  const auto down = iconPose().reach(_taskImage, POP_TIME * (1 - POP_RISE));
  up->to(Prop::rotation, MMath::degToRad(POP_ROTATION));
  down->to(Prop::rotation, MMath::degToRad(ICON_ROTATION));
  loc()->gameJuggler->removeTweens(_taskImage);
  loc()->gameJuggler->add(up->then(down));
}
