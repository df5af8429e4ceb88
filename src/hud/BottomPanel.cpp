/*
 * Builds the lower bar and brings it in during the intro. The bar's own parts hang in its content,
 * while the boosters lie on the HUD layer and are placed, faded and destroyed one by one. The
 * intro plays three samples at once and then shows the boosters in turn, through a delayed step
 * that sets itself again until the last one is out.
 */
#include "hud/BottomPanel.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/Banner.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "hud/LevelNumObject.h"
#include "hud/Pose.h"
#include "hud/score/ScorePanel.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tools/ForeBomb.h"
#include "hud/tools/SecBomb.h"
#include "hud/tools/ThirdBomb.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr Pose SCORE{250, 102};
constexpr Point FIRST_BOOSTER{588, -34};
constexpr double BOOSTER_SPACING = 238;
constexpr double BOOSTERS_DELAY = 0.45, BOOSTER_INTERVAL = 0.133;
}  // namespace

void BottomPanel::build() {
  const auto level = loc();
  createContent();
  _backCont = content->addChild(ImageUtil::createStaticMovie("bot_ui_assemb_bott_static", app()->animLib));
  lvlNumPan = make<LevelNumObject>();
  content->addChild(lvlNumPan->content);
  // The level shares the score panel and the boosters, so they are stored there as well as here.
  level->scorePanel = scorePanel_ = make<ScorePanel>();
  SCORE.set(*content->addChild(scorePanel_->content));

  level->buttonFirstBooster = make<FirstBomb>(0, 0, GamePlayConfig::FIRST_BOOSTER_START_LVL);
  level->buttonSecondBooster = make<SecBomb>(0, 0, GamePlayConfig::SEC_BOOSTER_START_LVL);
  level->buttonThirdBooster = make<ThirdBomb>(0, 0, GamePlayConfig::THIRD_BOOSTER_START_LVL);
  level->buttonForeBooster = make<ForeBomb>(0, 0, GamePlayConfig::FORE_BOOSTER_START_LVL);
  boosters_ = {level->buttonFirstBooster, level->buttonSecondBooster, level->buttonThirdBooster,
               level->buttonForeBooster};
  // On the layer itself, so that one of them can be raised above a shadow that covers the rest.
  for (const auto& booster : boosters_) layers()->gameMenu->addChild(booster->content)->setAlpha(0);
  // They start disabled and unseen; showing them in the intro does not enable them.
  boostersEnabled(false);
  alignContent();
}

// The boosters are not inside the content, so destroying the view does not reach them. One that is
// already disposed is left out.
void BottomPanel::destroy() {
  BaseGamePanel::destroy();
  lvlNumPan->destroy();
  scorePanel_->destroy();
  for (const auto& booster : boosters_)
    if (!booster->isDisposed()) booster->destroy();
}

// Places everything anew from the stage height and the banner, so it can be called again when the
// banner changes. The boosters do not move with the content, so its y is added by hand. In design
// units they stand at x 588, 826, 1064 and 1302, their y 34 above the content's.
void BottomPanel::alignContent() {
  const int banner = bannerHeight();
  content->setY(Main::stageHeight - adaptSize(GamePlayConfig::BOTTOM_HEIGHT_OFFSET) - banner);
  Point place{adaptSize(FIRST_BOOSTER.x), content->y() + adaptSize(FIRST_BOOSTER.y)};
  for (const auto& booster : boosters_) {
    booster->setPos(place);
    place.x += adaptSize(BOOSTER_SPACING);
  }
}

void BottomPanel::boostersEnabled(bool on) {
  for (const auto& booster : boosters_) booster->setIsEnabled(on);
}

void BottomPanel::startAnimateElems() {
  const auto library = app()->animLib;
  playSample("lvlOp_lvlNum_samp", library, lvlNumPan->content, mainClock());
  playSample("lvlOp_score_samp", library, scorePanel_->content, mainClock());
  playSample("lvlOp_bott_back_samp", library, _backCont, mainClock());
  for (const auto& booster : boosters_) booster->content->setAlpha(0);
  // The counter is the index of the next booster, so a new run has to begin at 0.
  delayCallCounter = 0;
  setDelayCall(introDelay(BOOSTERS_DELAY), bind(this, &BottomPanel::showNextBooster));
}

// In the full intro the boosters appear after 0.45, 0.583, 0.716 and 0.849 seconds. A short intro
// cuts only the first wait, to 0.03.
void BottomPanel::showNextBooster() {
  const auto button = boosters_[delayCallCounter]->content;
  button->setAlpha(1);
  playSample("lvlOp_boosters_samp", app()->animLib, button, *loc()->gameJuggler);
  // Counts up before the test: after the fourth booster it is 4, no further step is set and the
  // index stays in range.
  if (++delayCallCounter < std::ssize(boosters_))
    setDelayCall(BOOSTER_INTERVAL, bind(this, &BottomPanel::showNextBooster));
}

void BottomPanel::skipAnimate() {
  // Ends the pending step first; otherwise it would play a sample on a booster that is already
  // shown.
  BaseGamePanel::skipAnimate();
  for (const auto& booster : boosters_) booster->content->setAlpha(1);
}
