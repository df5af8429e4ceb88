#pragma once
#include <span>

#include "editor/dialogs/grids/ElementCell.h"
#include "rules/levels/ElementTask.h"

// A counter for each of some kinds, in rows of ten, and a button that enlarges them.
class GoalGrid : public EditorPart {
 public:
  // Goals of one kind are shown as their sum. Without colours the cells have no tick boxes.
  GoalGrid(Point position, std::span<const int> kinds, std::vector<ElementTask> tasks,
           const std::vector<int>* colors = nullptr)
      : EditorPart(position), kinds_(kinds), tasks_(std::move(tasks)), colors_(colors) {}
  void build() override;
  void step() override;
  const std::vector<Ref<ElementCell>>& cells() const { return cells_; }

 private:
  void onZoom();

  std::span<const int> kinds_;
  std::vector<ElementTask> tasks_;
  const std::vector<int>* colors_;  // read while it is built
  std::vector<Ref<ElementCell>> cells_;
  Ref<TextButton> zoomButton_;
  bool isScaled_ = false;
};
