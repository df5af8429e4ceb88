#pragma once
#include "rules/grid/StoneBase.h"
#include "rules/levels/SpecialElemsTask.h"

class EditorLocation;
class EditorPanel;

// One use of a tool on one cell.
class EditorBrush {
 public:
  EditorBrush(EditorLocation& editor, const EditorPanel& tool, Ref<StoneBase> tapped)
      : editor_(editor), tool_(tool), tapped_(std::move(tapped)), cell_(tapped_->coordinats()) {}
  void apply();

 private:
  template <class Kind>
  const Kind* toolAs() const {
    return dynamic_cast<const Kind*>(&tool_);
  }
  void selectObject();
  bool paintObject();  // these three: whether it is a tool of their kind
  bool paintBack();
  void paintStone();
  bool place(int type, SpecialElemsTask::Dimensions size, std::vector<ElementTask> tasks = {});

  EditorLocation& editor_;
  const EditorPanel& tool_;
  const Ref<StoneBase> tapped_;  // off the board once its object is removed
  const Cell cell_;
};
