#pragma once
#include "editor/dialogs/EditorDialog.h"

class TaskElem;
struct ElementTask;

// The order in which the goals come. One can be split into two and joined again; each kind keeps its total.
class TasksSortingDialog : public EditorDialog {
 public:
  const std::vector<Ref<TaskElem>>& cells() const { return cells_; }

 private:
  void createBody() override;
  void onOk() override;

  void onChangeIndex(const Ref<TaskElem>& cell, int way);
  void onSplit(const Ref<TaskElem>& cell);
  void onConnect(const Ref<TaskElem>& cell);
  void onShareCount(const Ref<TaskElem>& cell, int way);

  void insert(int place, const ElementTask& task);
  void give(const Ref<TaskElem>& cell, int way, int count);  // to the nearest of its kind, if there is one
  void layOut();

  std::vector<Ref<TaskElem>> cells_;
};
