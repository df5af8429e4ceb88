#pragma once
#include "framework/View.h"

class VornTextField;

// A ticket that says how many goals still wait outside.
class TasksCountPanel : public View {
 public:
  explicit TasksCountPanel(int count) : _tasksCount(count) {}
  void build() override;
  void updateCount(int count);  // the ticket is pulled in and comes back with the new number

 private:
  void showCount();

  int _tasksCount;
  Ref<VornTextField> _textField;
  Ref<Node> _paperImg;
};
