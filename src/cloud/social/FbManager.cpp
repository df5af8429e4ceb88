/*
 * Takes a login from the network's signals to the account, the profile, the own picture and the
 * friends. connectFacebook() either logs in, which leads to onLoggedIn(), or goes straight to
 * requestProfile() if the network still has a session. The profile must come before the friends,
 * because it supplies the facebookUserId that they are filtered by. Failures split in two:
 * failLogin() undoes the connection, while onProfileFailed() only ends the wait for the profile.
 */
#include "cloud/social/FbManager.h"

#include "cloud/CloudWorkers.h"
#include "cloud/backend/Rows.h"
#include "platform/device/Phone.h"
#include "services/KVMobileUtils.h"

namespace {
constexpr const char* PERMISSIONS = "public_profile,user_friends";
constexpr const char* OWN_PICTURE_ID = "1";
}  // namespace

void FbManager::start() {
  // Returns early if this network is already held, so connectFacebook() can call it every time
  // without connecting the signals of start() twice.
  if (network_ == phone().social || !VornCloud::isSocialAvailable()) return;
  network_ = phone().social;
  network_->start(cloud.startData().Facebook_AppID);
  network_->onRequestFailed.connect(onRequestFailed_);
  listenToLogin(true);
}

void FbManager::stop() {
  if (!network_) return;
  network_->onRequestFailed.disconnect(onRequestFailed_);
  listenToLogin(false);
}

void FbManager::listenToLogin(bool listens) {
  const auto listen = [listens](Signal& signal, const Callback& listener) {
    listens ? signal.connect(listener) : signal.disconnect(listener);
  };
  listen(network_->onLoggedIn, onLoggedIn_);
  listen(network_->onCancelled, onLoginFailed_);
  listen(network_->onFailed, onLoginFailed_);
}

void FbManager::connectFacebook(const std::string& location) {
  start();
  if (!network_) return workers().account.endWithoutStatus();
  location_ = location;
  workers().account.beginLogin();
  // onLoggedIn() and failLogin() both drop these listeners, and start() does nothing the second
  // time, so a repeated login has to add them here.
  listenToLogin(true);
  // This path skips onLoggedIn(), so it is operateProfileData() that marks the account as
  // connected.
  if (network_->isLoggedIn()) return requestProfile();
  network_->logout();
  network_->login(PERMISSIONS);
}

void FbManager::onLoggedIn() {
  listenToLogin(false);
  markConnected();
  workers().logs.saveFbConnectData(location_);
  // The event may have to wait until the app is active, but the profile request below does not
  // wait for it.
  whenActive([this] { sendConncectIfActive(); });
  requestProfile();
}

void FbManager::markConnected() {
  state.isFacebookConnected = true;
  state.wasFbLoaded = false;
  save();
}

void FbManager::sendConncectIfActive() {
  state.wasSendedFbConn = true;
  tell(cloud.Event_FB_ConnectSucc);
  save();
}

void FbManager::failLogin() {
  // Comes before the logout below, so that signals caused by it cannot lead back here. There may
  // be no network held, as this can be called from outside.
  if (network_) listenToLogin(false);
  state.isFacebookConnected = false;
  workers().account.forgetLogin();
  save();
  phone().social->logout();
  // A network may refuse within the call, and callers listen only after it.
  later([this] {
    tellWhenActive(cloud.Event_FB_ConnectFailed);
    tellWhenActive(cloud.Event_FB_LogOut);
  });
}

void FbManager::requestProfile() {
  workers().account.awaitProfile();
  const auto onProfile = whileAlive([this](const Value& profile) {
    const std::string id = Rows::text(profile, "id");
    // A profile without an id is useless for everything that follows, so it counts as a failure
    // and no friends are requested.
    if (id.empty()) return onProfileFailed();
    operateProfileData(id, Rows::text(profile, "first_name"));
    requestFriends();
  });
  network_->profile({"first_name"}, onProfile, whileAlive([this] { onProfileFailed(); }));
}

void FbManager::onProfileFailed() {
  isProfilePictureLoadingFailed = true;
  workers().account.endWithoutStatus();
  tell(cloud.Event_FB_ProfilePictureFailed);
}

void FbManager::operateProfileData(const std::string& id, const std::string& firstName) {
  // Has to run before the id is stored below, or the test could not tell a first login from a
  // later one.
  if (state.facebookUserId.empty()) KVMobileUtils::logEvent("facebookUsers", Value::object({{"id", id}}));
  state.facebookUserId = id;
  markConnected();
  Value profile = Value::object({{"fbId", id}, {"fbActive", true}});
  // A missing first name is left out of the update instead of being sent as an empty one.
  if (!firstName.empty()) profile.set("name", firstName);
  workers().account.fbConnected(profile);

  const auto player = make<FriendData>();
  player->id = OWN_PICTURE_ID;
  player->pictureURL = FriendData::pictureAddress(id);
  player->maxDoneLevel = state.maxDoneLevel;
  // The loader calls back even if the picture fails; the event then carries an empty list.
  ownPicture_.loadImages({player}, [this](const AvatarLoader::People& loaded) {
    tell(cloud.Event_FB_ProfilePictureLoaded, loaded);
  });
}

void FbManager::requestFriends() {
  network_->friends(whileAlive([this](std::vector<std::string> ids) {
    // The player's own id is dropped so that nobody is saved as a friend of themselves.
    std::erase(ids, state.facebookUserId);
    if (!ids.empty()) workers().friends.saveFriendships(ids);
  }));
}
