#pragma once
#include "map/LevelPackBase.h"

class FBFriendAvatarIcon;
class MapMarker;
class UserIconBase;
struct FriendData;

// The map with its markers: the player's on the level to play next, and at most one friend's on any other.
class LevelPackScroller : public LevelPackBase {
 public:
  using LevelPackBase::LevelPackBase;
  void destroy() override;

 protected:
  void showUserIconAtStart() override;
  virtual void checkToShowFriendIconOnFreePlace(int level) = 0;  // the player's marker has left it

  void tryShowFriendAvatar(const FriendData& oneFriend);
  // Moves the marker to the level that the friend plays now.
  void hideRemFriendAvatar(const Ref<FBFriendAvatarIcon>& oneFbAvat, const Ref<FriendData>& nexDataToShow);
  void removeAllFiendsIcons();

  Ref<UserIconBase> userIcon_;
  std::vector<Ref<FBFriendAvatarIcon>> friendsVect_;

 private:
  void showIconAnimPrevPosToOpen();
  void showIconAndUnlockLevel();
  void showUserIcon(const Ref<LevelIconData>& oneIcon);
  void removeUserIcon();
  void onUserIconShown() { prepareAnimationsDone.dispatch(); }
  static void tryUnlockLevelIcon(const LevelIconData& toShowIconData);
  bool canSetFriendIcon(const FriendData& oneFriend) const;
  void hideFriendsIconsIfHave(int level);
  void removeFriendIcon(const Ref<MapMarker>& marker);
};
