#pragma once
#include "framework/View.h"

// A bubble that shows the goal of the next child. It moves on the main clock.
class NewTaskElementView : public View {
 public:
  explicit NewTaskElementView(int tileType, bool show = false) : _taskType(tileType), _state(show) {}
  void build() override;
  void destroy() override;

  int taskType() const { return _taskType; }
  int state() const { return _state; }  // 1 while it stands open, else 0
  void openingAnimation();
  void hideAnimation();  // ends in destroy()

 private:
  void openPicture();
  void onOpened() { _state = 1; }
  void stopMoving();

  int _taskType;
  int _state;
  Ref<Node> _statBack;
  Ref<Container> _elementObj;
};
