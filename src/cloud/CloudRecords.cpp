/*
 * Turns plain score lists and backend rows into the records that the cloud code passes around.
 */
#include "cloud/CloudRecords.h"

#include "cloud/backend/Rows.h"
#include "platform/data/Address.h"
#include "platform/data/Settings.h"

std::vector<LevelScoreData> Util::createLvlScoreData(const std::vector<int>& scores,
                                                     const std::vector<int>& stars,
                                                     const std::map<int, std::string>* lvlIDs,
                                                     const std::set<int>& exeptNums) {
  std::vector<LevelScoreData> results;
  for (int level = 0; level < std::ssize(scores); ++level) {
    // The index is the level number, and a score of 0 means no result. Scores {300, 0, 500} with 2
    // in exeptNums leave level 0 alone. `stars` needs an entry for each level that gets through.
    if (scores[level] == 0 || exeptNums.contains(level) || (lvlIDs && !lvlIDs->contains(level))) continue;
    results.push_back({level, scores[level], stars[level], lvlIDs ? lvlIDs->at(level) : ""});
  }
  return results;
}

Ref<FriendData> FriendData::createFriendDataFromCloudObject(const Value& player) {
  const auto person = make<FriendData>();
  person->id = Rows::text(player, "fbId");
  person->name = Rows::text(player, "name");
  // Built from the id, so the id must be set first.
  person->pictureURL = pictureAddress(person->id);
  person->maxDoneLevel = Rows::maxDoneLevel(player);
  return person;
}

std::string FriendData::pictureAddress(const std::string& id) {
  const std::string host = setting("socialGraphHost");
  // The id is encoded because it becomes a part of the path.
  return host.empty() ? "" : "https://" + host + "/" + percentEncode(id) + "/picture?type=large";
}
