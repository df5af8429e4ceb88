/*
 * Shows a goal once its child has lifted it and closes it when it is met. CharacterBase places the
 * content and then calls setTaskVisible; after a short unfolding, show() puts the plate on the
 * panel. Deliveries go on to TaskCell and make the child react as well. The tweens run on the
 * level's clock.
 */
#include "hud/goals/ElementTaskCell.h"

#include "actions/effects/AnimationHelper.h"
#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/VornTextField.h"
#include "hud/goals/CharacterBase.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"

namespace {
constexpr double SHOW_DELAY = 0.2, TEXT_FADE = 0.2;
constexpr Pose IN_THE_HANDS{5, -189, 0.58, 1.027};
}  // namespace

void ElementTaskCell::setTaskVisible() {
  const auto unfolding =
      AnimationHelper::play("mm_task_counter_start_anim", {content->x(), content->y()}, {}, target.lock());
  unfolding->movie()->setScale(1);  // it turns into the plate, which does not grow with the board's cells
  addDelayedCall(loc()->gameJuggler, SHOW_DELAY, bind(this, &ElementTaskCell::show));
}

void ElementTaskCell::show() {
  Clock& clock = *loc()->gameJuggler;
  target.lock()->addChild(content);
  // From here on TaskPanel may reserve for this cell, 0.2 s after setTaskVisible.
  isVisible = true;

  IN_THE_HANDS.set(*_taskImage);
  Pose stretched = iconPose(0, 6);
  stretched.scaleY += 0.1;
  clock.add(stretched.reach(_taskImage, 0.06)->then(iconPose().reach(_taskImage, 0.11)));
  _textField->setAlpha(0);
  clock.add(make<Tween>(_textField, TEXT_FADE)->to(Prop::alpha, 1));
}

void ElementTaskCell::setGrabbedViewCount(int count) {
  // The delivery that meets the goal also sends STATE_TASK_DONE, from startCompleteAnim, and the
  // child lets that one win.
  if (const auto child = character.lock()) child->request(CharacterBase::STATE_TAKE_ELEM);
  TaskCell::setGrabbedViewCount(count);
}

void ElementTaskCell::startCompleteAnim() {
  Clock& clock = *loc()->gameJuggler;
  _backMesh->setVisible(false);
  const auto burst = ImageUtil::createOnePlayMovie("mm_task_counter_done_anim", app()->animLib);
  content->addChild(burst, 0);
  clock.add(burst);

  const auto jump = iconPose(-20, -100, 0.274).reach(_taskImage, 0.06);
  const auto sink = iconPose(36, -36, 0.1).reach(_taskImage, 0.25);
  const auto fade = make<Tween>(_taskImage, 0.08)->to(Prop::alpha, 0);
  fade->onEnd(bind(this, &ElementTaskCell::animHideDone));
  // Ends a pop still under way. The new tweens join the clock afterwards, or they would be removed
  // as well. They take 0.06 + 0.25 + 0.08 = 0.39 s, then animHideDone lets TaskPanel destroy the
  // cell.
  clock.removeTweens(_taskImage);
  clock.add(jump->then(sink->then(fade)));
  clock.add(make<Tween>(_textField, TEXT_FADE)->to(Prop::alpha, 0));

  app()->snd->playSound(SoundManager::SND_TaskComplete);
  if (const auto child = character.lock()) child->request(CharacterBase::STATE_TASK_DONE);
}
