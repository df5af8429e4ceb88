#pragma once
#include <vector>

#include "cloud/dialogs/LeaderBoardData.h"
#include "framework/Controller.h"

class BaseDialog;
class Container;
class LeaderBoardScroller;

// The strip below a level's dialog that ranks the player among the friends, by the scores that the cloud
// has cached. The dialog makes it when isLeaderBoardAvalible(), and destroys it.
class AssemblyLeaderBoard : public Controller {
 public:
  // The level is counted from 0. `defWidth`: of the dialog's art, in stage units; -1 for none.
  AssemblyLeaderBoard(Ref<Container> panel, int levelNum, BaseDialog* dialog, double defWidth = -1);
  void build() override;
  void destroy() override;

  const std::vector<LeaderBoardData>& cells() const { return cells_; }

 private:
  void rank();

  Ref<Container> panel_;
  int levelNum_;
  WeakRef<BaseDialog> dialog_;
  double defWidth_;
  std::vector<LeaderBoardData> cells_;
  Ref<LeaderBoardScroller> scroller_;
};
