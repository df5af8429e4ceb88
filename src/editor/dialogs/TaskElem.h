#pragma once
#include "editor/panels/EditorPart.h"
#include "rules/levels/ElementTask.h"

// One goal in the list of their order, with the buttons that move, split and join it.
class TaskElem : public EditorPart {
 public:
  static constexpr int UP = -1, DOWN = 1;  // the way through the list

  explicit TaskElem(const ElementTask& task) : EditorPart({}), task_(task) {}
  void build() override;

  const ElementTask& task() const { return task_; }
  void setGoalCount(int count);
  void setIndex(int index);

  EventSender onChangeIndex{this}, onShareCount{this};  // UP or DOWN
  EventSender onPressSplit{this}, onConnect{this};

 private:
  void addButton(const char* text, Point corner, EventSender TaskElem::*signal, int way = 0,
                 double width = 60, Colour colour = 0);

  ElementTask task_;
  Ref<VornTextField> countText_, indexText_;
};
