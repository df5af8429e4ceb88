/*
 * Leads an install without a player to one, in a chain of backend answers: advertising id, then
 * account, then a new row. isRunning_ keeps a second chain from starting, so each way out has to
 * clear it, fail() included. A player found here is handed to the account if a login waits, or
 * else to the sync.
 */
#include "cloud/sync/PlayerLookup.h"

#include <utility>

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"

void PlayerLookup::initCloud() {
  if (std::exchange(isRunning_, true)) return;
  workers().parseDB.isDeviceIFAinDB([this](const Answer& answer) { onIFAReceived(answer); });
}

void PlayerLookup::onIFAReceived(const Answer& answer) {
  const std::string removed = std::exchange(removedDevice_, "");
  if (!answer.isDone()) return fail();
  if (answer.rows.empty()) {
    if (!workers().account.isKnown()) return onDeviceCountInit(answer);
    return workers().parseDB.findAccount([this](const Answer& devices) { onDeviceCountInit(devices); });
  }
  const Value& device = answer.rows.front();
  // Without this check, a device row that survives its removal would lead to the same gone player
  // again, and from there back into onPlayerGone() without end.
  if (Rows::id(device) == removed) return fail();  // a backend that forbids a DELETE says "not found", too
  isRunning_ = false;
  workers().player.moveTo(Rows::playerOf(device), Rows::id(device));
  if (workers().account.hasProfile())
    workers().account.choosePlayer();
  else
    workers().cloudManager.syncGameProgress();
}

void PlayerLookup::onDeviceCountInit(const Answer& answer) {
  if (!answer.isDone()) return fail();
  if (answer.rows.empty()) return createPlayer([this](const Answer&) { fail(); });
  isRunning_ = false;
  workers().player.moveTo(Rows::playerOf(answer.rows.front()));
  workers().parseDB.createNewDevice();
  workers().account.mergeChosenPlayer();
}

void PlayerLookup::createPlayer(OnAnswer onFailure) {
  tell(cloud.Event_CheapIAPGenerate);
  // Kept as it was sent: if the profile arrives while the row is on its way, onPlayerCreated()
  // learns that the new row is not the account's.
  const Value profile = workers().account.profile();
  workers().player.create(profile, [this, profile, onFailure](const Answer& answer) {
    if (!answer.isDone()) return onFailure(answer);
    isRunning_ = false;
    workers().player.moveTo(Rows::id(answer.rows.front()));
    if (workers().purses.hasUnconfirmed()) workers().player.updatePurses({});
    whenActive([this] {
      // Checked when the game is active, since a sync may have created the device in the meantime.
      if (state.deviceCloudId.empty()) workers().parseDB.createNewDevice();
      tell(cloud.Event_GET_ScoreData);
    });
    workers().account.onPlayerCreated(profile.has("fbId"));
  });
}

void PlayerLookup::onPlayerGone() {
  const std::string player = state.playerId, device = state.deviceCloudId;
  workers().player.moveTo("");
  workers().scores.removeLevelData(player);
  // Blocks other lookups until the old device row is removed, as they could still find it; the
  // flag is cleared just before initCloud(), which would otherwise return at once.
  isRunning_ = true;
  workers().parseDB.removeDevice(device, [this, device](const Answer& answer) {
    if (!answer.isDone() && answer.outcome != Answer::Outcome::missing) return fail();
    removedDevice_ = device;
    isRunning_ = false;
    initCloud();
  });
}

void PlayerLookup::fail() {
  consoleLog("The player was not found");
  isRunning_ = false;
  workers().account.onLookupFailed();
}
