/*
 * Draws a level's icon and swaps its looks as the level's state changes. The icon shows one look
 * at a time: a button with disc, number and stars, or a transition movie that ends by drawing the
 * button again from state_. A tap pauses the map and opens the pre-level dialog. The map is held
 * weakly, and without it neither taps nor state changes draw or open anything.
 */
#include "map/IconViewLevelMap.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "map/LevelPackBase.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"

namespace {

constexpr int LOCK = LevelIconData::STATE_LOCK, OPEN = LevelIconData::STATE_OPEN;
constexpr int done(int stars) { return LevelIconData::getStateByStars(stars); }

// Design units from the middle of the icon.
constexpr Point NUMBER{-2, -20};
// The middle star is the second to be won, though it comes last here and so is drawn over the
// others.
constexpr struct {
  Point place;
  double scale;
  int wonAs;  // the first, second or third
} STARS[] = {{{-34, 29}, 1, 1}, {{34, 29}, 1, 3}, {{0, 40}, 1.2, 2}};

// A change that is not listed, such as from three stars to one, gets its new face at once without
// a movie.
constexpr struct {
  int from, to;
  const char* movie;
} TRANSITIONS[] = {
    {LOCK, OPEN, "lvl_icon_goPlayMC"},
    {OPEN, done(0), "lvl_icon_goDone0starMC"},
    {OPEN, done(1), "lvl_icon_goDone1starMC"},
    {OPEN, done(2), "lvl_icon_goDone2starMC"},
    {OPEN, done(3), "lvl_icon_goDone3starMC"},
    {done(0), done(1), "lvl_icon_goDone1starMC"},
    {done(0), done(2), "lvl_icon_goDone2starMC"},
    {done(0), done(3), "lvl_icon_goDone3starMC"},
    {done(1), done(2), "lvl_icon_goDone2_2starMC"},
    {done(1), done(3), "lvl_icon_goDone2_3starMC"},
    {done(2), done(3), "lvl_icon_goDone3_2starMC"},
};

const char* discOf(int state) {
  return state == LOCK ? "lvl_icon_img_lock" : state == OPEN ? "lvl_icon_img_open" : "lvl_icon_img_done";
}

}  // namespace

void IconViewLevelMap::build() {
  createContent();
  // An icon numbered past the last level is still built, but stays hidden.
  content->setVisible(lvlNum_ <= AppData::LEVEL_COUNT);
  const auto map = std::dynamic_pointer_cast<LevelPackBase>(currentScreen());
  if (!map) return;
  map_ = map;
  art_ = MapArt::of(atlasId_);
  state_ = map->getLevelState(lvlNum_);
  showFace();
}

void IconViewLevelMap::showFace() {
  const auto face = make<Container>();
  const auto disc = ImageUtil::createImage(art_.atlas, discOf(state_), std::nullopt, 1, 1, 0, true);
  disc->alignPivot();
  face->addChild(disc);
  addNumber(*face);
  if (state_ != LOCK) {
    for (const auto& [place, scale, wonAs] : STARS) {
      // Despite its name, starLM_offMc is the won star. With two stars the state is 3, which
      // reaches done(1) and done(2) but not done(3), so the left and middle ones are won.
      const char* symbol = state_ >= done(wonAs) ? "starLM_offMc" : "starOffLM_Mc";
      face->addChild(ImageUtil::createStaticMovie(symbol, art_.library, place))->setScale(scale);
    }
  }
  const auto button =
      ButtonUtil::createDisplObjButton(face, "", std::nullopt, bind(this, &IconViewLevelMap::onTap));
  button->setIsEnabled(state_ != LOCK);
  show(button);
}

void IconViewLevelMap::addNumber(Container& look) const {
  const auto number = TextUtil::createTxtCentred(NUMBER, std::to_string(lvlNum_), art_.font, TextUtil::TXT_52,
                                                 GamePlayConfig::WHITE_TEXT_COLOR);
  number->alignPivot();
  number->setTouchable(false);
  look.addChild(number);
}

// The former look is disposed of first, which also cuts short a transition that is still playing.
void IconViewLevelMap::show(const Ref<Container>& look) {
  if (look_) look_->dispose();
  look_ = look;
  content->addChild(look);
}

void IconViewLevelMap::changeState(int newState) {
  // Stored before anything is drawn: showFace() reads it when the movie ends, and state() is right
  // even without a map.
  const int oldState = std::exchange(state_, newState);
  const auto map = map_.lock();
  if (!map) return;
  for (const auto& [from, to, symbol] : TRANSITIONS) {
    if (from != oldState || to != newState) continue;
    const auto transition = make<Container>();
    const auto movie = ImageUtil::createOnePlayMovie(symbol, art_.library, std::nullopt, false,
                                                     bind(this, &IconViewLevelMap::showFace));
    transition->addChild(movie);
    addNumber(*transition);
    show(transition);
    // On the map's clock, so a transition stops while a dialog pauses the map.
    map->mapClock->add(movie);
    return;
  }
  showFace();
}

void IconViewLevelMap::onTap() {
  const auto map = map_.lock();
  const auto& levels = appData()->playableLevelsData;
  if (!map || map->isPlayLevelPressed || map->isHaveDialogOpened() ||
      std::ranges::find(levels, lvlNum_, &LevelData::num) == levels.end())
    return;
  // Set before the dialog is made, as that is for the current level.
  appData()->levelNum = lvlNum_;
  // Keeps the dialogs of the arrival from opening over this one if the opening is still under way.
  map->removeEventLis();
  map->onSwapPause(false);
  map->stopScrolling();
  map->showPreLevelDialog();
}

void IconViewLevelMap::destroy() {
  // Without the map, a late tap or state change finds nothing to act on.
  map_.reset();
  art_ = {};
  if (const auto look = std::exchange(look_, nullptr)) look->dispose();
  View::destroy();
}
