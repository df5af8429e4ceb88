#pragma once
#include "cloud/CloudHelper.h"

// Invitations, the list of invited friends who do not play yet, and the reward when they do; and posts.
class FbHelper : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void inviteFacebookFriends(const std::string& location, const std::string& message,
                             const std::string& title, int maxDoneLevel, int levelNum);
  void syncInvites();
  void postToFacebookWall(const std::string& title, const std::string& text, const std::string& link,
                          const std::string& picture);

 private:
  void rememberInvited(const std::vector<std::string>& ids);
  void onSyncInvitesReceived(const std::vector<Value>& players);
};
