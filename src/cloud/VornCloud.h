#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "basics/EventSender.h"
#include "cloud/CloudRecords.h"

class Record;

// The client of the cloud backend, with what it keeps on the device. Until it syncs, the backend's
// events do not come: players go on with what the device knows.
class VornCloud : public Object {
 public:
  explicit VornCloud(InitCloudData start) : start_(std::move(start)) {}
  void build() override;

  static void init(InitCloudData start);
  static bool exists();
  static Ref<VornCloud> instance();  // throws when there is none
  static void destroyInst();

  const InitCloudData& startData() const { return start_; }
  void startSync(bool shouldLogUserSession = false);
  void saveLockalData();

  std::optional<std::string> playerId() const { return playerId_; }
  int getMaxDoneLevel() const { return 0; }
  bool wasAnyPurchase() const { return wasAnyPurchase_; }
  void setWasAnyPurchase(bool paying) { wasAnyPurchase_ = paying; }
  bool isCheapIAP() const { return isCheapIAP_; }
  void setIsCheapIAP(bool cheap) { isCheapIAP_ = cheap; }

  // --- diamonds: a free and a bought purse
  int diamonds() const { return diamondCount + realDiamondCount; }
  int diamondCount = 0, realDiamondCount = 0;
  void addDiamondsToUser(int count);  // to the free one
  // Asks the backend for both; ends in Event_DiamondsSynced or Event_DiamondsSyncERROR.
  void getDiamondCount();

  double lastSmartDailyBonusDate = NEVER;  // ms since 1970
  static constexpr double NEVER = 2010;

  // --- social account
  bool isFacebookConnected() const { return isFacebookConnected_; }
  bool isGettedFbReward() const { return wasFBConnected_; }  // for the first connect
  void tryAddFBReward();
  bool wasFBLoaded() const { return wasFbLoaded_; }  // a sync has run since the last login
  std::vector<Ref<FriendData>> friendsData;          // those who play, once they are loaded
  void getAllFriends() { Event_FB_FriendsPicturesLoaded.dispatch(); }
  const std::vector<std::string>& getFiendsBeatenYou() const { return friendsBeatenYou_; }
  void clearFriendBeaten() { friendsBeatenYou_.clear(); }
  // The level is counted from 0. Ends in Event_FriendsLevelsScoresLoaded.
  void getCloudScoresByLevelNumWithinFriends(int level, const std::vector<std::string>& ids);

  // --- log rows; an answer or a failure changes nothing
  static Value errorRow(const ErrorRecord& error);
  void saveErrorDATA(const ErrorRecord& error);
  static void logFreeBooster(Value row);

  // Level results for the backend.
  void createNewScoreData(const std::vector<LevelScoreData>& results);
  void updateScoreDataToCloud(const std::vector<LevelScoreData>& results);

  EventSender Event_AddSomeBatch{this};   // FreeBoosters
  EventSender Event_SET_ScoreData{this};  // std::vector<LevelScoreData>
  EventSender Event_GET_ScoreData{this};
  EventSender Event_update_maxDoneLvl{this};
  EventSender Event_DiamondsSynced{this}, Event_DiamondsSyncERROR{this};
  EventSender Event_FB_InviteRevard{this};  // InviteReward
  EventSender Event_FB_ConnReward{this};
  EventSender Event_FB_ConnectFailed{this};
  EventSender Event_FB_ProfilePictureLoaded{this};   // std::vector<Ref<FriendData>>, the player's own
  EventSender Event_FB_FriendsPicturesLoaded{this};  // a refresh of the friends has ended
  EventSender Event_FriendsLevelsScoresLoaded{this};
  EventSender Event_CHEATER{this};  // bool
  EventSender Event_DisableAds{this};
  EventSender Event_CheapIAPUpdate{this};
  EventSender Event_CheapIAPGenerate{this};

 private:
  InitCloudData start_;
  std::shared_ptr<Record> record_;
  std::optional<std::string> playerId_;
  bool wasAnyPurchase_ = false, isCheapIAP_ = false;
  bool isFacebookConnected_ = false, wasFBConnected_ = false, wasFbLoaded_ = false;
  std::vector<std::string> friendsBeatenYou_;  // ids
};
