/*
 * Turns a match record into base points and a progress count, by its type, its weight and what
 * lies on its cells. addScore is the way in: it adds the progress to the task panel's total and
 * the points to levelScore, rewrites the score text, and floats a number unless the points are
 * zero. The static functions keep no state of their own but read the grid through Solver. The
 * floating views stay in _soreContainer until they report their end.
 */
#include "hud/score/ScoreManager.h"

#include <algorithm>

#include "board/stones/StoneNutDown.h"
#include "hud/goals/TaskPanel.h"
#include "hud/score/ScorePanel.h"
#include "hud/score/ScoreShowView.h"
#include "platform/base/Errors.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"

namespace {

// All values are base values; the player gets so many times as much.
constexpr int POINTS_PER_BASE = 10;
constexpr int BUBBLE = 5, CHOCOLATE_BY_BOOSTER = 10, CHOCOLATE_BY_MATCH = 15;
constexpr int NUT_BY_MOVES[] = {50, 150, 100, 80, 75, 70, 65, 60, 55};  // a slower one is worth the first
constexpr double SHOW_DELAY = 0.25, SHOW_DELAY_ON_BUSY_CELL = 0.5;

int weightOf(const OneMatchData& match) {
  return MatchesManager::getMatchCount(MatchesManager::getVecStonesByCoord(match.coordinates));
}

// Relies on the ids of the board boosters forming one unbroken run, with the bomb first and the
// color killer last.
bool isBoardBooster(int type) {
  return type >= TilesInfo::TILE_NOCOLOR_BOMB && type <= TilesInfo::TILE_COLOR_KILLER;
}

bool isOneByBooster(const OneMatchData& match) {
  return (match.type == OneMatchData::TYPE_BOOSTER || match.type == OneMatchData::TYPE_ACT_BY_BOOSTER) &&
         match.matchLen() == 1;
}

// What the bubbles on the cells of a record and the chocolate under them add.
int coverValue(const OneMatchData& match, int chocolate) {
  const Solver& grid = Solver::getInstance();
  int value = 0;
  for (const auto [col, row] : match.coordinates) {
    const auto stone = grid.getStone(col, row);
    const auto back = grid.getBackTile(col, row);
    // The counts only have to be above zero: a bubble count of 3 adds the same 5 as a count of 1,
    // and chocolate works alike.
    if (stone && stone->bubbleCount() > 0) value += BUBBLE;
    if (match.needBreakeChoko && back && back->breakeCount() > 0) value += chocolate;
  }
  return value;
}

// Every stone beyond the third makes all of them worth 2.5 more.
int lineValue(int perStone, int weight) { return (2 * perStone + 5 * (weight - 3)) * weight / 2; }

// Boosters and the two special tiles have a flat value, while any other stone is paid by weight:
// weight 1 gives 5, or 15 for a jam bottle.
int stoneValue(int type, int weight) {
  switch (type) {
    case TilesInfo::TILE_NOCOLOR_BOMB:
      return 25;
    case TilesInfo::TILE_NOCOLOR_VERT_ARROW:
    case TilesInfo::TILE_NOCOLOR_HOR_ARROW:
    case TilesInfo::TILE_NOCOLOR_CROSS_ARROW:
      return 30;
    case TilesInfo::TILE_COLOR_KILLER:
      return 50;
    case TilesInfo::TILE_SPEC_ONE:
      return 10;
    case TilesInfo::TILE_SPEC_FROM_ONE:
      return 20;
    default:
      return (TilesInfo::isJamBottleTile(type) ? 15 : 5) * weight;
  }
}

int matchValue(const OneMatchData& match, int weight) {
  const int type = match.matchType;
  // Too light a match leaves before the covers are added, so bubbles and chocolate count only from
  // weight 3 on.
  if (weight < 3) return type == TilesInfo::BACK_ZEPHYR ? 10 : 0;
  const bool isRare = TilesInfo::isJamBottleTile(type) || type == TilesInfo::TILE_SPEC_FROM_ONE;
  const int perStone = isRare ? 25 : type == TilesInfo::TILE_SPEC_ONE ? 20 : 10;
  // lineValue works on doubled values to stay in integers, and its halving is exact, since either
  // the weight or the bracket is even. Four plain stones give (20 + 5) * 4 / 2 = 50; chocolate
  // broken under one of them makes it 65, or 650 points.
  return lineValue(perStone, weight) + coverValue(match, CHOCOLATE_BY_MATCH);
}

int nutValue(const OneMatchData& match) {
  if (match.coordinates.empty()) return 0;
  const auto [col, row] = match.coordinates.front();
  const auto nut = std::dynamic_pointer_cast<StoneNutDown>(Solver::getInstance().getStone(col, row));
  // A missing stone, or one that is no nut, ends up as -1 and scores nothing, just like a nut
  // whose count is negative.
  const int moves = nut ? nut->getMoveCountAfterEntered() : -1;
  if (moves < 0) return 0;
  // The table has nine entries, so 1 move gives 150 and 8 give 55, while 0 moves and 9 or more
  // take the first, 50.
  return NUT_BY_MOVES[moves < std::ssize(NUT_BY_MOVES) ? moves : 0];
}

int pairValue(OneMatchData::MegaBooster pair) {
  switch (pair) {
    case OneMatchData::MEGA_BOOSTER_MEGABOMB:
      return 50;
    case OneMatchData::MEGA_BOOSTER_MBOMB_HORIZ:
    case OneMatchData::MEGA_BOOSTER_MBOMB_VERTIC:
    case OneMatchData::MEGA_BOOSTER_MBOMB_CROSS:
      return 55;
    case OneMatchData::MEGA_BOOSTER_CROSS:
    case OneMatchData::MEGA_BOOSTER_HOR_PL_CROSS:
    case OneMatchData::MEGA_BOOSTER_VERT_PL_CROSS:
    case OneMatchData::MEGA_BOOSTER_MEGACROSS:
      return 60;
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_BOMB:
      return 75;
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_HORIZ:
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_VERT:
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_CROSS:
    case OneMatchData::MEGA_BOOSTER_MEGACOLOR:
      return 100;
    default:
      return 0;
  }
}

}  // namespace

void ScoreManager::addScore(const OneMatchData& matchData, const Ref<StoneBase>& firstTile,
                            const Ref<StoneBase>& secondTile) {
  const auto level = loc();
  const int points = calculateScore(matchData) * POINTS_PER_BASE;
  level->taskPanel->setTotalGrabCount(level->taskPanel->totalGrabCount() + calculateGrabCount(matchData));
  levelScore += points;
  level->scorePanel->updatescoreText(levelScore);
  if (points != 0) showPoints(points, getScoreElementPosition(matchData, firstTile, secondTile));
}

int ScoreManager::calculateScore(const OneMatchData& matchData) {
  const int weight = weightOf(matchData), cells = matchData.matchLen();
  // Single cells hit by a booster are settled before the switch. Longer records of these two types
  // fall to its default and score 0.
  if (isOneByBooster(matchData))
    return stoneValue(matchData.matchType, weight) + coverValue(matchData, CHOCOLATE_BY_BOOSTER);
  switch (matchData.type) {
    case OneMatchData::TYPE_SIMPLE:
    case OneMatchData::FOR_BOOSTER_CREATE:
      return matchValue(matchData, weight);
    case OneMatchData::TYPE_SOCK:
      return weight >= 3 ? lineValue(10, weight) : 5 * weight;
    case OneMatchData::TYPE_DOWN:
      return nutValue(matchData);
    case OneMatchData::TYPE_PLATFORM:
      // Three cells with weight 3 give 30 + 50 = 80; no cells, or more than three, give 0.
      return cells >= 1 && cells <= 3 ? 10 * weight + 25 * (cells - 1) : 0;
    case OneMatchData::TYPE_MEGA_BOOSTER:
      return pairValue(matchData.megaBoosterType);
    case OneMatchData::TYPE_NEIGHBOUR:
      return matchData.neighbourScore;
    case OneMatchData::TYPE_DOUBLE:
    case OneMatchData::TYPE_BOTTLE:
    case OneMatchData::TYPE_BOOSTER_SCORE:
    case OneMatchData::TILE_AFTER_CK_CHANGE_BOOSTER:
      return 5;
    default:
      return 0;
  }
}

int ScoreManager::calculateGrabCount(const OneMatchData& matchData) {
  if (isOneByBooster(matchData) && isBoardBooster(matchData.matchType)) return 1;
  switch (matchData.type) {
    case OneMatchData::TYPE_ACT_BY_BOOSTER:
    case OneMatchData::TYPE_SIMPLE:
    case OneMatchData::FOR_BOOSTER_CREATE:
    case OneMatchData::TYPE_SOCK:
    case OneMatchData::TYPE_PLATFORM:
      return weightOf(matchData);
    default:
      return 0;
  }
}

Cell ScoreManager::getScoreElementPosition(const OneMatchData& matchData, const Ref<StoneBase>& firstTile,
                                           const Ref<StoneBase>& secondTile) {
  const auto& cells = matchData.coordinates;
  if (matchData.type == OneMatchData::FOR_BOOSTER_CREATE) {
    const auto born = Solver::getInstance().matchesMan.getBoosterCreationInfo(
        MatchesManager::getVecStonesByCoord(cells), firstTile, secondTile, {}, matchData.typeForCreate);
    return born ? Cell{born->col, born->row} : Cell{};
  }
  if ((matchData.type == OneMatchData::TYPE_DOUBLE || matchData.type == OneMatchData::TYPE_BOTTLE) &&
      firstTile)
    return firstTile->coordinats();
  if (matchData.type == OneMatchData::TYPE_NEIGHBOUR && matchData.neighbour)
    return matchData.neighbour->coordinats();
  // The middle cell, or the earlier of two middle ones: four cells give index 1, five give 2. The
  // empty case has to be tested first, as size() - 1 would wrap around.
  return cells.empty() ? Cell{} : cells[(cells.size() - 1) / 2];
}

void ScoreManager::showPoints(int points, Cell cell) {
  // Asked before the new view joins the list, or it would find itself. The later start keeps two
  // numbers on one cell apart.
  const bool isBusy = std::ranges::count(_soreContainer, cell, &ScoreShowView::tileCoords) > 0;
  const auto view = make<ScoreShowView>(TileCreator::getInstance().getPosByColRowGlobNum(cell), points, cell,
                                        isBusy ? SHOW_DELAY_ON_BUSY_CELL : SHOW_DELAY);
  view->onShowEnd.addListener(bind(this, &ScoreManager::onShowEnd));
  _soreContainer.push_back(view);
  engine()->addElement(view);
}

// Each view may come here only once: a null sender, or one no longer in the list, throws. The flag
// is set before the erase, which makes the iterator invalid.
void ScoreManager::onShowEnd(Object* view) {
  if (!view) throw Error("Score element  == null");
  const auto ended = std::ranges::find(_soreContainer, view, &Ref<ScoreShowView>::get);
  if (ended == _soreContainer.end()) throw Error("Try REMOVE Score element but not find");
  (*ended)->setShouldDestroy(true);
  _soreContainer.erase(ended);
}
