/*
 * Shows the moves left and turns collected stones into a needle position and lit stars. Each move
 * refreshes the counter, and each grabbed stone refreshes the dial. In the intro its delayed steps
 * run from the bar to the star movie, whose end lets the game menu go on; skipping jumps to the
 * same final look. The needle and the stars use one percentage, so they agree.
 */
#include "hud/MovePanel.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "hud/EffectStarAnimate.h"
#include "hud/GameMenu.h"
#include "hud/goals/TaskPanel.h"
#include "platform/display/Tween.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"

namespace {

struct Star {
  int percent;  // of the dial, from which it is lit
  Point place;
};
// Must rise by percent, because the number of lit stars is also the index of the next one. Empty
// and lit stars share these places.
constexpr Star STARS[] = {{17, {45, 205}}, {64, {173, 146}}, {95, {185, 47}}};
constexpr double START_ROTATION = 135, END_ROTATION = -22;  // of the needle, degrees
constexpr double NEEDLE_TIME = 0.5;
constexpr double BAR_DELAY = 0.66, STARS_DELAY = 0.25;
constexpr int SHOP_PICTURES = 10;  // behind the children; the levels take them in turn
constexpr Colour WHITE = GamePlayConfig::WHITE_TEXT_COLOR;

}  // namespace

void MovePanel::build() {
  const auto level = loc();
  const auto library = app()->animLib;
  level->grabbedStarsCount = 0;
  createContent();

  // Level 1 takes picture 1, level 10 picture 10, and level 11 picture 1 again.
  const int picture = (appData()->levelNum + SHOP_PICTURES - 1) % SHOP_PICTURES + 1;
  layers()->background->addChild(
      ImageUtil::createSquare("game_back" + std::to_string(picture), 128, 0, 1262, 288, true, backAtlas()));

  _statTopUI = content->addChild(ImageUtil::createStaticMovie("TopGameUI", library));
  _lowMoves = ImageUtil::createLoopPlayMovie("mm_ui_e23", library);
  content->addChild(_lowMoves);
  _progressImage =
      content->addChild(ImageUtil::createStaticMovie("mm_progres_b_e2_stat", library, Point{68, 88}));
  _progressImage->setRotation(MMath::degToRad(START_ROTATION));
  content->addChild(TextUtil::createTxt(76, 24, Language::getText(Language::TXT_Moves),
                                        TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_42, Align::center, 130,
                                        WHITE));
  _leftMovesTxt = TextUtil::createVornTxt(80, 67, "", TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_108,
                                          Align::center, 136, WHITE);
  content->addChild(_leftMovesTxt);
  // Fills in the first count; it needs both the text and the warning movie, so it comes after
  // them.
  onMove();
  level->taskPanel->onGrabOneElement.addListener(bind(this, &MovePanel::updateDial));
}

void MovePanel::onMove() {
  _leftMoves = loc()->movesLeft();
  updateCounter();
}

// The number is always written. With few moves left the warning starts, unless it is already on a
// clock; once the level is completed it stops and returns to its first frame.
void MovePanel::updateCounter() {
  _leftMovesTxt->setText(std::to_string(_leftMoves));
  if (_leftMoves > GamePlayConfig::LOW_MOVES_CNT) return;
  if (loc()->isCompletedLevel()) {
    _lowMoves->leaveClock();
    _lowMoves->goTo(0);
  } else if (!_lowMoves->clock()) {
    loc()->gameJuggler->add(_lowMoves);
  }
}

// A full dial is starsPercent of oneStarPoints. With 150 and 40 that is 60 stones: 30 of them give
// 50, 29 give 48 since the fraction is dropped, and 90 are held at 100. Without a target the first
// stone fills the dial.
int MovePanel::dialPercent(int grabbed, int starsPercent, int oneStarPoints) {
  const double threeStars = starsPercent / 100.0 * oneStarPoints;
  if (threeStars <= 0) return grabbed > 0 ? 100 : 0;
  return int(std::min(grabbed / threeStars * 100, 100.0));
}

// A percentage equal to a threshold lights its star: 63 gives one star, 64 gives two.
int MovePanel::starsAt(int dialPercent) {
  return int(std::ranges::count_if(STARS, [=](const Star& star) { return dialPercent >= star.percent; }));
}

void MovePanel::updateDial() {
  const auto level = loc();
  // A level without a second entry counts as having no target, see dialPercent.
  const int starsPercent = level->starsPercents.size() > 1 ? level->starsPercents[1] : 0;
  const int percent = dialPercent(level->taskPanel->totalGrabCount(), starsPercent, level->oneStarPoints);
  // A loop, because one update can pass several thresholds: from 10 to 70 percent it lights two
  // stars. Stars never go out again, and the level's count follows starsLit_.
  while (starsLit_ < starsAt(percent)) {
    const Point place = STARS[starsLit_].place;
    const auto star = make<EffectStarAnimate>(Point{adaptSize(place.x), adaptSize(place.y)}, content);
    star->init();
    level->engine->addElement(star);
    level->grabbedStarsCount = ++starsLit_;
  }
  // The angle falls as the dial fills: 0 percent is 135 degrees, 50 is 56.5 and 100 is -22.
  const double degrees = MMath::lerp(START_ROTATION, END_ROTATION, percent / 100.0);
  level->gameJuggler->add(
      make<Tween>(_progressImage, NEEDLE_TIME)->to(Prop::rotation, MMath::degToRad(degrees)));
}

void MovePanel::startAnimateElems() {
  // Only the full intro has a banner, and its finish is then what ends the intro.
  if (!isShortIntro()) loc()->gameMenu->createPreOrders();
  setDelayCall(introDelay(BAR_DELAY), bind(this, &MovePanel::showBar));
}

void MovePanel::showBar() {
  playSample("lvlOp_top_back_samp", app()->animLib, _statTopUI, mainClock());
  // A movie that changes its parent leaves its clock: the warning has to be started again.
  playSample("lvlOp_top_back2_samp", app()->animLib, _lowMoves, mainClock(),
             bind(this, &MovePanel::updateCounter));
  setDelayCall(STARS_DELAY, bind(this, &MovePanel::showStars));
}

// The movie stands in for the empty stars while it plays; its end puts the still images there.
void MovePanel::showStars() {
  starsAnimateMovie = ImageUtil::createOnePlayMovie("starsAnim", app()->animLib, {}, false,
                                                    bind(this, &MovePanel::onStarsShown));
  content->addChild(starsAnimateMovie);
  loc()->gameJuggler->add(starsAnimateMovie);
}

// The movie is replaced before the menu is told, since that call may end the whole intro.
void MovePanel::onStarsShown() {
  createEmptyStars();
  loc()->gameMenu->startAnimate();
}

// The pending step is cancelled first, or the bar or the star movie would start after the jump.
// Ending the samples can take the warning off its clock, so the counter is updated last to start
// it again.
void MovePanel::skipAnimate() {
  BaseGamePanel::skipAnimate();
  createEmptyStars();
  updateCounter();
}

void MovePanel::createEmptyStars() {
  freeMovieOC(std::exchange(starsAnimateMovie, nullptr));
  // The end of the movie and a skip can both come here; without the flag the stars would be added
  // twice.
  if (std::exchange(_starsCreated, true)) return;
  for (const Star& star : STARS)
    content->addChild(ImageUtil::createImage(commonAtlas(), "mm_star_off", star.place))->alignPivot();
}
