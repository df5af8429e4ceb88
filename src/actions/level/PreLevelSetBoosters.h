#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/MatchesNewData.h"

// Puts the start boosters on the board, one after the other.
class PreLevelSetBoosters : public BaseAction {
 public:
  // One record of one cell for each booster, whose kind is its matchType. onEnd comes before the end signal.
  explicit PreLevelSetBoosters(MatchesNewData boosters, Callback onEnd = {})
      : boosters_(std::move(boosters.matches)), onEnd_(std::move(onEnd)) {}

 private:
  void run() override;
  void placeNext();
  void onPlaced();
  void onFinishDelay() override;

  std::vector<OneMatchData> boosters_;
  Callback onEnd_;
  std::size_t started_ = 0, placed_ = 0;
};
