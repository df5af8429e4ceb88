/*
 * Moves level results between the application and the backend's rows. A sync reads the rows and
 * tells the application, which may upload better results while it is being told; hasLacked_
 * records that, and storeAll reads again until a read leads to no upload. Reads and writes go
 * through turns_, and each change first overtakes a read under way, whose rows would be out of
 * date. Long lists are sent in batches whose answers are joined into one.
 */
#include "cloud/sync/ScoreRows.h"

#include <algorithm>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "rules/player/AppData.h"

namespace {

constexpr int BEST_SCORE = Rows::LARGEST / AppData::LEVEL_COUNT * 2;  // so that the total of all levels fits

// Sends the list in parts of a batch, and answers when all have been answered: done if each was.
void inParts(const std::vector<Value>& list, const std::function<void(std::vector<Value>, OnAnswer)>& send,
             const OnAnswer& answered) {
  std::vector<std::vector<Value>> parts;
  for (const Value& one : list) {
    if (parts.empty() || parts.back().size() == ParseDB::BATCH_SIZE) parts.emplace_back();
    parts.back().push_back(one);
  }
  // Without parts no answer would ever come back, and the turn that waits for it would block the
  // line, so an empty list is answered at once.
  if (parts.empty()) return answered({Answer::Outcome::done});
  // The counter and the result are shared by the callbacks, which may run after this function has
  // returned.
  const auto open = std::make_shared<std::size_t>(parts.size());
  const auto worst = std::make_shared<Answer>(Answer{Answer::Outcome::done});
  for (const auto& part : parts)
    send(part, [=](const Answer& answer) {
      // One failed part makes the whole list fail; if several fail, the last failure to come in is
      // the one reported.
      if (!answer.isDone()) *worst = answer;
      if (--*open == 0) answered(*worst);
    });
}

}  // namespace

void ScoreRows::syncScores(OnAnswer onAnswer) {
  const auto download = [this](OnAnswer answered) {
    if (!cloud.isCloudCreated()) return answered({Answer::Outcome::missing});
    // The turn lasts until the application has heard the answer.
    workers().parseDB.getAllCloudScoresByPlayerId(
        state.playerId, [this, answered](const Answer& answer) { whenActive([=] { answered(answer); }); });
  };
  turns_.read(download, [this, onAnswer](const Answer& answer) {
    // The rows must be handed out before onAnswer runs, since storeAll looks at hasLacked_ there.
    if (answer.isDone()) cloudScoresReceived(answer.rows);
    if (onAnswer) onAnswer(answer);
  });
}

void ScoreRows::storeAll(OnAnswer onAnswer, int reads) {
  syncScores([=, this](const Answer& answer) {
    // A failed read ends the attempt with its own answer. With reads = 3, rows that still lack
    // something after the third read are answered as refused.
    if (!answer.isDone() || !hasLacked_) return onAnswer(answer);
    reads > 1 ? storeAll(onAnswer, reads - 1) : onAnswer({Answer::Outcome::refused});
  });
}

void ScoreRows::cloudScoresReceived(const std::vector<Value>& rows) {
  std::vector<LevelScoreData> results;
  for (const Value& row : rows) {
    const double level = row.number("levelNum").value_or(-1);
    // A missing number becomes -1 and is dropped; the negated form also drops NaN, for which both
    // comparisons are false.
    if (!(level >= 0 && level < AppData::LEVEL_COUNT)) continue;
    results.push_back({static_cast<int>(level), Rows::count(row, "scores", BEST_SCORE).value_or(0),
                       Rows::stars(row), Rows::id(row)});
    // Counts levels from one while rows count from zero: a row for level 4 raises this to at least
    // 5.
    state.maxUploadedLevel = std::max(state.maxUploadedLevel, results.back().levelNum + 1);
  }
  // Cleared before the application is told, because an upload made in response sets it again.
  hasLacked_ = false;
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
  hasLacked_ = true;
  turns_.overtake();
  turns_.write([this, requests](OnAnswer answered) {
    inParts(
        requests,
        [this](const auto& part, OnAnswer onPart) { workers().parseDB.runBatchRequests(part, onPart); },
        answered);
  });
}

void ScoreRows::removeLevelData(const std::string& playerId, bool isForced) {
  if (playerId.empty() || (playerId == state.playerId && !isForced)) return;
  turns_.overtake();
  turns_.write([this, playerId](OnAnswer answered) {
    // Reading and deleting share one write turn, so no sync can read the rows halfway through the
    // deletion.
    workers().parseDB.getAllCloudScoresByPlayerId(playerId, [this, answered](const Answer& answer) {
      inParts(
          answer.rows,
          [this](const auto& part, OnAnswer onPart) {
            workers().parseDB.removeLevelDataObjects(part, onPart);
          },
          answered);
    });
  });
}
