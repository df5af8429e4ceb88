/*
 * Fronts the cloud with one shared client, whose calls read or set the state directly or hand the
 * work to a worker. init creates the client, build fills its state and then makes the workers on
 * it, and destroyInst ends it, after which init may be called again. Facade and workers share one
 * state, so a value set here is at once visible to them. What must outlast the run on the device
 * is written by saveLockalData, while fields of the player's row go through updatePlayer.
 */
#include "cloud/VornCloud.h"

#include <algorithm>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"

namespace {

// A static inside a function is made at its first use, so the holder is ready however early it is
// asked for.
Ref<VornCloud>& holder() {
  static Ref<VornCloud> client;
  return client;
}

// Three stars at level 12, version 4, are counted as "level3Stars" with level 12, and as
// "levelCompleted" with level "12.4". The total of stars and the total score are submitted
// separately, the latter with 1 as second argument.
void countVictory(const LevelStatsData& result) {
  KVMobileUtils::logEvent("maxDoneLevel", Value::object({{"level", result.maxDoneLevel}}));
  KVMobileUtils::logEvent("level" + std::to_string(result.stars) + "Stars",
                          Value::object({{"level", result.levelNum}}));
  KVMobileUtils::logEvent(
      "levelCompleted",
      Value::object({{"level", std::to_string(result.levelNum) + "." + std::to_string(result.levelVersion)},
                     {"stars", result.stars},
                     {"score", result.scores},
                     {"version", result.levelVersion}}));
  KVMobileUtils::submitGCScore(result.totalStars);
  KVMobileUtils::submitGCScore(result.totalScore, 1);
}

}  // namespace

// Only the state exists after this; calls that need a worker have to wait for build.
VornCloud::VornCloud(InitCloudData start)
    : start_(std::move(start)), state_(std::make_unique<CloudState>()) {}

// Defined here, where CloudWorkers is a complete type, as deleting the workers requires.
VornCloud::~VornCloud() = default;

void VornCloud::build() {
  holder() = shared(this);  // first: a cache that can't be saved is reported through it
  state_->isCheapIAP = start_.isCheapIAP;
  state_->deviceIFA = KVMobileUtils::getDeviceID().value_or("");
  // The state's first values are set before this, so a worker finds them from its constructor on.
  workers_ = std::make_unique<CloudWorkers>(*this);
  workers_->dataSave.initialize();
  // Taken after initialize, so that the larger number wins: 7 in the state and 9 at the start give
  // 9.
  state_->maxDoneLevel = std::max(state_->maxDoneLevel, start_.maxDoneLevel);
  workers_->fbManager.start();
}

void VornCloud::init(InitCloudData start) {
  if (holder()) throw Error("Error: VornCloud already exist. Use: VornCloud.instance;");
  // The result can be dropped, since build has put a reference into the holder.
  make<VornCloud>(std::move(start));
}

bool VornCloud::exists() { return holder() != nullptr; }

// The reference returned keeps the object alive, but not in service: after destroyInst it is a
// disposed client.
Ref<VornCloud> VornCloud::instance() {
  if (!holder()) throw Error("Error: VornCloud need init. Use: VornCloud.init (params:InitCloudData);");
  return holder();
}

void VornCloud::destroyInst() {
  // Disposed first, so that steps guarded by whileAlive are skipped from here on. The holder is
  // emptied last, because the line between still needs the workers.
  instance()->dispose();
  holder()->workers_->fbManager.stop();
  holder() = nullptr;
}

// --- the player

void VornCloud::startSync(bool shouldLogUserSession) { workers_->cloudManager.sync(shouldLogUserSession); }

// Tells whether a player row is known now. If not, it starts the lookup and still returns false,
// so the caller has to ask again later.
bool VornCloud::trySync() {
  if (isCloudCreated()) return true;
  workers_->lookup.initCloud();
  return false;
}

bool VornCloud::isCloudCreated() const { return !state_->playerId.empty(); }

std::optional<std::string> VornCloud::playerId() const {
  return isCloudCreated() ? std::optional(state_->playerId) : std::nullopt;
}

const std::string& VornCloud::deviceCloudId() const { return state_->deviceCloudId; }
int VornCloud::getMaxDoneLevel() const { return state_->maxDoneLevel; }
void VornCloud::updatePlayer(const Value& fields) { workers_->player.update(fields); }
void VornCloud::clearProgress(bool removeReal) { workers_->cloudManager.clearProgress(removeReal); }
void VornCloud::clearAllData() { workers_->cloudManager.clearAllData(); }
bool VornCloud::wasAnyPurchase() const { return state_->wasAnyPurchase; }
bool VornCloud::isCheapIAP() const { return state_->isCheapIAP; }

void VornCloud::setWasAnyPurchase(bool paying) {
  // exchange sets the new value and returns the old one, so the save happens only on a change:
  // false over false writes nothing.
  if (std::exchange(state_->wasAnyPurchase, paying) != paying) saveLockalData();
}

void VornCloud::setIsCheapIAP(bool cheap) {
  // A change goes to the player's row here, not to the local save.
  if (std::exchange(state_->isCheapIAP, cheap) != cheap) updatePlayer(Value::object({{"isCheapIAP", cheap}}));
}

void VornCloud::saveLockalData() { workers_->dataSave.write(); }
bool VornCloud::hasSaveFailed() const { return workers_->dataSave.hasSaveFailed(); }

void VornCloud::createNewScoreData(const std::vector<LevelScoreData>& results) {
  workers_->scores.createNewLevelScores(results);
}

void VornCloud::updateScoreDataToCloud(const std::vector<LevelScoreData>& results) {
  workers_->scores.updateCloudLevelScores(results);
}

// --- diamonds

int VornCloud::diamonds() const { return state_->purses.free + state_->purses.bought; }
int VornCloud::realDiamondCount() const { return state_->purses.bought; }
// These are already counted in the purses: 10 bought with 4 unconfirmed make 10, not 14.
int VornCloud::exteraRealDiamondCount() const { return state_->unconfirmed.bought; }
void VornCloud::addDiamondsToUser(int count) { workers_->purses.addFree(count); }
void VornCloud::addRealDiamondsToUser(int count) { workers_->purses.addBought(count); }
void VornCloud::getDiamondCount() { workers_->purses.syncDiamonds(); }

// The outcome is told as text, so a caller that compares it depends on these exact words.
std::string VornCloud::buySomethingByDiamonds(int cnt, const std::string& forWhat, int lvlNum) {
  return workers_->purses.spend(cnt, forWhat, lvlNum) ? "ok" : "not enought diamonds";
}

// --- social account

bool VornCloud::isSocialAvailable() { return phone().social->available(); }
void VornCloud::connectFB(const std::string& location) { workers_->fbManager.connectFacebook(location); }
void VornCloud::disconnectFacebook() { workers_->account.disconnectFb(); }
bool VornCloud::isFacebookConnected() const { return state_->isFacebookConnected; }
bool VornCloud::wasFBLoaded() const { return state_->wasFbLoaded; }
bool VornCloud::canShowFBDialog() const { return state_->canShowFBDialog; }
// The mark of this install; the next method gives the backend's, and the two may differ.
bool VornCloud::isGettedFbReward() const { return state_->wasFBConnected; }
bool VornCloud::isGettedFBRewardServer() const { return state_->isGettedRewardServer; }

bool VornCloud::isProfilePictureLoadingFailed() const {
  return workers_->fbManager.isProfilePictureLoadingFailed;
}

void VornCloud::dontShowFBDialofAgain() {
  state_->canShowFBDialog = false;
  saveLockalData();
}

void VornCloud::tryAddFBReward() {
  // Set before the dispatch, so that a listener who asks isGettedFbReward gets true.
  state_->wasFBConnected = true;
  Event_FB_ConnReward.dispatch();
}

// Settles the reward: it counts as granted, is no longer due, and the player's row learns of it.
void VornCloud::fixReward() {
  state_->wasFBConnected = true;
  state_->isRewardDue = false;
  updatePlayer(Value::object({{"fbReward", true}}));
}

void VornCloud::cheat_LoggedIn() {
  // The id stays after a logout, so this works then too; with no id there is nothing to do.
  if (const std::string id = state_->facebookUserId; !id.empty())
    workers_->fbManager.operateProfileData(id, "");
}

// --- friends

void VornCloud::getAllFriends() { workers_->friends.getAllFriends(); }

std::vector<std::string> VornCloud::friendIds() const {
  std::vector<std::string> ids;
  for (const auto& person : friendsData) ids.push_back(person->id);
  return ids;
}

Ref<FriendData> VornCloud::getFriendDataByFriendFBID(const std::string& id) const {
  // Compares the id of each record in turn and takes the first match; an unknown id gives null.
  const auto found = std::ranges::find(friendsData, id, &FriendData::id);
  return found == friendsData.end() ? nullptr : *found;
}

// Refers to the worker's own list, which clearFriendBeaten empties; copy it to keep the names
// beyond that.
const std::vector<std::string>& VornCloud::getFiendsBeatenYou() const {
  return workers_->friends.friendsBeatenYouIds;
}

void VornCloud::clearFriendBeaten() { workers_->friends.friendsBeatenYouIds.clear(); }

void VornCloud::getCloudScoresByLevelNumWithinFriends(int level, const std::vector<std::string>& ids) {
  workers_->friends.loadScores(level, ids);
}

// Reads the cache and requests nothing. An empty list may mean a level not loaded yet or one
// without results; getCloudScoresByLevelNumWithinFriends asks for the loading.
std::vector<FriendScore> VornCloud::getPreLoadedScoreDataByLevel(int level) const {
  const auto& cache = workers_->friends.loadedScoresDataByLevels;
  return cache.contains(level) ? cache.at(level) : std::vector<FriendScore>();
}

void VornCloud::inviteFB_Friends(const std::string& location, const std::string& message,
                                 const std::string& title, int maxDoneLevel, int levelNum) {
  workers_->fbHelper.inviteFacebookFriends(location, message, title, maxDoneLevel, levelNum);
}

void VornCloud::postFB_Wall(const std::string& title, const std::string& text, const std::string& link,
                            const std::string& picture) {
  workers_->fbHelper.postToFacebookWall(title, text, link, picture);
}

// The count goes to this player's row, the marks are left to markInvitedPlayers.
void VornCloud::logInvitedUsers(const std::vector<std::string>& playerIds) {
  updatePlayer(Value::object({{"invitesAccepted", Rows::increment()}}));
  markInvitedPlayers(playerIds);
}

void VornCloud::markInvitedPlayers(const std::vector<std::string>& playerIds) {
  // Goes through instance(), so it throws when there is no client.
  instance()->workers_->parseDB.markInvitedPlayers(playerIds);
}

void VornCloud::setInvitedFriendsIdsTEST(std::vector<std::string> ids) {
  state_->invitedFriendsIds = std::move(ids);
  saveLockalData();
}

// --- log rows

void VornCloud::logVictory(const LevelStatsData& result) {
  countVictory(result);
  // Replaying an earlier level never lowers the progress: 14 in the state and 12 in the result
  // stay 14. It is raised and saved before the calls below, so they find the new value, and the
  // device has been asked to keep it before the sync starts.
  state_->maxDoneLevel = std::max(state_->maxDoneLevel, result.maxDoneLevel);
  saveLockalData();
  workers_->account.noteWin();
  startSync();
  workers_->logs.saveVictoryData(result);
}

void VornCloud::logFailure(const LevelStatsData& result) { workers_->logs.saveFailureData(result); }
// Needs a client, as logFreeBooster and logIAP do: before init or after destroyInst, instance()
// throws.
void VornCloud::logEvent(const Value& fields) { instance()->workers_->logs.saveEventData(fields); }
void VornCloud::logFreeBooster(const Value& fields) { instance()->workers_->logs.saveFreeBonusData(fields); }
void VornCloud::logStatistiscData(const Value& fields) { workers_->logs.saveStatsData(fields); }
void VornCloud::saveErrorDATA(const ErrorRecord& error) { workers_->logs.saveErrorData(error); }

void VornCloud::logIAP(const Value& fields) {
  instance()->workers_->logs.saveIAPData(fields);
  // A purchase leaves two traces, its own log row and a higher count in the player's row.
  instance()->updatePlayer(Value::object({{"IAPs", Rows::increment()}}));
}

Value VornCloud::errorRow(const ErrorRecord& error) {
  // Works without a client too, so that an early error can still become a row; the player id is
  // then empty.
  return CloudLogs::errorRow(error, exists() ? instance()->state_->playerId : "");
}
