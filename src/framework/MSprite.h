#pragma once
#include <optional>

#include "basics/EventSender.h"
#include "platform/display/Container.h"
#include "platform/display/Touch.h"

// A container that tells taps and swipes. Its hooks are called beside its signals; an override calls
// the base.
class MSprite : public Container {
 public:
  static constexpr const char* SWIPE_UP = "sw_up";
  static constexpr const char* SWIPE_RIGHT = "sw_right";
  static constexpr const char* SWIPE_DOWN = "sw_down";
  static constexpr const char* SWIPE_LEFT = "sw_left";
  static constexpr double MIN_FOR_SWIPE = 25;  // stage units, at every scale factor

  explicit MSprite(bool isTouchable = false) : isTouchable_(isTouchable) {}
  void build() override;
  void dispose() override;

  // In stage units; none without a touch.
  static std::optional<Point> getMouseGlobalPosition(const Touch* touch);

  Point pressPos;  // where the press began, in stage units
  EventSender onPress{this};
  EventSender onClick{this};        // const Touch&; ends every press, also a swipe
  EventSender onDoubleClick{this};  // const TouchEvent&
  EventSender onMoved{this};        // const TouchEvent&
  EventSender onRollOver{this}, onReleaseOutSide{this};
  EventSender onRollOut{this};    // const TouchEvent*: the pointer has left; none at the end of a press
  EventSender onSwipeSide{this};  // one of the SWIPE texts; at most one a press

 protected:
  virtual void rollOutHandler() {}
  virtual void rollOverHandler() {}
  virtual void pressHandler() { onPress.dispatch(); }
  virtual void clickHandler() {}
  bool isPressed_ = false;

 private:
  void onTouched(const TouchEvent& event);
  void onBegan(const Touch& touch);
  void onEnded(const TouchEvent& event, const Touch& touch);
  void testSwipe(Point place);

  bool isTouchable_;
  bool isSwiped_ = false;
  bool isRolledOver_ = false;
};
