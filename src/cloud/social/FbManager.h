#pragma once
#include "cloud/social/AvatarLoader.h"

class SocialNetwork;

// The game's side of the social login: logs in, then asks for the profile, its picture and the friends.
class FbManager : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void start();
  void stop();
  void connectFacebook(const std::string& location);
  void operateProfileData(const std::string& id, const std::string& firstName);
  void sendConncectIfActive();
  void failLogin();

  bool isProfilePictureLoadingFailed = false;

 private:
  void listenToLogin(bool listens);
  void onLoggedIn();
  void markConnected();
  void requestProfile();
  void onProfileFailed();
  void requestFriends();

  Ref<SocialNetwork> network_;  // none on a device without one
  std::string location_;
  const Callback onLoggedIn_ = whileAlive([this] { onLoggedIn(); });
  const Callback onLoginFailed_ = whileAlive([this] { failLogin(); });
  const Callback onRequestFailed_ = whileAlive([this] { tell(cloud.Event_FR_RequestFailed); });
  AvatarLoader ownPicture_{cloud};
};
