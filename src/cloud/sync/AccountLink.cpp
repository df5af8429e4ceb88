#include "cloud/sync/AccountLink.h"

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "platform/device/Phone.h"

namespace {

bool isOfAnother(const Value& player, const std::string& account) {
  const std::string owner = Rows::text(player, "fbId");
  return !owner.empty() && owner != account;
}

}  // namespace

bool AccountLink::isLoginOpen() const { return state.isFacebookConnected && !state.wasFbLoaded; }

bool AccountLink::isKnown() const {
  if (!state.isFacebookConnected || state.facebookUserId.empty() || login_ == Login::awaitsProfile)
    return false;
  // The id that an earlier run has left may be that of the login before.
  return !isLoginOpen() || login_ != Login::none || hasProfile();
}

Value AccountLink::profile() const {
  if (!isKnown()) return Value::object();
  return hasProfile() ? profile_ : Value::object({{"fbId", state.facebookUserId}, {"fbActive", true}});
}

void AccountLink::fbConnected(const Value& profile) {
  profile_ = profile;
  login_ = Login::choosesPlayer;
  if (cloud.isCloudCreated())
    choosePlayer();
  else
    workers().lookup.initCloud();
}

void AccountLink::choosePlayer() {
  const bool byDevices = state.wasFBUserChecked;
  const auto onAccountRows = [this, byDevices](const Answer& account) {
    if (!hasProfile()) return;  // logged out meanwhile
    if (!account.isDone()) return giveUp();
    Found found;
    if (!account.rows.empty()) {
      const Value& first = account.rows.front();
      found = byDevices ? Found{Rows::playerOf(first), Rows::id(first)} : Found{Rows::id(first), ""};
    }
    // The own row says whose it is, and how many bought diamonds there are to take along.
    workers().player.read([this, found](const Answer& own) {
      if (!hasProfile()) return;
      if (!cloud.isCloudCreated()) return workers().lookup.initCloud();
      if (!own.isDone()) return giveUp();
      const Value row = own.rows.empty() ? Value() : own.rows.front();
      if (!isOfAnother(row, state.facebookUserId)) return settle(found, row);
      handOver([this, found](const Answer& left) {
        if (!hasProfile()) return;
        left.isDone() && !left.rows.empty() ? settle(found, left.rows.front()) : giveUp();
      });
    });
  };
  if (byDevices)
    workers().parseDB.findAccount(onAccountRows);
  else
    workers().parseDB.getPlayersConToFB(onAccountRows);
}

void AccountLink::giveUp() {
  if (!isRepeated_) return workers().fbManager.failLogin();
  forgetLogin();
  endWithoutStatus();
}

void AccountLink::settle(const Found& found, const Value& ownRow) {
  const bool isForeign = isOfAnother(ownRow, state.facebookUserId);
  state.wasFBUserChecked = true;
  workers().purses.adopt(ownRow);
  if (isForeign) {
    // What the other account has stays with it.
    state.purses = {cloud.startData().start_diamond_count + state.unconfirmed.free, state.unconfirmed.bought};
    state.arePursesMerged = false;
    // A new account on this phone gets the same packs.
    state.isCheapIAP = ownRow.flag("isCheapIAP").value_or(state.isCheapIAP);
    tell(cloud.Event_CheapIAPUpdate);
  }

  if (!found.player.empty())
    moveToAccount(found, isForeign);
  else if (isForeign)
    workers().lookup.createPlayer([this, ownRow](const Answer&) {
      workers().purses.adopt(ownRow);  // the install stays with it after all
      giveUp();
    });
  else
    workers().player.update(
        profile_, [this](const Answer& linked) { linked.isDone() ? mergeChosenPlayer() : giveUp(); });
}

void AccountLink::moveToAccount(const Found& found, bool isOwnRowForeign) {
  // What is another account's stays as it is.
  const std::string oldPlayer = isOwnRowForeign ? "" : state.playerId;
  const std::string oldDevice = isOwnRowForeign ? "" : state.deviceCloudId;
  // Saved with the new id: until the account's row has them, they exist only here.
  if (found.player != state.playerId) state.unconfirmed.bought = state.purses.bought;
  workers().player.moveTo(found.player, found.device.empty() ? oldDevice : found.device);
  profile_ = {};

  ParseDB& backend = workers().parseDB;
  if (oldDevice != state.deviceCloudId) backend.removeDevice(oldDevice);
  backend.updateDevice();
  workers().scores.removeLevelData(oldPlayer);
  backend.removePlayer(oldPlayer);
  mergeChosenPlayer();
}

void AccountLink::mergeChosenPlayer() {
  if (login_ == Login::choosesPlayer) login_ = Login::awaitsMerge;
  workers().cloudManager.syncGameProgress();
}

void AccountLink::onPlayerCreated(bool isOfAccount) {
  if (login_ == Login::choosesPlayer) {
    if (!isOfAccount) return choosePlayer();  // the profile came while the row was on its way
    login_ = Login::awaitsMerge;
  }
  tellStatus();
  workers().fbHelper.syncInvites();
}

void AccountLink::tellStatus() {
  // Until the player is chosen, the row that was read says nothing about this account's reward.
  if (!state.isFacebookConnected || login_ == Login::awaitsProfile || login_ == Login::choosesPlayer) return;
  // A login that an earlier run has left open is repeated by the main menu: nobody knows whose it was.
  if (std::exchange(login_, Login::none) == Login::none && isLoginOpen()) return;
  if (!state.wasSendedFbConn)
    whenActive([this] {
      if (!state.wasSendedFbConn) workers().fbManager.sendConncectIfActive();
    });
  if (state.wasFbLoaded) return payLateReward();
  state.wasFbLoaded = true;
  if (state.isGettedRewardServer) cloud.fixReward();
  state.isRewardDue = isRewardAnnounced_ = !state.isGettedRewardServer;
  save();
  tell(state.isGettedRewardServer ? cloud.Event_NewConnectStatus : cloud.Event_NewRewardStatus);
}

void AccountLink::payLateReward() {
  if (!state.isRewardDue || isRewardAnnounced_) return;
  isRewardAnnounced_ = true;
  if (state.isGettedRewardServer)
    cloud.fixReward();  // another phone was faster
  else
    cloud.tryAddFBReward();
}

void AccountLink::onLookupFailed() {
  if (login_ == Login::choosesPlayer || login_ == Login::awaitsMerge) endWithoutStatus();
}

void AccountLink::onReadFailed() {
  if (login_ == Login::awaitsMerge) endWithoutStatus();
}

void AccountLink::endWithoutStatus() {
  login_ = Login::none;
  later([this] { tellWhenActive(cloud.Event_FB_NoStatus); });
}

void AccountLink::forgetLogin() {
  login_ = Login::none;
  profile_ = {};
}

void AccountLink::disconnectFb() {
  if (!cloud.isCloudCreated()) {
    leaveAccount();
    workers().lookup.initCloud();
    return tell(cloud.Event_FB_LogOut);
  }
  workers().parseDB.getDeviceCountLinkedToFbActive([this](const Answer& devices) {
    if (!devices.isDone()) return tell(cloud.Event_FB_LogOutFailed);
    // The new player begins without what the account has earned.
    handOver([this](const Answer& own) {
      if (!own.isDone()) return tell(cloud.Event_FB_LogOutFailed);
      // No login would find this player again, so the install keeps it.
      if (own.rows.empty() || Rows::text(own.rows.front(), "fbId").empty()) {
        leaveAccount();
        return tellWhenActive(cloud.Event_FB_LogOut);
      }
      workers().player.createEmpty([this, row = own.rows.front()](const Answer& created) {
        if (!created.isDone() || isBehind(row)) return tell(cloud.Event_FB_LogOutFailed);
        onLoggedOut(Rows::id(created.rows.front()));
      });
    });
  });
}

bool AccountLink::isBehind(const Value& ownRow) const {
  return hasWon_ || workers().purses.hasUnconfirmed() || workers().cloudManager.lackingIn(ownRow).size() > 0;
}

void AccountLink::handOver(OnAnswer onAnswer, int reads) {
  hasWon_ = false;
  workers().scores.storeAll([=, this](const Answer& results) {
    if (!results.isDone()) return onAnswer(results);
    workers().player.read([=, this](const Answer& own) {
      if (own.rows.empty()) return onAnswer(own);
      workers().purses.adopt(own.rows.front());
      if (!isBehind(own.rows.front())) return onAnswer(own);
      if (reads == 1) return onAnswer({Answer::Outcome::refused});
      workers().player.updatePurses(workers().cloudManager.lackingIn(own.rows.front()),
                                    [=, this](const Answer& written) {
                                      written.isDone() ? handOver(onAnswer, reads - 1) : onAnswer(written);
                                    });
    });
  });
}

void AccountLink::leaveAccount() {
  state.isFacebookConnected = false;
  forgetLogin();
  save();
  phone().social->logout();
}

void AccountLink::onLoggedOut(const std::string& newPlayer) {
  state.purses = {cloud.startData().start_diamond_count, 0};
  state.unconfirmed = {};
  workers().player.moveTo(newPlayer);
  leaveAccount();
  tell(cloud.Event_FB_PlayerLeft);  // at once: the game may never be active again
  whenActive([this] {
    if (state.deviceCloudId.empty()) workers().parseDB.createNewDevice();
    tell(cloud.Event_FB_LogOut);
    tell(cloud.Event_GET_ScoreData);
  });
}
