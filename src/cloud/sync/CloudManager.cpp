/*
 * Compares the Player row with the device's state and brings the two together. sync() reads the
 * row if there is a player and otherwise starts the lookup, which may come back to
 * syncGameProgress(). gameProgressReceived() takes what the row knows better into the state,
 * collects the rest in one update, and then lets the account, the scores and the invites go on.
 * The clearing methods reset the state before they queue the writes that carry it to the row.
 */
#include "cloud/sync/CloudManager.h"

#include <utility>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "services/KVMobileUtils.h"

namespace {
constexpr int MOST_BOOSTERS = 1'000'000;  // of one grant
}

void CloudManager::sync(bool shouldLogUserSession) {
  consoleLog("Sync");
  shouldLogUserSession_ = shouldLogUserSession;
  if (cloud.isCloudCreated())
    syncGameProgress();
  else
    workers().lookup.initCloud();
}

void CloudManager::syncGameProgress() {
  workers().player.read([this](const Answer& answer) {
    if (!cloud.isCloudCreated()) return;  // an earlier read found the player gone
    if (!answer.isDone())
      workers().account.onReadFailed();
    else if (answer.rows.empty())
      workers().lookup.onPlayerGone();
    else
      gameProgressReceived(answer.rows.front());
  });
}

// Works in one direction: a device at level 12 and a row at 10 give maxDoneLevel 12, the reverse
// gives nothing. The reward counts as received only when it is neither due nor part of an open
// login. AccountLink also uses an empty result as the sign that the row may be left behind.
Value CloudManager::lackingIn(const Value& row) const {
  Value lacking = Value::object();
  if (state.wasAnyPurchase && row.flag("isPaid") != true) lacking.set("isPaid", true);
  if (Rows::maxDoneLevel(row) < state.maxDoneLevel) lacking.set("maxDoneLevel", state.maxDoneLevel);
  const bool isRewarded = state.wasFBConnected && !state.isRewardDue && !workers().account.isLoginOpen();
  if (isRewarded && row.flag("fbReward") != true) lacking.set("fbReward", true);
  return lacking;
}

void CloudManager::gameProgressReceived(const Value& row) {
  const InitCloudData& build = cloud.startData();
  Value changed = lackingIn(row);

  if (row.flag("isPaid") == true) {
    state.wasAnyPurchase = true;
    tell(cloud.Event_DisableAds);
  }

  workers().purses.onDiamondsReceived(row);

  // No entry here means that the row's level is equal or higher, so taking it over cannot lower
  // the device's.
  if (!changed.has("maxDoneLevel")) {
    state.maxDoneLevel = Rows::maxDoneLevel(row);
    tellWhenActive(cloud.Event_update_maxDoneLvl);
  }

  if (row.number("version") != build.gameVersion) changed.set("version", build.gameVersion);

  if (const auto isCheap = row.flag("isCheapIAP"))
    state.isCheapIAP = *isCheap;
  else
    changed.set("isCheapIAP", state.isCheapIAP);
  tell(cloud.Event_CheapIAPUpdate);

  tell(cloud.Event_CHEATER, row.flag("isCheater") == true);

  // On iOS this writes android as false, and iOS as true unless the row already says so.
  for (const auto& [field, platform] : {std::pair{"iOS", "iOS"}, {"android", "Android"}}) {
    const bool isThis = build.devicePlatform == platform;
    if (!isThis || row.flag(field) != true) changed.set(field, isThis);
  }

  grantBoosters(row, changed);

  // Has to be set before tellStatus() below, which decides by it whether a reward is announced.
  state.isGettedRewardServer = row.flag("fbReward") == true;
  if (!row.flag("fbReward") && !changed.has("fbReward")) changed.set("fbReward", false);

  syncDevice();
  // The wish outlives a lookup and ends with the first row received, so one sync(true) adds at
  // most one session.
  if (std::exchange(shouldLogUserSession_, false)) changed.set("sessionsCount", Rows::increment());
  workers().player.update(changed);

  workers().account.tellStatus();
  workers().scores.syncScores();
  workers().fbHelper.syncInvites();
  save();
}

void CloudManager::grantBoosters(const Value& row, Value& changed) {
  bool isAny = false;
  const auto take = [&](const char* field) {
    changed.set(field, 0);
    const int count = Rows::count(row, field, MOST_BOOSTERS).value_or(0);
    isAny = isAny || count > 0;
    return count;
  };
  // Braces evaluate from left to right. Counts of 0, 3, 0, 0 give one event with all four numbers;
  // four zeros give none, though the fields are written as 0 in both cases.
  const FreeBoosters boosters{take("extraB1"), take("extraB2"), take("extraB3"), take("extraB4")};
  if (isAny) tell(cloud.Event_AddSomeBatch, boosters);
}

void CloudManager::syncDevice() {
  if (!std::exchange(state.isIFAUpdated, true)) state.deviceIFA = KVMobileUtils::getDeviceID().value_or("");
  // A new device row needs no renaming, so the name flag is left alone in that case.
  if (state.deviceCloudId.empty())
    workers().parseDB.createNewDevice();
  else if (!std::exchange(state.isProperDeviceName, true))
    workers().parseDB.updateDeviceName();
  workers().parseDB.claimAdvertisingId();
}

void CloudManager::clearProgress(bool removeReal) {
  workers().logs.saveResetProgressData();
  workers().scores.removeLevelData(state.playerId, true);
  state.maxDoneLevel = state.maxUploadedLevel = 0;
  state.canShowFBDialog = true;
  workers().friends.forget();
  // The purse is set before the write is queued, because PlayerRow reads the purses from the state
  // when the turn comes.
  state.purses.free = cloud.startData().start_diamond_count;
  if (removeReal) state.purses.bought = 0;
  save();
  workers().player.overtake();
  const Value fields = Value::object({{"maxDoneLevel", 0}, {"resetProgress", Rows::increment()}});
  if (removeReal)
    workers().player.updatePurses(fields);
  else
    workers().player.updateFreePurse(fields);
}

void CloudManager::clearAllData() {
  consoleLog("Clear all data");
  clearProgress(true);
  workers().player.update(Value::object({{"maxDoneLevel", 0}, {"fbReward", false}}));
  // The id has to be used before moveTo("") drops it; clear() comes last because the steps before
  // it still change the state.
  workers().parseDB.removePlayer(state.playerId, true);
  workers().player.moveTo("");
  workers().account.forgetLogin();
  workers().dataSave.clear();
}
