/*
 * Keeps a friend's id and picture from the record and shows the picture once the marker is built.
 */
#pragma once
#include "cloud/CloudRecords.h"
#include "map/MapMarker.h"

// A friend's marker, on the level that the friend plays next.
class FBFriendAvatarIcon : public MapMarker {
 public:
  FBFriendAvatarIcon(Ref<LevelIconData> icon, Ref<Clock> clock, const FriendData& who)
      : MapMarker(std::move(icon), std::move(clock), "user_icon2Mc"),
        friendFBId(who.id),
        bitmap_(who.bitmap) {}
  void build() override {
    MapMarker::build();
    addFacebookUserAvatar();
  }
  void addFacebookUserAvatar() { showAvatar(bitmap_.get()); }

  const std::string friendFBId;

 private:
  // Held for the marker's whole life, since showAvatar() gets only a bare pointer to it.
  const std::shared_ptr<const Picture> bitmap_;
};
