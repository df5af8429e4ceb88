#pragma once
#include <vector>

#include "cloud/dialogs/LeaderBoardData.h"
#include "framework/View.h"

class BaseDialog;

// The leaderboard's cells in a row that follows the finger.
class LeaderBoardScroller : public View {
 public:
  LeaderBoardScroller(std::vector<LeaderBoardData> cells, WeakRef<BaseDialog> dialog, double width)
      : data_(std::move(cells)), dialog_(std::move(dialog)), width_(width) {}
  void build() override;
  void destroy() override;

  double maxNonVisHorizontalScroll() const;  // the width of all cells

 private:
  std::vector<LeaderBoardData> data_;
  WeakRef<BaseDialog> dialog_;
  double width_;
  std::vector<Ref<View>> cells_;
};
