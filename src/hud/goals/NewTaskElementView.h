#pragma once
#include "framework/View.h"

// A bubble that shows the goal of the next child. It moves on the main clock.
class NewTaskElementView : public View {
 public:
  explicit NewTaskElementView(int tileType) : _taskType(tileType) {}
  void build() override;  // hidden
  void destroy() override;

  int taskType() const { return _taskType; }
  void openingAnimation();
  void hideAnimation();  // ends in destroy()

 private:
  void openPicture();
  void stopMoving();

  int _taskType;
  Ref<Node> _statBack;
  Ref<Container> _elementObj;
};
