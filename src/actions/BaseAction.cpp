/*
 * Carries an action from its start to its end. doAction() calls run() once, run() can lead through
 * timed steps with continueAfter(), and onFinishDelay() reports the end through endEvent.
 */
#include "actions/BaseAction.h"

#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "platform/base/ClassName.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"

void BaseAction::doAction() {
  // The flag is set before run(), so a call from within run() does nothing either.
  if (std::exchange(isStarted, true)) return;
  const auto alive = shared(this);  // it may end before run() returns
  run();
}

std::string BaseAction::name() const { return className(typeid(*this)); }

std::string BaseAction::toString() const { return name() + "; started:" + (isStarted ? "true" : "false"); }

void BaseAction::destroy() {
  destroyDelayCall();
  setShouldDestroy(true);
  Controller::destroy();
}

void BaseAction::addAndStart(const Ref<BaseAction>& action) {
  handler().addAction(action);
  action->doAction();
}

Clock& BaseAction::levelClock() { return *loc()->gameJuggler; }

ActionHandlerNew& BaseAction::handler() { return *loc()->actionHandler; }

void BaseAction::onFinishDelay() { endEvent.dispatch(); }

void BaseAction::continueAfter(double seconds, Callback next) {
  destroyDelayCall();
  // The callback owns the action and keeps it alive until the call is made or dropped. The action
  // holds the call only weakly, or the two would keep each other alive.
  delayCall_ = levelClock().call(seconds, [alive = shared(this), next = std::move(next)] { next(); });
}

void BaseAction::endAfter(double seconds) { continueAfter(seconds, bind(this, &BaseAction::onFinishDelay)); }

void BaseAction::destroyDelayCall() {
  if (const auto call = delayCall_.lock()) call->cancel();
}

void BaseAction::playSound(const char* name) { app()->snd->playSound(name); }

void BaseAction::playSoundAfter(double seconds, const char* name) {
  // Captures just the pointer, so the name must outlive the delay, as a string literal does.
  levelClock().call(seconds, [name] { playSound(name); });
}
