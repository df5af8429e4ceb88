/*
 * Keeps the level map in step with the cloud. A request for scores, levels or friends sets a flag
 * to false and puts a one-shot handler on the answering signal. When the answer comes, the handler
 * takes itself off, sets the flag and calls checkDataUpdated(), which clears the sync sign once
 * nothing is awaited. Coming back to the application starts a new round, unless scores or levels
 * of the last one are still due. Handlers are registered through listen(), so that destroy() can
 * find them again.
 */
#include "map/LevelPackCloud.h"

#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "map/FBFriendAvatarIcon.h"
#include "map/MapControls.h"
#include "map/UserIconBase.h"
#include "rules/player/AppData.h"
#include "ui/currency/CurrencyAddMenu.h"
#include "ui/dialogs/NoInternetDialog.h"

void LevelPackCloud::addEvents() {
  listen(app()->onActivatedEvent, &LevelPackCloud::onActivatedEvent);
  listen(cloud()->Event_DiamondsSynced, &LevelPackCloud::onSetDiamondCount);
  listen(cloud()->Event_DiamondsSyncERROR, &LevelPackCloud::onSyncDiamondsError);
  listen(cloud()->Event_FB_LogOut, &LevelPackCloud::onFacebookDisconnected);
  if (cloud()->isFacebookConnected()) createFacebookElements();
  // Scores and levels count as received at first, so without Facebook this call takes the sign
  // away at once. With Facebook, createFacebookElements() has just set FBFriendsUpdated_ to false,
  // and the sign waits for the friends.
  checkDataUpdated();
}

// The handler is the key: it is dropped before it is added, so it sits on one signal at a time and
// a repeated call does not make it run twice per dispatch.
void LevelPackCloud::listen(EventSender& signal, Handler handler) {
  stopListening(handler);
  signal.addListener(bind(this, handler));
  heard_.emplace_back(&signal, handler);
}

// A handler that is not in heard_ is ignored, so one may be stopped without knowing whether it
// still listens. The bind made here has to match the one given to addListener().
void LevelPackCloud::stopListening(Handler handler) {
  const auto found = std::ranges::find(heard_, handler, &decltype(heard_)::value_type::second);
  if (found == heard_.end()) return;
  EventSender::remLis(*found->first, bind(this, handler));
  heard_.erase(found);
}

void LevelPackCloud::createFacebookElements() {
  if (userIcon_ && !appData()->profilePictureBitmap) {
    listen(cloud()->Event_FB_ProfilePictureLoaded, &LevelPackCloud::onUserAvatarPicLoaded);
    listen(cloud()->Event_FB_ProfilePictureFailed, &LevelPackCloud::onUserAvatarPicFailed);
  }
  // Friends the cloud already knows get their markers now; the answer to getAllFriends() brings
  // the rest.
  addFBFriendsLevelMap();
  listen(cloud()->Event_FB_FriendsPicturesLoaded, &LevelPackCloud::onFBFriendsAreLoaded);
  isCanBeatenShow = !cloud()->getFiendsBeatenYou().empty();
  // The flag and the listener are set before the request, so an answer that comes during the call
  // is neither missed nor overwritten.
  FBFriendsUpdated_ = false;
  cloud()->getAllFriends();
}

void LevelPackCloud::onUserAvatarPicLoaded() {
  // Loaded and failed exclude each other, so whichever comes first takes both handlers off.
  stopListening(&LevelPackCloud::onUserAvatarPicLoaded);
  stopListening(&LevelPackCloud::onUserAvatarPicFailed);
  if (userIcon_) userIcon_->addFacebookUserAvatar();
}

void LevelPackCloud::onUserAvatarPicFailed() {
  stopListening(&LevelPackCloud::onUserAvatarPicLoaded);
  stopListening(&LevelPackCloud::onUserAvatarPicFailed);
  if (userIcon_) userIcon_->removeFBAvatar();
}

void LevelPackCloud::onFBFriendsAreLoaded() {
  stopListening(&LevelPackCloud::onFBFriendsAreLoaded);
  FBFriendsUpdated_ = true;
  checkDataUpdated();
  if (cloud()->friendsData.empty()) return;
  addFBFriendsLevelMap();
  isCanBeatenShow = !cloud()->getFiendsBeatenYou().empty();
  if (isCanShowDialogs) tryBeatenDialogShow();
}

// Markers of friends who are no longer in the list stay.
void LevelPackCloud::addFBFriendsLevelMap() {
  // A friend with maxDoneLevel 11 belongs on level 12. If the marker stands on 12 and maxDoneLevel
  // has become 14, the marker is moved to 15.
  for (const auto& oneFriend : cloud()->friendsData) {
    const auto marker = std::ranges::find(friendsVect_, oneFriend->id, &FBFriendAvatarIcon::friendFBId);
    if (marker == friendsVect_.end())
      tryShowFriendAvatar(*oneFriend);
    else if ((*marker)->currLevel() != oneFriend->maxDoneLevel + 1)
      hideRemFriendAvatar(*marker, oneFriend);
  }
}

void LevelPackCloud::checkToShowFriendIconOnFreePlace(int level) {
  if (!cloud()->isFacebookConnected()) return;
  // Several friends may wait for this level: the first in the list gets it, and canSetFriendIcon()
  // then turns the others down.
  for (const auto& oneFriend : cloud()->friendsData)
    if (oneFriend->maxDoneLevel + 1 == level) tryShowFriendAvatar(*oneFriend);
}

void LevelPackCloud::onFacebookDisconnected() {
  stopListening(&LevelPackCloud::onFacebookDisconnected);
  if (userIcon_) userIcon_->removeFBAvatar();
  removeAllFiendsIcons();
}

void LevelPackCloud::onActivatedEvent() {
  // A round still under way is left to finish, since resetting its flags would lose an answer
  // already counted.
  if (!scoresUpdated_ || !maxDoneLevelUpdated_) return;
  controls_->createCloudElements();
  listen(cloud()->Event_update_maxDoneLvl, &LevelPackCloud::onMaxDoneLevelUpdated);
  listen(cloud()->Event_update_stars, &LevelPackCloud::onScoresUpdated);
  scoresUpdated_ = maxDoneLevelUpdated_ = false;
  if (!app()->facebookMan->isFacebookAction) cloud()->startSync();
  if (cloud()->isFacebookConnected()) createFacebookElements();
}

void LevelPackCloud::onMaxDoneLevelUpdated() {
  stopListening(&LevelPackCloud::onMaxDoneLevelUpdated);
  maxDoneLevelUpdated_ = true;
  // Scores and levels may arrive in either order; updateData() runs for both, and the sign goes
  // with the last.
  updateData();
}

void LevelPackCloud::onScoresUpdated() {
  stopListening(&LevelPackCloud::onScoresUpdated);
  scoresUpdated_ = true;
  updateData();
}

void LevelPackCloud::updateData() {
  checkDataUpdated();
  controls_->updateStars();
  onSetDiamondCount();
}

void LevelPackCloud::checkDataUpdated() {
  if (scoresUpdated_ && maxDoneLevelUpdated_ && FBFriendsUpdated_) controls_->removeMapSync();
}

void LevelPackCloud::onSetDiamondCount() {
  if (const auto counter = app()->currencyCount) counter->updateCurrencyText();
}

void LevelPackCloud::onSyncDiamondsError() { addDialog(make<NoInternetDialog>()); }

void LevelPackCloud::onTyrShowDiamodsDialog() {
  if (const auto counter = app()->currencyCount) counter->onAddTouched();
}

// The loop ends because stopListening() erases the entry it was given; it takes the handler by
// value, so erasing that entry does not disturb it. This comes before the base class cleans up, so
// no signal reaches a half-destroyed map.
void LevelPackCloud::destroy() {
  while (!heard_.empty()) stopListening(heard_.back().second);
  LevelPackScroller::destroy();
}
