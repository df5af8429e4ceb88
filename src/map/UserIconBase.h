#pragma once
#include "map/MapMarker.h"

struct FriendData;

// The player's marker. It waits for the profile picture when there is none yet.
class UserIconBase : public MapMarker {
 public:
  UserIconBase(Ref<LevelIconData> icon, Ref<Clock> clock)
      : MapMarker(std::move(icon), std::move(clock), "user_iconMc") {}
  void build() override;
  void destroy() override;
  void addFacebookUserAvatar();

 private:
  void onPictureLoaded(Object* cloud, const std::vector<Ref<FriendData>>& pictures);
  void onPictureFailed();
  void stopListening();
};
