#pragma once
#include <map>

#include "cloud/social/AvatarLoader.h"

// The friends who play: who they are, how far they have come, and their results at a level.
class Friends : public CloudHelper {
 public:
  using CloudHelper::CloudHelper;

  void saveFriendships(std::vector<std::string> ids);  // those that the backend lacks; then a refresh
  void getAllFriends();
  void loadScores(int level, const std::vector<std::string>& ids);
  void forget();  // all but those who have passed the player

  std::vector<std::string> friendsBeatenYouIds;
  std::map<int, std::vector<FriendScore>> loadedScoresDataByLevels;

 private:
  std::vector<std::string> friendsIn(const std::vector<Value>& friendships) const;
  void onAllFriendsReceived(const std::vector<Value>& players);
  void noteFriendsBehind();

  AvatarLoader pictures_{cloud};
};
