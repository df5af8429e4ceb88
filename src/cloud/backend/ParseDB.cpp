/*
 * Turns the cloud's questions about players, devices, level results and friends into Parse
 * requests, and each reply into an Answer. The named methods build on find, create, update and
 * remove; lists of changes become sub-requests that runBatchRequests sends in portions. The ids of
 * player, account and device come from the shared state at the time of the call, so callbacks that
 * write to the state first check that the player is still the same. A new device row must have its
 * id before the advertising id can be claimed for it.
 */
#include "cloud/backend/ParseDB.h"

#include <algorithm>

#include "cloud/backend/Parse.h"
#include "cloud/backend/Rows.h"
#include "services/KVMobileUtils.h"

namespace {

using Outcome = Answer::Outcome;

// The most rows that a query gives.
constexpr int ACCOUNT_ROWS = 100, FRIENDS = 50, FRIENDSHIPS = 200, OWN_RESULTS = 5000, RANKED_FRIENDS = 10;

Value limit(int rows) { return Value::object({{"limit", rows}}); }

Value among(const ParseDB::Ids& ids) { return Value::object({{"$in", Rows::list(ids)}}); }

Value activePlayers(const Value& fbId) { return Value::object({{"fbId", fbId}, {"fbActive", true}}); }

Value pointingTo(const Value& players) {
  return Value::object({{"$inQuery", Value::object({{"where", players}, {"className", "Player"}})}});
}

// An absent text is sent as an explicit null, so that it replaces an old value instead of leaving
// it in the row.
Value textOrNull(const std::optional<std::string>& text) { return text ? Value(*text) : Value(nullptr); }

// Rows that make no sense are left out; but only a really empty answer says that there are none.
Answer soundRows(std::vector<Value> rows, std::string (*needed)(const Value&)) {
  // Of three rows with one unusable, two come back as done. If all three are unusable the answer
  // is refused, so that damaged data does not pass for "no such row".
  const auto dropped = std::erase_if(rows, [&](const Value& row) { return needed(row).empty(); });
  return {dropped > 0 && rows.empty() ? Outcome::refused : Outcome::done, std::move(rows)};
}

}  // namespace

Callback ParseDB::onSuccess(OnAnswer onAnswer, std::function<Answer(const Value&)> read) const {
  return whileAlive([onAnswer, read](const Value& body) {
    if (onAnswer) onAnswer(read ? read(body) : Answer{Outcome::done});
  });
}

Callback ParseDB::onError(OnAnswer onAnswer) const {
  return whileAlive([onAnswer](const HttpFailure* failure) {
    if (!onAnswer) return;
    // No status means that nothing answered. A null failure, which stands for an empty answer,
    // goes on to the last line and becomes refused, as does a status such as 500.
    if (failure && !failure->status) return onAnswer({Outcome::unreachable});
    onAnswer({failure && failure->status == 404 ? Outcome::missing : Outcome::refused});
  });
}

void ParseDB::find(const std::string& className, const Value& params, const Value& where, OnAnswer onAnswer) {
  const auto read = [](const Value& body) {
    const auto results = body.list("results");
    return results ? soundRows(results->items(), Rows::id) : Answer{Outcome::refused};
  };
  Parse::Get(className, params, where, onSuccess(onAnswer, read), onError(onAnswer));
}

void ParseDB::create(const std::string& className, const Value& fields, OnAnswer onAnswer) {
  // The reply is itself the one row. Without an id it is dropped and the answer is refused, so a
  // done answer has a row at the front, which createNewDevice relies on.
  const auto read = [](const Value& body) { return soundRows({body}, Rows::id); };
  Parse::Post(className, fields, onSuccess(onAnswer, read), onError(onAnswer));
}

void ParseDB::update(const std::string& className, const std::string& id, const Value& fields,
                     OnAnswer onAnswer) {
  // Without an id nothing is sent and onAnswer is not called, unlike in remove, which then answers
  // missing at once.
  if (id.empty()) return;
  // A page that stands in the backend's place must not pass for a confirmation.
  const auto read = [](const Value& body) {
    const bool isSound = body.kind() == Value::Kind::object && !body.has("error");
    return Answer{isSound ? Outcome::done : Outcome::refused};
  };
  Parse::Put(className, id, fields, onSuccess(onAnswer, read), onError(onAnswer));
}

void ParseDB::remove(const std::string& className, const std::string& id, OnAnswer onAnswer) {
  if (!id.empty())
    Parse::Delete(className, id, onSuccess(onAnswer), onError(onAnswer));
  else if (onAnswer)
    onAnswer({Outcome::missing});
}

// Paths inside a batch begin with parsePathURL, whereas those of single requests get the server's
// root in front when they are sent.
Value ParseDB::subRequest(const char* method, const std::string& className, const std::string& id,
                          const Value& body) const {
  Value request = Value::object(
      {{"method", method}, {"path", cloud.startData().parsePathURL + Parse::path(className, id)}});
  if (!body.isMissing()) request.set("body", body);
  return request;
}

void ParseDB::runBatchRequests(const std::vector<Value>& requests, OnAnswer onAnswer) {
  // The loop does nothing for an empty list, so no reply would ever come. This answer is given
  // before the call returns.
  if (requests.empty() && onAnswer) onAnswer({Outcome::refused});
  for (std::size_t first = 0; first < requests.size(); first += BATCH_SIZE) {
    const std::size_t end = std::min(first + BATCH_SIZE, requests.size());
    // The last portion carries onAnswer, so that it is called once: two full portions and one
    // request more make three batches, and the third one reports.
    const OnAnswer waiting = end == requests.size() ? onAnswer : nullptr;
    Parse::Batch(Value::list({requests.begin() + first, requests.begin() + end}), onSuccess(waiting),
                 onError(waiting));
  }
}

// --- players

void ParseDB::findPlayer(const std::string& playerId, OnAnswer onAnswer) {
  // Asked as a search, so an unknown id gives done with no rows instead of missing.
  find("Player", {}, Value::object({{"objectId", playerId}}), std::move(onAnswer));
}

void ParseDB::getPlayersConToFB(OnAnswer onAnswer) {
  // Unlike activePlayers(), this also finds players whose fbActive is false.
  find("Player", limit(ACCOUNT_ROWS), Value::object({{"fbId", state.facebookUserId}}), std::move(onAnswer));
}

void ParseDB::findPlayersByFbIds(const Ids& friendsIds, OnAnswer onAnswer) {
  find("Player", limit(FRIENDS), activePlayers(among(friendsIds)), std::move(onAnswer));
}

// With 120 free diamonds, 30 of them unconfirmed, the row starts with 90; with 10 and 30 it starts
// with 0, not -20. The account fields start empty, for the profile to replace.
Value ParseDB::playerBasics() const {
  // The rest is added once the row is known: its answer may be lost, and a login find it later.
  const Diamonds confirmed = {std::max(0, state.purses.free - state.unconfirmed.free),
                              std::max(0, state.purses.bought - state.unconfirmed.bought)};
  const std::string& platform = cloud.startData().devicePlatform;
  return Value::object({{"maxDoneLevel", state.maxDoneLevel},
                        {"fbId", ""},
                        {"fbActive", false},
                        {"diamonds", confirmed.free},
                        {"realDiamond", confirmed.bought},
                        {"iOS", platform == "iOS"},
                        {"android", platform == "Android"},
                        {"isPaid", state.wasAnyPurchase},
                        {"isCheapIAP", state.isCheapIAP}});
}

void ParseDB::createNewPlayer(const Value& profile, OnAnswer onAnswer) {
  // The profile has to win over the basics: createNewEmptyPlayer replaces the level and both
  // purses this way.
  create("Player", Rows::joined(playerBasics(), profile), std::move(onAnswer));
}

void ParseDB::createNewEmptyPlayer(OnAnswer onAnswer) {
  createNewPlayer(Value::object({{"maxDoneLevel", 0},
                                 {"diamonds", cloud.startData().start_diamond_count},
                                 {"realDiamond", 0},
                                 {"fbReward", true}}),
                  std::move(onAnswer));
}

void ParseDB::updatePlayer(const Value& fields, OnAnswer onAnswer) {
  update("Player", state.playerId, fields, std::move(onAnswer));
}

void ParseDB::removePlayer(const std::string& playerId, bool isForced) {
  // The row of the current player is kept unless the caller forces its removal.
  if (isForced || playerId != state.playerId) remove("Player", playerId);
}

void ParseDB::markInvitedPlayers(const Ids& playersIds) {
  std::vector<Value> requests;
  for (const auto& id : playersIds)
    requests.push_back(subRequest("PUT", "Player", id, Value::object({{"wasInvited", true}})));
  runBatchRequests(requests);
}

// --- devices

void ParseDB::findDevices(const Value& params, const Value& where, OnAnswer onAnswer) {
  find("Device", params, where, [onAnswer](const Answer& answer) {
    // Devices that lead to no player are dropped as well, and if that leaves none the answer is
    // refused. onAnswer must be set, as it is called unchecked.
    onAnswer(answer.isDone() ? soundRows(answer.rows, Rows::playerOf) : answer);
  });
}

void ParseDB::isDeviceIFAinDB(OnAnswer onAnswer) {
  const std::string advertisingId = KVMobileUtils::getDeviceID().value_or("");
  // Without an advertising id there is nothing to look for; the caller gets a done answer without
  // rows before this call returns.
  if (advertisingId.empty()) return onAnswer({Outcome::done});
  findDevices({}, Value::object({{"uniqueId", advertisingId}}), std::move(onAnswer));
}

void ParseDB::getDeviceCountLinkedToFbActive(OnAnswer onAnswer) {
  findDevices(limit(ACCOUNT_ROWS),
              Value::object({{"playerId", pointingTo(activePlayers(state.facebookUserId))}}),
              std::move(onAnswer));
}

// uniqueId is left out, so that updateDeviceName does not touch it; createNewDevice adds it.
Value ParseDB::deviceFields() const {
  return Value::object({{"name", textOrNull(KVMobileUtils::getDeviceModel())},
                        {"os", textOrNull(KVMobileUtils::getDeviceOS())},
                        {"platform", cloud.startData().devicePlatform},
                        {"version", cloud.startData().gameVersion},
                        {"playerId", Rows::pointer(state.playerId)}});
}

void ParseDB::findAccount(OnAnswer onAnswer) {
  getDeviceCountLinkedToFbActive([this, onAnswer](const Answer& devices) {
    // A failed search is passed on as it is, so that it does not count as an account without
    // devices.
    if (!devices.isDone() || !devices.rows.empty()) return onAnswer(devices);
    getPlayersConToFB([onAnswer](Answer players) {
      // Players are reshaped into rows with a playerId pointer, so that the caller can read both
      // kinds of answer alike. These rows have no id of their own.
      for (Value& player : players.rows)
        player = Value::object({{"playerId", Rows::pointer(Rows::id(player))}});
      onAnswer(players);
    });
  });
}

void ParseDB::createNewDevice() {
  // Stops a second row for the same player while the first request is under way. Without a player
  // both sides are empty, so nothing is sent then either.
  if (deviceOnItsWayFor_ == state.playerId) return;
  deviceOnItsWayFor_ = state.playerId;
  state.isProperDeviceName = true;
  Value fields = deviceFields();
  fields.set("uniqueId", textOrNull(KVMobileUtils::getDeviceID()));
  create("Device", fields, [this, player = state.playerId](const Answer& answer) {
    if (deviceOnItsWayFor_ == player) deviceOnItsWayFor_.clear();
    // The player may have changed while the request was out; this device id must not be stored for
    // the new one.
    if (!answer.isDone() || state.playerId != player) return;
    state.deviceCloudId = Rows::id(answer.rows.front());
    save();
    claimAdvertisingId();
  });
}

void ParseDB::updateDevice() {
  update("Device", state.deviceCloudId,
         Value::object({{"playerId", Rows::pointer(state.playerId)},
                        {"uniqueId", textOrNull(KVMobileUtils::getDeviceID())}}));
}

void ParseDB::updateDeviceName() { update("Device", state.deviceCloudId, deviceFields()); }

// Moves the advertising id to this device's row in steps. Say the search finds the own row leading
// to another player, a second row leading here and a third leading elsewhere: the own row is
// updated, the second is left alone and the third loses its uniqueId. hasLeftPlayer stays true. A
// later run that finds the own row leading here, and nothing to release, sets it to false.
void ParseDB::claimAdvertisingId() {
  if (!state.hasLeftPlayer || KVMobileUtils::getDeviceID().value_or("").empty()) return;
  isDeviceIFAinDB([this, player = state.playerId](const Answer& devices) {
    if (!devices.isDone() || state.playerId != player) return;
    bool isClaimed = false;
    std::vector<Value> releases;
    for (const Value& device : devices.rows) {
      const bool leadsHere = Rows::playerOf(device) == player,
                 isOwn = Rows::id(device) == state.deviceCloudId;
      isClaimed = isClaimed || (leadsHere && isOwn);
      if (!leadsHere && !isOwn)
        releases.push_back(
            subRequest("PUT", "Device", Rows::id(device), Value::object({{"uniqueId", nullptr}})));
    }
    if (!isClaimed) updateDevice();
    runBatchRequests(releases);
    state.hasLeftPlayer = !isClaimed || !releases.empty();  // the next merge sees whether all has arrived
    save();
  });
}

void ParseDB::removeDevice(const std::string& deviceId, OnAnswer onAnswer) {
  remove("Device", deviceId, std::move(onAnswer));
}

// --- level results

void ParseDB::getAllCloudScoresByPlayerId(const std::string& playerId, OnAnswer onAnswer) {
  find("LevelData", limit(OWN_RESULTS), Value::object({{"playerId", Rows::pointer(playerId)}}),
       std::move(onAnswer));
}

void ParseDB::getCloudScoresByLevelNumWithinFriends(int level, const Ids& friendsIds, OnAnswer onAnswer) {
  // Sorted highest first before the cut, so these are the ten best; include puts the player's
  // whole row in place of the pointer.
  find("LevelData", Value::object({{"limit", RANKED_FRIENDS}, {"include", "playerId"}, {"order", "-scores"}}),
       Value::object({{"levelNum", level}, {"playerId", pointingTo(activePlayers(among(friendsIds)))}}),
       std::move(onAnswer));
}

Value ParseDB::createBatchRequestForLevelData(const LevelScoreData& result) const {
  // An empty lvlID means that no row is known for this result, so POST creates one; otherwise PUT
  // writes to the known row.
  return subRequest(result.lvlID.empty() ? "POST" : "PUT", "LevelData", result.lvlID,
                    Value::object({{"playerId", Rows::pointer(state.playerId)},
                                   {"levelNum", result.levelNum},
                                   {"scores", result.scores},
                                   {"stars", result.stars},
                                   {"version", cloud.startData().gameVersion}}));
}

void ParseDB::removeLevelDataObjects(const std::vector<Value>& rows, OnAnswer onAnswer) {
  std::vector<Value> requests;
  for (const Value& row : rows) requests.push_back(subRequest("DELETE", "LevelData", Rows::id(row)));
  runBatchRequests(requests, std::move(onAnswer));
}

// --- friends

void ParseDB::getAllFriendships(OnAnswer onAnswer) {
  // The own id may stand in either field, depending on which side saved the friendship, so both
  // are searched.
  const Value either = Value::list({Value::object({{"playerFbId", state.facebookUserId}}),
                                    Value::object({{"friendId", state.facebookUserId}})});
  find("Friendship", limit(FRIENDSHIPS), Value::object({{"$or", either}}), std::move(onAnswer));
}

void ParseDB::saveFriendships(const Ids& friendsIds, OnAnswer onAnswer) {
  std::vector<Value> requests;
  for (const auto& id : friendsIds)
    requests.push_back(subRequest("POST", "Friendship", "",
                                  Value::object({{"friendId", id}, {"playerFbId", state.facebookUserId}})));
  runBatchRequests(requests, std::move(onAnswer));
}

void ParseDB::saveInvitesData(const Ids& friendsIds, const std::string& location, int levelNum) {
  std::vector<Value> requests;
  for (const auto& id : friendsIds) {
    Value row = Value::object({{"fbId", id}, {"location", location}});
    // -1 stands for no level; the row then has no levelNum.
    if (levelNum != -1) row.set("levelNum", levelNum);
    row.set("maxDoneLevel", state.maxDoneLevel);
    row.set("playerId", Rows::pointer(state.playerId));
    requests.push_back(subRequest("POST", "Invites", "", row));
  }
  runBatchRequests(requests);
}
