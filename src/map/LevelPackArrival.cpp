// The arrival on the map: its opening, and then at most one dialog.
#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/BeatenDialog.h"
#include "cloud/social/FacebookConManager.h"
#include "flow/AllLevelsDone.h"
#include "framework/ImageUtil.h"
#include "map/LevelPackBase.h"
#include "map/MapScroller.h"
#include "platform/display/Tween.h"
#include "rules/player/AppData.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/rewards/SmartDayliBonusDialog.h"
#include "shop/settings/PushNotificationsDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {

constexpr int WITHOUT_CLOUDS_FROM = 7, CONNECT_OFFER_FROM = 4;  // finished levels
constexpr double OPENING_DELAY = 0.5, DESCENT = 1.5, MARKER_IN_CLOUDS = 0.65, CLOUDS_FADE = 0.5;  // seconds
constexpr int MIDDLE = 768;  // design units

}  // namespace

// With 7 or more finished levels the view jumps to the last played level, or to the highest
// finished one if none was given. Below that the player comes down through the clouds. On both
// ways scrolling stays off until the opening has run.
void LevelPackBase::createCloundsAndAnimate() {
  const int highest = appData()->maxDoneLevel();
  if (highest >= WITHOUT_CLOUDS_FROM) {
    scrollToLevel(lastPlayLevel_ < 0 ? highest : lastPlayLevel_, false);
    mapClock->call(OPENING_DELAY, [this] {
      mapScroller_->setEnabled(true);
      showUserIconAtStart();
    });
  } else {
    // Made here but put on the clock only in descendThroughClouds(), so the clouds stand still for
    // the first 0.5 seconds. The marker follows at 0.65, early in the descent, which lasts until
    // 2.0.
    clouds_ = ImageUtil::createOnePlayMovie("cloudMc", app()->animLevelMap, std::nullopt, false,
                                            bind(this, &LevelPackBase::fadeClouds));
    createMeshCont(clouds_, scrollLayer_, Point{adaptSize(MIDDLE), -1.0 * minVertScroll()});
    mapClock->call(OPENING_DELAY, bind(this, &LevelPackBase::descendThroughClouds));
    mapClock->call(MARKER_IN_CLOUDS, bind(this, &LevelPackBase::showUserIconAtStart));
  }
  // Has to be said here, because isReadyWhenAdded() returns false.
  screenReady();
}

void LevelPackBase::descendThroughClouds() {
  verticalScrollMap(minVertScroll(), DESCENT);
  mapClock->add(clouds_);
}

void LevelPackBase::fadeClouds() {
  // Runs on the main clock, so a paused map does not hold up the fade; destroy() must remove it
  // there.
  mainClock().add(make<Tween>(clouds_, CLOUDS_FADE, Ease::cubicInOut)
                      ->to(Prop::alpha, 0)
                      ->onEnd(bind(this, &LevelPackBase::removeClouds)));
}

void LevelPackBase::removeClouds() {
  freeMovieOC(std::exchange(clouds_, nullptr), scrollLayer_);
  mapScroller_->setEnabled(true);
}

void LevelPackBase::onEndPrepareAnimations() {
  // The gate is closing: a dialog would go unseen, and with it the daily bonus.
  if (!isScreenReady()) return;
  // Hidden since add(), so that it does not show during the opening.
  if (const auto counter = app()->currencyCount) counter->content->setVisible(true);
  tryShowSomeDialogs();
}

// The order of the tests is the order of precedence, and isAnyDialogOn_ carries the result from
// one to the next. A dialog that is already up, or one reported through setDialogOn(), holds back
// those that test the flag.
void LevelPackBase::tryShowSomeDialogs() {
  isCanShowDialogs = true;
  if (!dialogs().empty()) isAnyDialogOn_ = true;
  tryToCreateSpecialOffersIcon();

  // Ends the turn altogether: neither the daily bonus nor the cloud is tried after it.
  if (!isAnyDialogOn_ && UpdateGameDialog::isDue())
    return open(make<UpdateGameDialog>(Main::newVersionNum, Main::isUpdateForced));
  if (app()->checkOnSmartDailyBonus()) open(make<SmartDayliBonusDialog>());  // over any other
  if (!isAnyDialogOn_ && isFinalLevel_) open(make<AllLevelsDone>());
  if (!isAnyDialogOn_) isAnyDialogOn_ = AwesomeDealDialog::openIfDue(*this) != nullptr;
  if (!isAnyDialogOn_ && PushNotificationsDialog::isDue()) open(make<PushNotificationsDialog>());
  // This call opens its dialog itself and returns whether it did, so the flag is set from the
  // result instead of through open().
  if (!isAnyDialogOn_) isAnyDialogOn_ = app()->showCantSaveDialog();

  if (!cloud()->trySync()) return;
  // A connected player may be told who has beaten them; one who is not gets the offer to connect,
  // from 4 finished levels on.
  if (cloud()->isFacebookConnected())
    tryBeatenDialogShow();
  else if (!isAnyDialogOn_ && appData()->maxDoneLevel() >= CONNECT_OFFER_FROM)
    isAnyDialogOn_ = app()->facebookMan->tryShowConnectFacebookDialog();
  if (!isAnyDialogOn_ && needAnimateIcon_) showPreLevelDialog();
}

// Checks the flags itself, since subclasses may call it too, at a moment of their own.
void LevelPackBase::tryBeatenDialogShow() {
  if (isCanBeatenShow && !isAnyDialogOn_ && !cloud()->getFiendsBeatenYou().empty())
    open(make<BeatenDialog>());
}
