/*
 * Places the markers on the map and moves them after a win. The player's marker either appears
 * straight on the next level or first stands on the level just won, hides, and reappears on the
 * next one while the view follows. Both ways end in onUserIconShown(), which reports that the
 * opening animations are done. Friends' markers give way to the player's and may take the level it
 * leaves. A marker that hides stays in friendsVect_ until its animation ends, so its level counts
 * as taken until then.
 */
#include "map/LevelPackScroller.h"

#include "animation/LevelMapIcon.h"
#include "map/FBFriendAvatarIcon.h"
#include "map/LevelIconData.h"
#include "map/MapScroller.h"
#include "map/UserIconBase.h"
#include "rules/player/AppData.h"

namespace {
// Seconds after a win: the level gets its stars, the marker leaves it; how long the view takes to follow.
constexpr double STARS_AT = 0.25, LEAVING_AT = 1, FOLLOWING = 0.3;
}  // namespace

// The walk from the old level is played when the player returns from the highest level done, or
// comes from the menu with the whole map done. With 6 as the highest, returning from 6 plays it;
// returning from 3, or from a lost 7, puts the marker on its level at once.
void LevelPackScroller::showUserIconAtStart() {
  const int highest = appData()->maxDoneLevel();
  const bool isFromMenu = lastPlayLevel_ == -1;
  if (isFromMenu ? highest >= AppData::LEVEL_COUNT : lastPlayLevel_ == highest && highest != 0)
    return showIconAnimPrevPosToOpen();
  // The icon is used unchecked, so getLevelNum() has to name a level that is on the map.
  const auto next = getIconDataByNum(getLevelNum());
  tryUnlockLevelIcon(*next);
  showUserIcon(next);
  if (isFromMenu)
    userIcon_->playShow(bind(this, &LevelPackScroller::onUserIconShown));
  else
    onUserIconShown();
}

void LevelPackScroller::showIconAnimPrevPosToOpen() {
  // The clamp keeps the lookup on a real level even if the highest level is 0 or beyond the last.
  const auto won = getIconDataByNum(std::clamp(appData()->maxDoneLevel(), 1, AppData::LEVEL_COUNT));
  showUserIcon(won);
  // The star count is read when the call fires, not when it is scheduled; the captured Ref keeps
  // the icon data alive until then.
  mapClock->call(STARS_AT, [won] {
    won->levelIcon->setIconNewState(
        LevelIconData::getStateByStars(appData()->getStarCount(won->levelNumber)));
  });
  mapClock->call(LEAVING_AT,
                 [this] { userIcon_->playHide(bind(this, &LevelPackScroller::showIconAndUnlockLevel)); });
}

void LevelPackScroller::showIconAndUnlockLevel() {
  // The level is read before the marker goes, and the marker goes before friends are offered the
  // place: canSetFriendIcon() refuses a level on which the player's marker stands.
  const int left = userIcon_->currLevel();
  removeUserIcon();
  checkToShowFriendIconOnFreePlace(left);

  const auto next = getIconDataByNum(getLevelNum());
  mapScroller_->stopScrolling();
  scrollToLevel(next->levelNumber, true, FOLLOWING);
  mapScroller_->setEnabled(true);
  showUserIcon(next);
  userIcon_->playShow(bind(this, &LevelPackScroller::onUserIconShown));
  tryUnlockLevelIcon(*next);
}

void LevelPackScroller::tryUnlockLevelIcon(const LevelIconData& toShowIconData) {
  // Only a locked icon changes, so a level that already shows stars keeps them.
  if (toShowIconData.levelIcon->state() == LevelIconData::STATE_LOCK)
    toShowIconData.levelIcon->setIconNewState(LevelIconData::STATE_OPEN);
}

void LevelPackScroller::showUserIcon(const Ref<LevelIconData>& oneIcon) {
  hideFriendsIconsIfHave(oneIcon->levelNumber);
  removeUserIcon();
  userIcon_ = make<UserIconBase>(oneIcon, mapClock);
}

void LevelPackScroller::removeUserIcon() {
  if (const auto marker = std::exchange(userIcon_, nullptr)) marker->destroy();
}

bool LevelPackScroller::canSetFriendIcon(const FriendData& oneFriend) const {
  // A friend who has done the last level would belong one beyond it and gets no marker.
  const int level = oneFriend.maxDoneLevel + 1;
  return level <= AppData::LEVEL_COUNT && getIconDataByNum(level) &&
         !(userIcon_ && userIcon_->currLevel() == level) &&
         std::ranges::find(friendsVect_, level, &MapMarker::currLevel) == friendsVect_.end();
}

void LevelPackScroller::tryShowFriendAvatar(const FriendData& oneFriend) {
  if (!canSetFriendIcon(oneFriend)) return;
  const auto icon = getIconDataByNum(oneFriend.maxDoneLevel + 1);
  friendsVect_.emplace_back(make<FBFriendAvatarIcon>(icon, mapClock, oneFriend))->playShow();
}

void LevelPackScroller::hideRemFriendAvatar(const Ref<FBFriendAvatarIcon>& oneFbAvat,
                                            const Ref<FriendData>& nexDataToShow) {
  // A marker in motion is left alone; the next addFBFriendsLevelMap() compares its level again.
  if (oneFbAvat->isAnimated()) return;
  oneFbAvat->playHide([this, nexDataToShow](const Ref<MapMarker>& hidden) {
    // The old marker leaves the list first, then the friend is tried on the new level. If that is
    // taken, the friend has no marker for now.
    removeFriendIcon(hidden);
    tryShowFriendAvatar(*nexDataToShow);
  });
}

void LevelPackScroller::hideFriendsIconsIfHave(int level) {
  const auto found = std::ranges::find(friendsVect_, level, &MapMarker::currLevel);
  if (found == friendsVect_.end()) return;
  // A copy, because removeFriendIcon() erases the element that `found` points to.
  const auto marker = *found;
  // Destroying an animated marker also clears its end callback, so a move begun by
  // hideRemFriendAvatar() is dropped with it.
  if (marker->isAnimated())
    removeFriendIcon(marker);
  else
    marker->playHide(bind(this, &LevelPackScroller::removeFriendIcon));
}

void LevelPackScroller::removeFriendIcon(const Ref<MapMarker>& marker) {
  std::erase(friendsVect_, marker);
  marker->destroy();
}

void LevelPackScroller::removeAllFiendsIcons() {
  for (const auto& marker : std::exchange(friendsVect_, {})) marker->destroy();
}

void LevelPackScroller::destroy() {
  removeAllFiendsIcons();
  removeUserIcon();
  LevelPackBase::destroy();
}
