#pragma once
#include "editor/dialogs/EditorDialog.h"

class ContiniusTilesIndicatorPanel;
class ElementCountPanel;
class PercentPanel;

// The level's goals, colours, stars, and how its nuts, bubbles, jars and eggs come.
class TasksCreationDialog : public EditorDialog {
 public:
  explicit TasksCreationDialog(bool hasNuts = false, bool hasBubbles = false)
      : hasNuts_(hasNuts), hasBubbles_(hasBubbles) {}
  void step() override;

  Ref<ElementCountPanel> grid;
  Ref<PercentPanel> percentsPanel;
  std::vector<Ref<ContiniusTilesIndicatorPanel>> rulePanels;  // from the left

 private:
  void createBody() override;
  void showRules();
  void onOk() override;

  bool hasNuts_, hasBubbles_;
};
