/*
 * Keeps the player's friendships, the friends' data and their level scores in step with the
 * backend. saveFriendships() adds the missing rows and then calls getAllFriends(), which turns the
 * rows into ids, the ids into players, and the players into entries of cloud.friendsData. Known
 * friends are updated in place, while new ones join only once their picture has loaded.
 */
#include "cloud/social/Friends.h"

#include <algorithm>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"

std::vector<std::string> Friends::friendsIn(const std::vector<Value>& friendships) const {
  std::vector<std::string> ids;
  for (const Value& row : friendships) {
    const std::string writer = Rows::text(row, "playerFbId");
    // A friendship is one row that either side may have written, so the friend is whichever id is
    // not ours. For player A, the row A-B gives B and the row C-A gives C.
    const std::string id = writer == state.facebookUserId ? Rows::text(row, "friendId") : writer;
    if (!id.empty()) ids.push_back(id);
  }
  return ids;
}

void Friends::saveFriendships(std::vector<std::string> ids) {
  workers().parseDB.getAllFriendships([this, ids](const Answer& answer) mutable {
    // Without a full answer the known friends cannot be told from new ones, and saving would write
    // rows that already exist.
    if (!answer.isDone()) return;
    for (const auto& known : friendsIn(answer.rows)) std::erase(ids, known);
    workers().parseDB.saveFriendships(ids, [this](const Answer&) { getAllFriends(); });
  });
}

void Friends::getAllFriends() {
  workers().parseDB.getAllFriendships([this](const Answer& answer) {
    // Having no friends is an outcome too; the event still goes out, so listeners are not left
    // waiting.
    if (answer.rows.empty()) return tellWhenActive(cloud.Event_FB_FriendsPicturesLoaded);
    workers().parseDB.findPlayersByFbIds(
        friendsIn(answer.rows), [this](const Answer& players) { onAllFriendsReceived(players.rows); });
  });
}

void Friends::onAllFriendsReceived(const std::vector<Value>& players) {
  AvatarLoader::People fresh;
  for (const Value& row : players) {
    const auto seen = FriendData::createFriendDataFromCloudObject(row);
    if (const auto known = cloud.getFriendDataByFriendFBID(seen->id)) {
      // A friend has passed the player if they were noted as behind and are now strictly ahead.
      // With the player at 20, a friend who goes from 18 to 21 counts, one who reaches 20 does
      // not. Taking the id off the list keeps the same overtaking from being noted twice.
      if (seen->maxDoneLevel > state.maxDoneLevel && std::erase(state.friendsBehindYouIds, seen->id) > 0)
        friendsBeatenYouIds.push_back(seen->id);
      known->maxDoneLevel = seen->maxDoneLevel;
    } else if (!seen->id.empty()) {
      fresh.push_back(seen);
    }
  }
  noteFriendsBehind();
  if (fresh.empty()) return tellWhenActive(cloud.Event_FB_FriendsPicturesLoaded);
  pictures_.loadImages(fresh, [this](const AvatarLoader::People& loaded) {
    // Another answer may have added the same person while the pictures were loading, hence the
    // second look. Someone whose picture failed is not in this list and stays unknown until a
    // later getAllFriends() tries again.
    for (const auto& person : loaded)
      if (!cloud.getFriendDataByFriendFBID(person->id)) cloud.friendsData.push_back(person);
    tellWhenActive(cloud.Event_FB_FriendsPicturesLoaded);
  });
}

void Friends::noteFriendsBehind() {
  // With no friends loaded yet, the stored list is kept, since it is what the next comparison
  // needs.
  if (cloud.friendsData.empty()) return;
  state.friendsBehindYouIds.clear();
  for (const auto& person : cloud.friendsData)
    if (person->maxDoneLevel <= state.maxDoneLevel) state.friendsBehindYouIds.push_back(person->id);
  save();
}

void Friends::loadScores(int level, const std::vector<std::string>& ids) {
  workers().parseDB.getCloudScoresByLevelNumWithinFriends(level, ids, [this, level](const Answer& answer) {
    for (const Value& row : answer.rows) {
      const FriendScore result{Rows::text(row["playerId"], "fbId"), Rows::text(row["playerId"], "name"),
                               Rows::count(row, "scores").value_or(0), Rows::stars(row)};
      if (result.fbId.empty()) continue;
      auto& cached = loadedScoresDataByLevels[level];
      // Each friend has one entry per level and keeps the higher score: with 500 cached, an answer
      // of 300 changes nothing.
      if (const auto known = std::ranges::find(cached, result.fbId, &FriendScore::fbId);
          known != cached.end())
        known->scores = std::max(known->scores, result.scores);
      else
        cached.push_back(result);
    }
    tell(cloud.Event_FriendsLevelsScoresLoaded);
  });
}

void Friends::forget() {
  state.friendsBehindYouIds.clear();
  loadedScoresDataByLevels.clear();
  cloud.friendsData.clear();
}
