/*
 * Runs the opening of a level as a chain of callbacks. startShow() takes the chosen boosters from
 * the stock and starts the board's entrance after a delay; once the board stands the boosters are
 * placed, and after them the panels come in. prepareLevelShow() has to run before startShow(),
 * since it makes the entrance used there. The skip button lives from build() to
 * onEndUiAnimation(), which reports the end of the opening.
 */
#include "play/LevelShower.h"

#include <algorithm>

#include "actions/level/PreLevelSetBoosters.h"
#include "app/Main.h"
#include "hud/BottomPanel.h"
#include "hud/GameMenu.h"
#include "hud/MovePanel.h"
#include "play/BoardEntrance.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/player/AppData.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"

namespace {

using T = TilesInfo;

constexpr double START_DELAY = 0.5;  // seconds, while the gate opens

// Where a booster of one type is paid from, and where its use is counted.
struct BoosterKind {
  int type;
  int AppData::*stock;
  int StatisticData::*placed;
};
// Both arrows are paid from one stock but counted apart: a horizontal one lowers arrowBombCount
// and raises bomb_arrowBombHor.
constexpr BoosterKind KINDS[] = {
    {T::TILE_NOCOLOR_BOMB, &AppData::popBombCount, &StatisticData::bomb_popBomb},
    {T::TILE_NOCOLOR_VERT_ARROW, &AppData::arrowBombCount, &StatisticData::bomb_arrowBombVert},
    {T::TILE_NOCOLOR_HOR_ARROW, &AppData::arrowBombCount, &StatisticData::bomb_arrowBombHor},
    {T::TILE_NOCOLOR_CROSS_ARROW, &AppData::crossBombCount, &StatisticData::bomb_crossBomb},
    {T::TILE_COLOR_KILLER, &AppData::colorBombCount, &StatisticData::bomb_colorBomb},
};

// Gives null for a type that is no start booster. takeChosenBoosters() filters by this, which is
// why the code that uses its list follows the pointer without a test.
const BoosterKind* kindOf(int type) {
  const auto found = std::ranges::find(KINDS, type, &BoosterKind::type);
  return found == std::end(KINDS) ? nullptr : found;
}

// Empties the saved choice. What is no booster can only come from a damaged record.
std::vector<int> takeChosenBoosters(AppData& saved) {
  std::vector<int> types;
  for (SelectedBooster& chosen : saved.lastSelBoosters) {
    // The saved count is set to 0 as it is read, so one choice cannot be used twice. The clamp
    // bounds a damaged count by the cells of the largest board: -3 gives no entry, while 2 gives
    // two entries of the same type.
    const int count =
        std::clamp(std::exchange(chosen.count, 0), 0, BoardCells::MAX_COLUMNS * BoardCells::MAX_ROWS);
    if (kindOf(chosen.type)) types.insert(types.end(), count, chosen.type);
  }
  return types;
}

// Stones that are boosters already are left out, so a chosen booster does not replace another.
bool canBecomeBooster(const StoneBase& stone) {
  return stone.isCanSetSecondBooster() && !stone.isHole() && stone.isTileMovable() &&
         stone.canBoosterDeleteTile() && !stone.isBoosterTile() && !stone.fixedElem;
}

}  // namespace

void LevelShower::build() {
  _bigBtn = ButtonUtil::createStageButton(bind(this, &LevelShower::skip));
  layers()->gameMenu->addChild(_bigBtn);
}

void LevelShower::prepareLevelShow() {
  loc()->gameMenu->prepareToShow();
  entrance_ = make<BoardEntrance>();
}

void LevelShower::startShow() {
  _preLevelBoosters = takeChosenBoosters(*appData());
  for (const int type : _preLevelBoosters) {
    int& stock = *appData().*kindOf(type)->stock;
    // Lowered once per entry and not below zero: a stock of 1 with two entries goes to 0 and stays
    // there.
    stock = std::max(stock - 1, 0);
  }
  addDelayedCall(loc()->gameJuggler, START_DELAY, [this] {
    entrance_->start(bind(this, &LevelShower::onFirstRow), bind(this, &LevelShower::onBoardShown));
  });
}

void LevelShower::onFirstRow() { _isShowStarted = true; }

// The panels start by one of two ways: at the end of the placing action, or right here if nothing
// was placed.
void LevelShower::onBoardShown() {
  if (!placeBoosters(_preLevelBoosters, bind(this, &LevelShower::startUiAnimation))) startUiAnimation();
}

// Leaves the stock alone, and starts no panels afterwards.
void LevelShower::setPreDefeatBoosters() { placeBoosters(takeChosenBoosters(*appData()), nullptr); }

bool LevelShower::placeBoosters(const std::vector<int>& types, Callback onPlaced) {
  const Solver& solver = Solver::getInstance();
  Stones free;
  solver.forEachStone([&](const Ref<StoneBase>& stone) {
    if (canBecomeBooster(*stone)) free.push_back(stone);
  });

  MatchesNewData boosters;
  for (const int type : types) {
    if (free.empty()) break;
    Ref<StoneBase> stone;
    // Draws from the whole grid until a stone of the free list comes up; erase() gives 0 for any
    // other. Taking it off the list keeps two boosters from sharing a cell, and the break above
    // keeps the loop from searching for a stone when none is left. Three types with two free
    // stones place two boosters.
    do stone = solver.getRandomStone();
    while (std::erase(free, stone) == 0);
    boosters.matches.push_back({.coordinates = {stone->coordinats()}, .matchType = type});
    ++(loc()->_statisticData.*kindOf(type)->placed);
  }
  // On this way out onPlaced is not called, so the caller must go on by itself.
  if (boosters.matches.empty()) return false;
  loc()->actionHandler->addAction(make<PreLevelSetBoosters>(std::move(boosters), std::move(onPlaced)));
  loc()->actionHandler->startActions();
  return true;
}

void LevelShower::startUiAnimation() {
  loc()->bottomPanel->startAnimateElems();
  loc()->movePanel->startAnimateElems();
  loc()->gameMenu->startAnimateElems();
}

void LevelShower::skip() {
  if (!isCanSkipPreLevelShow()) return;
  // Cleared first, so a second tap no longer passes the test above.
  _isShowStarted = false;
  entrance_->skip();
  skipUIAnimations();
  loc()->gameMenu->startAnimate(true);
}

void LevelShower::skipUIAnimations() {
  loc()->bottomPanel->skipAnimate();
  loc()->movePanel->skipAnimate();
  loc()->gameMenu->skipAnimate();
}

void LevelShower::onEndUiAnimation() {
  // Taking the button out makes the event go out once: a later call, or one after destroy(), finds
  // null and returns.
  const auto button = std::exchange(_bigBtn, nullptr);
  if (!button) return;
  button->destroy();
  showingEndedEvent.dispatch();
}

void LevelShower::destroy() {
  _isShowStarted = false;
  // Goes before the entrance is destroyed, because the delayed call of startShow() would use it.
  removeAllDelayedCalls();
  if (entrance_) entrance_->destroy();
  if (const auto button = std::exchange(_bigBtn, nullptr)) button->destroy();
  Controller::destroy();
}
