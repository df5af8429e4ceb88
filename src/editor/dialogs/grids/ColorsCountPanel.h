#pragma once
#include "editor/dialogs/grids/BaseCell.h"

// The colours of one column. Only those of the level can be changed.
class ColorsCountPanel : public EditorPart {
 public:
  ColorsCountPanel(Point position, std::vector<int> levelColors, std::vector<int> columnColors)
      : EditorPart(position), levelColors_(std::move(levelColors)), colors_(std::move(columnColors)) {}
  void build() override;

  void setDefaultColors();
  const std::vector<int>& colors() const { return colors_; }
  const std::vector<Ref<BaseCell>>& cells() const { return cells_; }

 private:
  void onTick(const Ref<BaseCell>& cell);

  std::vector<int> levelColors_, colors_;
  std::vector<Ref<BaseCell>> cells_;
};
