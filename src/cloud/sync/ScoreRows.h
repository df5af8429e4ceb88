#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/sync/Turns.h"

// The player's best results on the backend, one row a level. Their requests take turns, so that two syncs
// never both upload a level, and none brings back what a reset is deleting.
class ScoreRows : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void syncScores();  // hands the rows to the application, which answers with what they lack
  void createNewLevelScores(std::vector<LevelScoreData> results);
  void updateCloudLevelScores(const std::vector<LevelScoreData>& results);
  void removeLevelData(const std::string& playerId, bool isForced = false);  // the own only when forced
  void overtake() { turns_.overtake(); }

 private:
  void cloudScoresReceived(const std::vector<Value>& rows);

  Turns turns_;
};
