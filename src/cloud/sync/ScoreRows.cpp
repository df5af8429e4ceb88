#include "cloud/sync/ScoreRows.h"

#include <algorithm>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "rules/player/AppData.h"

namespace {
constexpr int BEST_SCORE = Rows::LARGEST / AppData::LEVEL_COUNT * 2;  // so that the total of all levels fits
}

void ScoreRows::syncScores() {
  const auto download = [this](OnAnswer answered) {
    if (!cloud.isCloudCreated()) return answered({Answer::Outcome::missing});
    // The turn lasts until the application has heard the answer.
    workers().parseDB.getAllCloudScoresByPlayerId(
        state.playerId, [this, answered](const Answer& answer) { whenActive([=] { answered(answer); }); });
  };
  turns_.read(download, [this](const Answer& answer) {
    if (answer.isDone()) cloudScoresReceived(answer.rows);
  });
}

void ScoreRows::cloudScoresReceived(const std::vector<Value>& rows) {
  std::vector<LevelScoreData> results;
  for (const Value& row : rows) {
    const double level = row.number("levelNum").value_or(-1);
    if (!(level >= 0 && level < AppData::LEVEL_COUNT)) continue;
    results.push_back({static_cast<int>(level), Rows::count(row, "scores", BEST_SCORE).value_or(0),
                       Rows::stars(row), Rows::id(row)});
    state.maxUploadedLevel = std::max(state.maxUploadedLevel, results.back().levelNum + 1);
  }
  tell(cloud.Event_SET_ScoreData, results);
  save();
  tell(cloud.Event_update_stars);
}

void ScoreRows::createNewLevelScores(std::vector<LevelScoreData> results) {
  std::erase_if(results, [](const LevelScoreData& result) { return result.scores == 0; });
  for (LevelScoreData& result : results) result.lvlID.clear();
  updateCloudLevelScores(results);
}

void ScoreRows::updateCloudLevelScores(const std::vector<LevelScoreData>& results) {
  if (results.empty() || !cloud.isCloudCreated()) return;
  std::vector<Value> requests;
  for (const LevelScoreData& result : results)
    requests.push_back(workers().parseDB.createBatchRequestForLevelData(result));
  turns_.overtake();
  turns_.write(
      [this, requests](OnAnswer answered) { workers().parseDB.runBatchRequests(requests, answered); });
}

void ScoreRows::removeLevelData(const std::string& playerId, bool isForced) {
  if (playerId.empty() || (playerId == state.playerId && !isForced)) return;
  turns_.overtake();
  turns_.write([this, playerId](OnAnswer answered) {
    workers().parseDB.getAllCloudScoresByPlayerId(playerId, [this, answered](const Answer& answer) {
      workers().parseDB.removeLevelDataObjects(answer.rows, answered);
    });
  });
}
