#pragma once
#include "app/screens/Screen.h"
#include "platform/base/Easing.h"

class AwesomeIcon;
class MapControls;
class MapScroller;
class Movie;
class Tween;
struct LevelIconData;

// The level map without its markers and without the cloud: the scrolled path, the controls over it, the
// opening, and the dialogs of an arrival (those in LevelPackArrival.cpp). The game makes a LevelPackCloud.
class LevelPackBase : public Screen {
 public:
  // needMoveIcon: the arrival ends in the pre-level dialog of the current level.
  // lastPlayLevel: where the view begins, -1 for the highest finished level; when it names that level,
  //   the marker moves on from there.
  // isFinalLevel: the arrival says that all levels are done.
  explicit LevelPackBase(bool needMoveIcon = false, int lastPlayLevel = -1, bool isFinalLevel = false,
                         bool isFromGamePlay = false);
  void build() override;
  void add() override;
  void onStartRemove() override;
  void onAnyBuyHandler() override;
  void alignToBanner() override;
  void onRemoveDialog(const Ref<Dialog>& dialog) override;
  void destroy() override;

  const Ref<Clock> mapClock = make<Clock>();  // all that moves on the map
  const bool isFromGamePlay;
  bool isPlayLevelPressed = false;  // a level is being started: icons refuse taps

  void setDialogOn() { isAnyDialogOn_ = true; }  // the arrival opens none of its own over it
  bool isHaveDialogOpened() const;               // a pre-level dialog or the settings
  void showPreLevelDialog();                     // of the current level
  void removeEventLis();                         // this visit goes without diamond counter and dialogs
  void onSwapPause(bool goesOn = false);
  void stopScrolling();
  void updateButtons();  // the language has changed
  void checkToHideAwesomeIcon();

  int getLevelState(int lvlNum) const;                    // as its icon is first drawn
  static int getLevelNum();                               // on which the player's marker stands
  Ref<LevelIconData> getIconDataByNum(int lvlNum) const;  // or none
  // Until the icon stands in the middle of the screen, or the view at the foot of the map.
  void scrollToLevel(int level, bool needAnimate = true, double timeAnim = 1.5, Callback onendScroll = {});

 protected:
  bool isReadyWhenAdded() const override { return false; }
  virtual void addEvents() = 0;
  virtual void showUserIconAtStart() = 0;  // ends in prepareAnimationsDone
  void tryBeatenDialogShow();

  const int lastPlayLevel_;
  EventSender prepareAnimationsDone{this};
  bool isCanShowDialogs = false;  // the dialogs of the arrival have had their turn
  bool isCanBeatenShow = false;
  Ref<MapScroller> mapScroller_;
  Ref<MapControls> controls_;

 private:
  void createCloundsAndAnimate();
  void descendThroughClouds();
  void fadeClouds();
  void removeClouds();
  static int minVertScroll();
  void verticalScrollMap(double position, double animTime, Callback onEnd = {},
                         Easing easing = Ease::cubicOut);
  void onEndPrepareAnimations();
  void tryShowSomeDialogs();
  void open(const Ref<Dialog>& dialog);  // and nothing further of its own accord
  void tryToCreateSpecialOffersIcon();
  void removeAwesomeIcon();
  void onSettings();
  void onSettingsClosed() { isAnyDialogOn_ = false; }
  void onPlayLevel();

  const bool needAnimateIcon_, isFinalLevel_;
  bool isAnyDialogOn_ = false;
  Ref<Container> scrollLayer_;
  Ref<Movie> clouds_;  // through which a new player comes down
  Ref<Tween> scrollTween_;
  Ref<AwesomeIcon> awesIcon_;
};
