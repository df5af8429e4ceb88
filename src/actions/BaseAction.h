#pragma once
#include <string>

#include "basics/EventSender.h"
#include "framework/Controller.h"

class ActionHandlerNew;

// One change of the board. The handler lists the actions of a wave and starts them; the board settles
// when the last one has ended. So every way through an action must lead to onFinishDelay().
class BaseAction : public Controller {
 public:
  int priority = 0;  // the higher one starts first
  bool isStarted = false;
  EventSender endEvent{this};  // only the first end of a listed action is heard

  void doAction();  // starts it; a second call does nothing
  std::string toString() const;
  // Cancels the pending call. Recorded delayed calls, tweens and movies go on and may still call back.
  void destroy() override;

  static void addAndStart(const Ref<BaseAction>& action);  // as a part of the wave
  static Clock& levelClock();
  static ActionHandlerNew& handler();

 protected:
  virtual std::string name() const;  // for the cheat menu
  virtual void run() = 0;
  virtual void onFinishDelay();  // the end

  // The one pending call, on the level clock; a new one takes the place of the last.
  void continueAfter(double seconds, Callback next);
  void endAfter(double seconds);
  void destroyDelayCall();

  static void playSound(const char* name);
  void playSoundAfter(double seconds, const char* name);  // also when the action has ended by then

 private:
  WeakRef<DelayedCall> delayCall_;
};
