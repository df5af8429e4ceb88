#include "hud/tools/ForeBomb.h"

#include "actions/effects/StonesAnimator.h"
#include "actions/tools/IceCreamWedge.h"
#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "hud/tools/AnimatorOne.h"
#include "hud/tools/ScreenShadow.h"
#include "hud/tutorial/TipData.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "ui/buttons/AnimTouchButton.h"

namespace {
constexpr double IMPACT_TIME = 0.15;  // seconds
// Design units.
constexpr Point SIDE_BUTTON{150, -260};
constexpr double BUTTON_REACH = 150;  // from its origin to its far edge
}  // namespace

ForeBomb::ForeBomb(int x, int y, int startLevel)
    : BonusIcon(x, y, startLevel,
                {.number = 4,
                 .icon = "boosters4_icon",
                 .stock = &AppData::icecreamBoostCount,
                 .taked = &GameLocation::isForeBoosterTaked,
                 .used = &GameLocation::foreBoosterUsed,
                 .fireSound = SoundNames::SND_SupBoosterFore,
                 .selectedId = TilesInfo::TILE_MB_FORE_BOOSTER,
                 .lesson = TipData::ICECREAM}) {}

void ForeBomb::setBomb(Cell cell, int) {
  setPoint_ = cell;
  awaitChoice(ScreenShadow::Layout::iceCream, cell);
  showMovie("boosters_4_stan1", bind(this, &ForeBomb::startStanbyAnimation));
  addDelayedCall(loc()->gameJuggler, IMPACT_TIME, bind(this, &ForeBomb::effectIceCreamFall));
}

void ForeBomb::showMovie(const char* name, Callback onStop) {
  removeMovie();
  movieAnim_ = ImageUtil::createOnePlayMovie(name, app()->animLib, std::nullopt, false, std::move(onStop));
  createMeshCont(movieAnim_, layers()->gameMenu, TileCreator::getInstance().getPosByColRowGlobNum(setPoint_));
  loc()->gameJuggler->add(movieAnim_);
}

void ForeBomb::removeMovie() { freeMovieOC(std::exchange(movieAnim_, nullptr), layers()->gameMenu); }

void ForeBomb::effectIceCreamFall() {
  for (const bool wide : {false, true})
    loc()->tilesAnim->createForceImpulse(GamePlayConfig::bombForce(), setPoint_.col, setPoint_.row, wide);
}

void ForeBomb::startStanbyAnimation() {
  showMovie("boosters_4_stan2", bind(this, &ForeBomb::pathOfAnimComplete));
  swayLeft();
  setChoosersButtons();
}

// The labels name the sides as the ice cream sees them, facing the player.
void ForeBomb::swayLeft() {
  movieAnim_->goTo("startToRight").playTo("fromRightToCentr");
  loc()->screenShad->setLeftToHide();
  app()->snd->playSound(SoundNames::SND_IceWobble);
}

void ForeBomb::pathOfAnimComplete() {
  const auto isAt = [&](const char* label) {
    return movieAnim_->frame() == movieAnim_->getFrameForLabel(label);
  };
  ScreenShadow& shadow = *loc()->screenShad;
  if (isAt("fromRightToCentr")) {
    movieAnim_->playTo("centr");
    shadow.setLeftToShow();
  } else if (isAt("centr")) {
    movieAnim_->playTo("fromLeftToCentr");
    shadow.setRightToHide();
    app()->snd->playSound(SoundNames::SND_IceWobble);
  } else if (isAt("fromLeftToCentr")) {
    movieAnim_->playTo("centrFromLeft");
    shadow.setRightToShow();
  } else if (isAt("centrFromLeft")) {
    swayLeft();
  }
}

void ForeBomb::setChoosersButtons() {
  const Point foot = TileCreator::getInstance().getPosByColRowGlobNum(setPoint_);
  const double margin = adaptSize(BUTTON_REACH);  // near an edge the button moves in, to stay within reach
  const auto add = [&](int sign, Callback onChosen) {
    const Point place{std::clamp(foot.x + sign * adaptSize(SIDE_BUTTON.x), margin, Main::stageWidth - margin),
                      foot.y + adaptSize(SIDE_BUTTON.y)};
    const auto button = addChooser(*layers()->gameMenu, "boosters_4_btnMc", "boosters_4_btnMcOff", place,
                                   sign * 90, std::move(onChosen));
    button->setTileId = 1;
    liveDisplayObjects_.push_back(make<AnimatorOne>(button));
  };
  add(-1, bind(this, &ForeBomb::onSelectChooseButtonLeft));
  add(1, bind(this, &ForeBomb::onSelectChooseButtonRight));
}

void ForeBomb::onSelectChooseButtonLeft() { activateBooster(IceCreamWedge::LEFT); }

void ForeBomb::onSelectChooseButtonRight() {
  if (!isLesson(TipData::ICECREAM_SIDE)) activateBooster(IceCreamWedge::RIGHT);
}

void ForeBomb::activateBooster(int side) {
  loc()->firstColorFromChange = side;
  ++loc()->_statisticData.Boost_ICE;
  spend(OneMatchData::TYPE_MB_FORE_BOOSTER, setPoint_);
}

void ForeBomb::hideChooserButtons() {
  removeMovie();
  if (const auto shadow = loc()->screenShad) shadow->remAllAnims();
  for (const auto& breathing : std::exchange(liveDisplayObjects_, {})) breathing->destroy();
  BonusIcon::hideChooserButtons();
}
