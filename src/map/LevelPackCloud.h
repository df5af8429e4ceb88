#pragma once
#include "map/LevelPackScroller.h"

// The level map as the game makes it: it also follows what the cloud says of diamonds, stars and friends,
// and shows the sync sign while it waits for an answer.
class LevelPackCloud : public LevelPackScroller {
 public:
  using LevelPackScroller::LevelPackScroller;
  void destroy() override;

  void onTyrShowDiamodsDialog();  // like a tap on the add button of the diamond counter

 private:
  void addEvents() override;
  void checkToShowFriendIconOnFreePlace(int level) override;

  void createFacebookElements();
  void onUserAvatarPicLoaded();
  void onUserAvatarPicFailed();
  void onFBFriendsAreLoaded();
  void addFBFriendsLevelMap();
  void onFacebookDisconnected();

  void onActivatedEvent();
  void onMaxDoneLevelUpdated();
  void onScoresUpdated();
  void updateData();
  void checkDataUpdated();
  void onSetDiamondCount();
  void onSyncDiamondsError();

  using Handler = void (LevelPackCloud::*)();
  void listen(EventSender& signal, Handler handler);
  void stopListening(Handler handler);

  std::vector<std::pair<EventSender*, Handler>>
      heard_;  // signals of the cloud and the application: they last longer
  // Each is false while its answer is awaited.
  bool scoresUpdated_ = true, maxDoneLevelUpdated_ = true, FBFriendsUpdated_ = true;
};
