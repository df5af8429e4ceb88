/*
 * Puts the player's profile picture on the marker, at once if it is already stored, otherwise when
 * the cloud reports it. Success and failure both end the listening.
 */
#include "map/UserIconBase.h"

#include "cloud/VornCloud.h"
#include "rules/player/AppData.h"

void UserIconBase::build() {
  MapMarker::build();
  cloud()->Event_FB_ProfilePictureLoaded.addListener(bind(this, &UserIconBase::onPictureLoaded));
  cloud()->Event_FB_ProfilePictureFailed.addListener(bind(this, &UserIconBase::onPictureFailed));
  // Comes after the listeners are added, because addFacebookUserAvatar() takes them off again.
  if (cloud()->isFacebookConnected() && appData()->profilePictureBitmap) addFacebookUserAvatar();
}

void UserIconBase::addFacebookUserAvatar() {
  stopListening();
  showAvatar(appData()->profilePictureBitmap.get());
}

void UserIconBase::onPictureLoaded(Object*, const std::vector<Ref<FriendData>>& pictures) {
  // An empty list leaves the stored picture as it was.
  if (!pictures.empty()) appData()->profilePictureBitmap = pictures.front()->bitmap;
  addFacebookUserAvatar();
}

void UserIconBase::onPictureFailed() {
  stopListening();
  consoleLog("[VornCloud] << FAILED ERROR load user profile Facebook icon \n");
  removeFBAvatar();
}

void UserIconBase::stopListening() {
  // A fresh bind() equals the one made in build(), so no copy has to be kept for removal.
  EventSender::remLis(cloud()->Event_FB_ProfilePictureLoaded, bind(this, &UserIconBase::onPictureLoaded));
  EventSender::remLis(cloud()->Event_FB_ProfilePictureFailed, bind(this, &UserIconBase::onPictureFailed));
}

void UserIconBase::destroy() {
  stopListening();
  MapMarker::destroy();
}
