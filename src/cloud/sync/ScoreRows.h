#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/sync/Turns.h"

// The player's best results on the backend, one row a level. Their requests take turns, so that two syncs
// never both upload a level, and none brings back what a reset is deleting.
class ScoreRows : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  // Hands the rows to the application, which answers with what they lack.
  void syncScores(OnAnswer onAnswer = {});
  void storeAll(OnAnswer onAnswer, int reads = 3);  // done as soon as a read finds that they lack nothing
  void createNewLevelScores(std::vector<LevelScoreData> results);
  void updateCloudLevelScores(const std::vector<LevelScoreData>& results);
  void removeLevelData(const std::string& playerId, bool isForced = false);  // the own only when forced
  void overtake() { turns_.overtake(); }

 private:
  void cloudScoresReceived(const std::vector<Value>& rows);

  Turns turns_;
  bool hasLacked_ = false;  // the rows that were read last
};
