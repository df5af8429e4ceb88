/*
 * Runs the level map as a screen: add() lays out the scrolled path, starts the opening and puts
 * the controls on. What moves on the map hangs on mapClock, itself a child of the main clock, so
 * that taking that one clock off pauses the map. When the opening is over, prepareAnimationsDone
 * leads to the diamond counter and the arrival's dialogs. Dialogs come through addDialog(), and
 * the removal of one sets the map going again.
 */
#include "map/LevelPackBase.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenNames.h"
#include "flow/PreLevelBaseDialog.h"
#include "framework/sound/MusicManager.h"
#include "framework/sound/SoundManager.h"
#include "map/LevelIconData.h"
#include "map/MapContainer.h"
#include "map/MapControls.h"
#include "map/MapScroller.h"
#include "platform/display/Shapes.h"
#include "platform/display/Tween.h"
#include "rules/player/AppData.h"
#include "shop/offers/AwesomeIcon.h"
#include "shop/settings/SettingsDialog.h"
#include "ui/currency/CurrencyAddMenu.h"

namespace {

constexpr Colour HAZE = 0xFFE0F0;    // behind the clouds, where the map has nothing
constexpr int OFFERS_INSET = 234;    // design units from the upper right corner
constexpr double BELOW_PATH = 0.25;  // part of the lowest view that shows the clouds under the path

}  // namespace

LevelPackBase::LevelPackBase(bool needMoveIcon, int lastPlayLevel, bool isFinalLevel, bool isFromGamePlay)
    : Screen(ScreenNames::LEVEL_PACK),
      isFromGamePlay(isFromGamePlay),
      lastPlayLevel_(lastPlayLevel),
      needAnimateIcon_(needMoveIcon),
      isFinalLevel_(isFinalLevel) {}

void LevelPackBase::build() { appData()->arePlayableLevel = true; }

void LevelPackBase::add() {
  Screen::add();
  mainClock().add(mapClock);
  // Listened to before the opening starts, which ends in this event.
  prepareAnimationsDone.addListener(bind(this, &LevelPackBase::onEndPrepareAnimations));

  const auto haze = make<Shapes>();
  haze->rect(0, 0, Main::stageWidth, Main::stageHeight, HAZE);
  content->addChild(haze);
  scrollLayer_ = make<Container>();
  content->addChild(scrollLayer_);
  mapScroller_ = make<MapScroller>(make<MapContainer>(mapClock, scrollLayer_));
  scrollLayer_->addChild(mapScroller_);
  mapScroller_->scrollContainer->addSkys();
  // The player cannot scroll until the opening hands over control.
  mapScroller_->setEnabled(false);
  mapScroller_->setMaxVertScrollPos(minVertScroll());
  createCloundsAndAnimate();

  controls_ = make<MapControls>(content, mapClock);
  controls_->settingsEvent.addListener(bind(this, &LevelPackBase::onSettings));
  // Opened hidden; onEndPrepareAnimations() shows it.
  CurrencyAddMenu::open(true, "LevelPack")->content->setVisible(false);

  app()->getParseDateForSmDaBo();
  app()->mus->playLoop(SoundManager::getMusic(SoundManager::MUSIC_MENU));
  addEvents();
}

// With level 5 the highest finished and also the last played, 6 is locked and 5 is drawn as open.
// Level 4 with two stars gets state 3.
int LevelPackBase::getLevelState(int lvlNum) const {
  const int highest = appData()->maxDoneLevel();
  if (lvlNum > highest) return LevelIconData::STATE_LOCK;  // the marker opens the next one
  if (lvlNum == highest && lvlNum == lastPlayLevel_)
    return LevelIconData::STATE_OPEN;  // its stars are to come
  return LevelIconData::getStateByStars(appData()->getStarCount(lvlNum));
}

int LevelPackBase::getLevelNum() {
  // The marker stands on level 1 when nothing is finished, and stays on the last level when all
  // are.
  return std::clamp(appData()->maxDoneLevel() + 1, 1, AppData::LEVEL_COUNT);
}

Ref<LevelIconData> LevelPackBase::getIconDataByNum(int lvlNum) const {
  return mapScroller_->scrollContainer->getLevelIconByNum(lvlNum);
}

// The scroll position at the foot of the map, which is the greatest allowed, as positions fall on
// the way up. A stage 2048 high keeps 512 for the clouds under the path, which gives -1536.
int LevelPackBase::minVertScroll() {
  return static_cast<int>(-(Main::stageHeight - static_cast<int>(Main::stageHeight * BELOW_PATH)));
}

// On a stage 2048 high, an icon at -3000 is centred by -4024. One at -300 would need -1324, which
// lies below the foot, so the view stops at -1536. The level is clamped first, because its icon is
// used without a check.
void LevelPackBase::scrollToLevel(int level, bool needAnimate, double timeAnim, Callback onendScroll) {
  const auto icon = getIconDataByNum(std::clamp(level, 1, AppData::LEVEL_COUNT));
  const double centred = icon->iconPos().y - Main::stageHeight / 2;
  verticalScrollMap(std::min<double>(centred, minVertScroll()), needAnimate ? timeAnim : -1,
                    std::move(onendScroll));
}

// A negative time: at once.
void LevelPackBase::verticalScrollMap(double position, double animTime, Callback onEnd, Easing easing) {
  // One scroll at a time: two tweens would pull the position to different places.
  mapClock->remove(std::exchange(scrollTween_, nullptr));
  MapScroller& scroller = *mapScroller_;
  if (animTime < 0) {
    scroller.setVerticalScrollPosition(position);
    // At once means that onEnd runs before this call returns.
    onEnd();
    return;
  }
  scrollTween_ = make<Tween>(mapScroller_, animTime, easing)
                     ->to([&scroller] { return scroller.verticalScrollPosition(); },
                          [&scroller](double value) { scroller.setVerticalScrollPosition(value); }, position)
                     ->onEnd(std::move(onEnd));
  mapClock->add(scrollTween_);
}

void LevelPackBase::onSwapPause(bool goesOn) {
  if (!mapScroller_) return;  // dialogs come and go before the map is shown, and after
  mapScroller_->setEnabled(goesOn);
  if (goesOn) return mainClock().add(mapClock);
  // A scroll under way is dropped, not resumed later; movies and delayed calls on mapClock go on
  // from where they stopped.
  mapClock->remove(std::exchange(scrollTween_, nullptr));
  mapClock->leaveClock();
}

void LevelPackBase::stopScrolling() { mapScroller_->setEnabled(false); }

void LevelPackBase::removeEventLis() {
  // The binding must name the same object and method as the one in add(), or the listener would
  // stay.
  EventSender::remLis(prepareAnimationsDone, bind(this, &LevelPackBase::onEndPrepareAnimations));
}

bool LevelPackBase::isHaveDialogOpened() const {
  return isHaveDialog<PreLevelBaseDialog>() || isHaveDialog<SettingsDialog>();
}

void LevelPackBase::showPreLevelDialog() {
  const auto dialog = PreLevelBaseDialog::forCurrentLevel();
  // A tap on an icon has already paused the map, and with no dialog there would be no removal to
  // set it going again.
  if (!dialog) return onSwapPause(true);
  dialog->playEvent.addListener(bind(this, &LevelPackBase::onPlayLevel));
  addDialog(dialog);
}

void LevelPackBase::onPlayLevel() { app()->changeScreen(make<LevelScreen>()); }

void LevelPackBase::onSettings() {
  const auto settings = make<SettingsDialog>();
  // open() marks a dialog as on, and closing the settings clears that mark, so settings opened and
  // closed during the opening do not cost the arrival its dialogs.
  settings->removeEvent.addListener(bind(this, &LevelPackBase::onSettingsClosed));
  open(settings);
}

void LevelPackBase::open(const Ref<Dialog>& dialog) {
  isAnyDialogOn_ = true;
  addDialog(dialog);
}

void LevelPackBase::onRemoveDialog(const Ref<Dialog>& dialog) {
  onSwapPause(true);
  Screen::onRemoveDialog(dialog);
}

// Called on arrival and after each purchase, so the former icon goes first and there is at most
// one. With a stage 1536 wide and no scaling it stands at 1302, 234.
void LevelPackBase::tryToCreateSpecialOffersIcon() {
  removeAwesomeIcon();
  awesIcon_ = AwesomeIcon::forCurrentOffers();
  if (!awesIcon_) return;
  awesIcon_->saleHasExpired.addListener(bind(this, &LevelPackBase::removeAwesomeIcon));
  createMeshCont(awesIcon_->content, content,
                 Point{Main::stageWidth - adaptSize(OFFERS_INSET), adaptSize(OFFERS_INSET)});
}

void LevelPackBase::checkToHideAwesomeIcon() {
  if (!AwesomeIcon::isAvailable()) removeAwesomeIcon();
}

void LevelPackBase::removeAwesomeIcon() {
  // The member is emptied before the icon is destroyed, so a repeated call does nothing.
  if (const auto icon = std::exchange(awesIcon_, nullptr)) icon->destroy();
}

void LevelPackBase::updateButtons() {
  if (awesIcon_) awesIcon_->updateTexts();
}

void LevelPackBase::onAnyBuyHandler() {
  tryToCreateSpecialOffersIcon();
  Screen::onAnyBuyHandler();
}

// Needs the controls, which add() makes.
void LevelPackBase::alignToBanner() { controls_->updateButtonsYPos(); }

void LevelPackBase::onStartRemove() {
  if (const auto counter = app()->currencyCount) counter->content->setVisible(false);
  Screen::onStartRemove();
}

void LevelPackBase::destroy() {
  isPlayLevelPressed = false;
  mapClock->leaveClock();
  // Drops the tweens, movies and delayed calls that refer to this screen and its scroller, before
  // those go.
  mapClock->purge();
  scrollTween_ = nullptr;
  // The fade of the clouds is on the main clock, where the purge does not reach it.
  if (clouds_) mainClock().removeTweens(clouds_);
  prepareAnimationsDone.destroy();
  removeAwesomeIcon();
  // Emptied before the rest goes, so that onSwapPause() returns early if a dialog closes later. A
  // map that was never added has no scroller and leaves the application's counter alone.
  if (const auto scroller = std::exchange(mapScroller_, nullptr)) {  // it has been shown
    if (const auto counter = std::exchange(app()->currencyCount, nullptr)) counter->destroy();
    if (controls_) controls_->destroy();
    scroller->dispose();
  }
  Screen::destroy();
}
