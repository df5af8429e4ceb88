#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "basics/EventSender.h"
#include "cloud/CloudRecords.h"

struct CloudState;
struct CloudWorkers;

// The one entry into the cloud: player, diamonds, social account, friends and log rows. What it knows is
// kept on the device, so that the game goes on without a network.
class VornCloud : public Object {
 public:
  explicit VornCloud(InitCloudData start);
  ~VornCloud() override;
  void build() override;

  static void init(InitCloudData start);
  static bool exists();
  static Ref<VornCloud> instance();  // throws when there is none
  static void destroyInst();         // answers that are still on their way reach nobody
  const InitCloudData& startData() const { return start_; }

  // --- the player
  void startSync(bool shouldLogUserSession = false);
  bool trySync();  // whether the player is known; if not, the search begins
  bool isCloudCreated() const;
  std::optional<std::string> playerId() const;
  const std::string& deviceCloudId() const;
  int getMaxDoneLevel() const;
  void updatePlayer(const Value& fields);
  void clearProgress(bool removeReal = false);  // here and on the backend; removeReal: bought diamonds too
  void clearAllData();                          // developer builds: the player itself, too
  bool wasAnyPurchase() const;
  void setWasAnyPurchase(bool paying);
  bool isCheapIAP() const;
  void setIsCheapIAP(bool cheap);
  double lastSmartDailyBonusDate = NEVER;  // ms since 1970
  static constexpr double NEVER = 2010;
  void saveLockalData();
  bool hasSaveFailed() const;  // the last save of what the cloud keeps on the device
  // Level results; an empty list sends nothing.
  void createNewScoreData(const std::vector<LevelScoreData>& results);
  void updateScoreDataToCloud(const std::vector<LevelScoreData>& results);

  // --- diamonds: a free and a bought purse
  int diamonds() const;
  int realDiamondCount() const;
  int exteraRealDiamondCount() const;  // bought ones that the backend has not confirmed
  void addDiamondsToUser(int count);
  void addRealDiamondsToUser(int count);
  // Comes before every spend; ends in Event_DiamondsSynced or Event_DiamondsSyncERROR, in a later turn.
  void getDiamondCount();
  // `forWhat` is "product:location". Gives "ok" or "not enought diamonds".
  std::string buySomethingByDiamonds(int cnt, const std::string& forWhat = "ForWhatUse:DialogName",
                                     int lvlNum = 0);

  // --- social account; screens and dialogs connect and invite through FacebookConManager
  static bool isSocialAvailable();  // without it nothing offers to connect or to invite
  void connectFB(const std::string& location);
  void disconnectFacebook();
  bool isFacebookConnected() const;
  bool wasFBLoaded() const;  // a sync has run since the last login
  bool isProfilePictureLoadingFailed() const;
  bool canShowFBDialog() const;
  void dontShowFBDialofAgain();
  // The reward for the first connect.
  void tryAddFBReward();  // the application shows and pays it
  void fixReward();       // notes it as paid; whoever pays adds the diamonds in the same turn
  bool isGettedFbReward() const;
  bool isGettedFBRewardServer() const;
  void cheat_LoggedIn();  // developer builds: links the account again without a login

  // --- friends; levels are counted from 0
  void getAllFriends();                      // ends in Event_FB_FriendsPicturesLoaded
  std::vector<Ref<FriendData>> friendsData;  // those who play, once their pictures are loaded
  std::vector<std::string> friendIds() const;
  Ref<FriendData> getFriendDataByFriendFBID(const std::string& id) const;  // or none
  const std::vector<std::string>& getFiendsBeatenYou() const;
  void clearFriendBeaten();
  // Ends in Event_FriendsLevelsScoresLoaded.
  void getCloudScoresByLevelNumWithinFriends(int level, const std::vector<std::string>& ids);
  std::vector<FriendScore> getPreLoadedScoreDataByLevel(int level) const;
  void inviteFB_Friends(const std::string& location, const std::string& message, const std::string& title,
                        int maxDoneLevel, int levelNum = -1);
  void postFB_Wall(const std::string& title, const std::string& text, const std::string& link,
                   const std::string& picture);
  void logInvitedUsers(const std::vector<std::string>& playerIds);  // their reward was paid
  static void markInvitedPlayers(const std::vector<std::string>& playerIds);
  void setInvitedFriendsIdsTEST(std::vector<std::string> ids);  // developer builds

  // --- log rows; an answer or a failure changes nothing
  void logVictory(const LevelStatsData& result);  // also raises the highest level, and syncs
  void logFailure(const LevelStatsData& result);
  static void logEvent(const Value& fields);
  static void logIAP(const Value& fields);
  static void logFreeBooster(const Value& fields);
  void logStatistiscData(const Value& fields);
  static Value errorRow(const ErrorRecord& error);
  void saveErrorDATA(const ErrorRecord& error);

  // --- signals of a sync
  EventSender Event_AddSomeBatch{this};   // FreeBoosters
  EventSender Event_SET_ScoreData{this};  // std::vector<LevelScoreData>
  EventSender Event_GET_ScoreData{this};  // a new player wants the device's results
  EventSender Event_update_maxDoneLvl{this}, Event_update_stars{this};
  EventSender Event_DiamondsSynced{this}, Event_DiamondsSyncERROR{this};
  EventSender Event_CHEATER{this};  // bool
  EventSender Event_DisableAds{this};
  EventSender Event_CheapIAPUpdate{this}, Event_CheapIAPGenerate{this};
  EventSender consoleLogEvent{this};  // std::string

  // --- signals of the social account
  EventSender Event_FB_ConnectSucc{this}, Event_FB_ConnectFailed{this};
  EventSender Event_NewRewardStatus{this}, Event_NewConnectStatus{this};  // the reward is due, or was paid
  EventSender Event_FB_NoStatus{this};  // a connect ends without either, and without a logout
  EventSender Event_FB_ConnReward{this};
  EventSender Event_FB_LogOut{this}, Event_FB_LogOutFailed{this};
  EventSender Event_FB_PlayerLeft{this};  // before the logout is told: the progress stays with the account
  EventSender Event_FR_RequestFailed{this};
  EventSender Event_FB_InviteRevard{this};          // InviteReward
  EventSender Event_FB_ProfilePictureLoaded{this};  // std::vector<Ref<FriendData>>: the own one, or none
  EventSender Event_FB_ProfilePictureFailed{this};
  EventSender Event_FB_FriendsPicturesLoaded{this};  // a refresh of the friends has ended
  EventSender Event_FriendsLevelsScoresLoaded{this};

  // For the cloud's own classes and their tests.
  CloudState& state() const { return *state_; }
  CloudWorkers& workers() const { return *workers_; }

 private:
  InitCloudData start_;
  std::unique_ptr<CloudState> state_;
  std::unique_ptr<CloudWorkers> workers_;
};
