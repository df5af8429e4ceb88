#pragma once
#include "editor/dialogs/grids/PercentCell.h"

// The percentages of the first and the third star of the editor's level.
class PercentPanel : public EditorPart {
 public:
  using EditorPart::EditorPart;
  void build() override;
  void updateCounts();
  std::vector<int> getPercents() const { return {cells_[0]->percent(), cells_[1]->percent()}; }

 private:
  std::vector<Ref<PercentCell>> cells_;
};
