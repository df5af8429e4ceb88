#pragma once
#include "framework/View.h"

class Movie;

// Sends the five bought moves to the counter as bubbles; each adds its move when it lands.
class MoveCreator : public View {
 public:
  static constexpr double STEP_TIME = 0.35;  // seconds between two bubbles
  static constexpr int MOVE_COUNT = 5;

  explicit MoveCreator(Point start) : start_(start) {}  // stage units
  void build() override;
  void nextFlying();  // starts it

  EventSender finishEvent{this};  // the last one has landed

 private:
  void launch();
  void createBubble();
  void onLanded();

  const Point start_;
  Ref<Movie> tapMovie_;
  int launched_ = 0, landed_ = 0;
};
