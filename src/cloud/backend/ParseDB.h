#pragma once
#include "cloud/CloudHelper.h"
#include "cloud/backend/Answer.h"

// The backend's data classes (Player, Device, LevelData, Friendship, Invites): every query and row that
// the game sends. Answers come in a later turn, in any order; nothing is sent twice.
class ParseDB : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;
  using Ids = std::vector<std::string>;

  // --- players; PlayerRow keeps the requests for the own one in order
  void findPlayer(const std::string& playerId, OnAnswer onAnswer);
  void getPlayersConToFB(OnAnswer onAnswer);
  void findPlayersByFbIds(const Ids& friendsIds, OnAnswer onAnswer);
  void createNewPlayer(const Value& profile, OnAnswer onAnswer);  // with this device's level and purses
  void createNewEmptyPlayer(OnAnswer onAnswer);
  void updatePlayer(const Value& fields, OnAnswer onAnswer);
  void removePlayer(const std::string& playerId, bool isForced = false);  // the own one only when forced
  void markInvitedPlayers(const Ids& playersIds);

  // --- devices; every row found points to a player
  void isDeviceIFAinDB(OnAnswer onAnswer);  // without an advertising id: no rows, at once
  void getDeviceCountLinkedToFbActive(OnAnswer onAnswer);
  // The same. A player without devices, such as one whose creation was never answered, comes as a row
  // without an id.
  void findAccount(OnAnswer onAnswer);
  void createNewDevice();  // unless one is on its way
  void updateDevice();
  void updateDeviceName();
  // A reinstall finds its player by the advertising id. After a move to another player this is called until
  // that id stands in this phone's own row, and leads to no other player.
  void claimAdvertisingId();
  void removeDevice(const std::string& deviceId, OnAnswer onAnswer = {});

  // --- level results
  void getAllCloudScoresByPlayerId(const std::string& playerId, OnAnswer onAnswer);
  void getCloudScoresByLevelNumWithinFriends(int level, const Ids& friendsIds, OnAnswer onAnswer);
  Value createBatchRequestForLevelData(const LevelScoreData& result) const;
  void removeLevelDataObjects(const std::vector<Value>& rows, OnAnswer onAnswer);

  // --- friends
  void getAllFriendships(OnAnswer onAnswer);
  void saveFriendships(const Ids& friendsIds, OnAnswer onAnswer);
  void saveInvitesData(const Ids& friendsIds, const std::string& location, int levelNum);

  static constexpr std::size_t BATCH_SIZE = 50;
  // In parts of that size. The answer is that of the last part; an empty list is refused at once.
  void runBatchRequests(const std::vector<Value>& requests, OnAnswer onAnswer = {});

 private:
  void find(const std::string& className, const Value& params, const Value& where, OnAnswer onAnswer);
  void findDevices(const Value& params, const Value& where, OnAnswer onAnswer);
  void create(const std::string& className, const Value& fields, OnAnswer onAnswer);
  void update(const std::string& className, const std::string& id, const Value& fields,
              OnAnswer onAnswer = {});
  void remove(const std::string& className, const std::string& id, OnAnswer onAnswer = {});
  Callback onSuccess(OnAnswer onAnswer, std::function<Answer(const Value&)> read = {}) const;
  Callback onError(OnAnswer onAnswer) const;

  Value subRequest(const char* method, const std::string& className, const std::string& id,
                   const Value& body = {}) const;
  Value playerBasics() const;
  Value deviceFields() const;

  std::string deviceOnItsWayFor_;  // a player's id
};
