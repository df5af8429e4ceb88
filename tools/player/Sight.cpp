/*
 * Takes a picture of the Solver's board, on which moves can be tried without touching the game.
 * The constructor copies the stone pointers and the searchable cells, and swap() changes these
 * copies together. Chocolate and baskets are looked up in the running game instead, so they know
 * nothing of a swap.
 */
#include "player/Sight.h"

#include "board/objects/SpecialPlatformObject.h"
#include "board/stones/StoneMixer.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "rules/grid/Solver.h"

Sight::Sight()
    : columns(Solver::getInstance().horLen()),
      rows(Solver::getInstance().vertLen()),
      searchable_(Solver::getInstance().cells()) {
  // Plain pointers that keep no stone alive, hence the short life of a Sight.
  forEachCell([&](Cell cell) { stones_[cell] = Solver::getInstance().getStonePnt(cell).get(); });
}

int Sight::chocolate(Cell cell) const {
  const auto tile = Solver::getInstance().getBackTile(cell.col, cell.row);
  return tile ? tile->breakeCount() : 0;
}

bool Sight::isWantedByBasket(Cell cell, int type) const {
  if (!isOfType(cell, TilesInfo::TILE_SPEC_PLATF)) return false;
  const auto basket = Controller::loc()->_level->getPlatfByStone(Solver::getInstance().getStonePnt(cell));
  return basket && basket->isHaveTypeInTasks(type);
}

bool Sight::anyBasketWants(int type) const {
  bool isWanted = false;
  forEachCell([&](Cell cell) { isWanted |= isWantedByBasket(cell, type); });
  return isWanted;
}

bool Sight::isSpent(const StoneBase& stone) {
  if (stone.type == TilesInfo::TILE_MIXER) return dynamic_cast<const StoneMixer&>(stone).isAlreadyActivated;
  return stone.type == TilesInfo::TILE_CHEST && stone.cookieCount() == 0;
}

int Sight::count(int type) const {
  int found = 0;
  forEachCell([&](Cell cell) { found += isOfType(cell, type) ? stone(cell)->tileCounter() : 0; });
  return found;
}

void Sight::swap(Cell a, Cell b) {
  std::swap(stones_[a], stones_[b]);
  // Runs after the exchange, so each cell is stored with its new stone. Both cells must hold one,
  // as the pointers are followed unchecked.
  for (const Cell cell : {a, b}) searchable_.put(cell.col, cell.row, *stones_[cell]);
}

std::vector<ElementTask> Sight::openGoals() {
  std::vector<ElementTask> goals;
  for (const auto& cell : Controller::loc()->taskPanel->taskCells()) {
    if (cell->isFinished()) continue;
    ElementTask& goal = goals.emplace_back();
    goal.colorNum = cell->colorNum();
    // With 12 wanted and 5 grabbed, 7 are left.
    goal.count = cell->goalCount() - cell->grabbedDataCount;
    goal.indx = cell->idTask;
  }
  return goals;
}
