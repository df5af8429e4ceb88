#pragma once
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "platform/base/Object.h"
#include "platform/data/Picture.h"
#include "platform/data/Value.h"

// What the cloud client is started with.
struct InitCloudData {
  std::string gameName;  // names its local record
  int gameVersion = 0;
  std::string parseURL, parsePathURL, parseSecretKey;  // the backend and the build's application id
  std::string Facebook_AppID;
  std::string deviceId;
  int maxDoneLevel = 0;  // of the saved state: a win that the last run could not tell any more
  int start_diamond_count = 0, Facebook_bonus_count = 0, Invite_bonus_cnt = 0;
  bool isCheapIAP = false;  // as last known on this device
  std::string devicePlatform;
};

// Boosters that the server grants a player.
struct FreeBoosters {
  int designerBoostCount = 0, colorBoostCount = 0, painterBoostCount = 0, icecreamBoostCount = 0;
};

// Invited friends who joined, and what they are worth in diamonds.
struct InviteReward {
  Value players;  // list of objects: objectId, name, maxDoneLevel, fbId
  int count = 0;
};

// The result of one level, on the device or in the cloud.
struct LevelScoreData {
  int levelNum = 0;  // from 0
  int scores = 0, stars = 0;
  std::string lvlID;  // of the backend's row; empty for a new one
};

namespace Util {
// The results to upload: every level with a score that is not in `exeptNums`. With `lvlIDs`, only the
// levels that it names a row for.
std::vector<LevelScoreData> createLvlScoreData(const std::vector<int>& scores, const std::vector<int>& stars,
                                               const std::map<int, std::string>* lvlIDs = nullptr,
                                               const std::set<int>& exeptNums = {});
}  // namespace Util

// How an attempt at a level ended; becomes a Victories or Failures row.
struct LevelStatsData {
  int levelNum = 0, levelVersion = 0, leftMoves = 0;
  int maxDoneLevel = 0;  // after this result
  int scores = 0, stars = 0;
  int continues = 0;  // extra moves bought: in all, and at which offer
  int continues_one = 0, continues_two = 0, continues_three = 0, continues_next = 0;
  int totalScore = 0, totalStars = 0;
  int designerBoost = 0, colorBoost = 0, painterBoost = 0, icecreamBoost = 0;
  int popBomb = 0, arrowBomb = 0, crossBomb = 0, colorBomb = 0;
  std::optional<double> fuuu;  // a loss: goals done / all goals
  std::optional<int> loses;    // a win: the losses before it
};

// A friend's best result at one level.
struct FriendScore {
  std::string fbId, name;
  int scores = 0, stars = 0;
};

// A friend of the social network, or the player's own picture.
struct FriendData : Object {
  static Ref<FriendData> createFriendDataFromCloudObject(const Value& player);
  static std::string pictureAddress(const std::string& id);  // empty when the build names no host

  std::string id, name, pictureURL;
  int maxDoneLevel = 0;
  std::shared_ptr<const Picture> bitmap;  // none until it is loaded
};

struct ErrorRecord {
  int version = 0;
  std::string message;
  std::optional<int> id;
  std::optional<std::string> name, stacktrace;
  std::string description;  // what the game was doing: name=value pairs joined by "&"
};
