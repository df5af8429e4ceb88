/*
 * Inspects the board of the running level and puts the first thing wrong into words, or returns an
 * empty text. Both checks walk the grid through one helper that stops at the first faulty stone:
 * one looks at the state of the stones, the other at the pictures drawn for them. They read the
 * shared Solver and the level that Controller holds, and make sense only while the board rests,
 * since moving stones count as faults. The picture check relies on the grid check having passed.
 */
#include "player/BoardCheck.h"

#include <cmath>

#include "board/stones/Stone.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/MovingTilesManagerSec.h"

namespace {

constexpr double TOLERANCE = 0.02;  // of scale, angle and opacity; places may be a whole unit off

// The first fault that a stone has, with its place.
template <class F>
std::string ofAnyStone(F&& faultOf) {
  // Goes row by row from the top and skips empty cells. faultOf returns a literal or null, and the
  // text names the column first: "a stone could fall: 5 at 3,2".
  const Solver& solver = Solver::getInstance();
  for (int row = 0; row < solver.vertLen(); ++row) {
    for (int col = 0; col < solver.horLen(); ++col) {
      const auto stone = solver.getStone(col, row);
      if (const char* fault = stone ? faultOf(stone, Cell{col, row}) : nullptr) {
        return std::string(fault) + ": " + std::to_string(stone->type) + " at " + std::to_string(col) + ',' +
               std::to_string(row);
      }
    }
  }
  return {};
}

}  // namespace

std::string BoardCheck::faultOfGrid() {
  Solver& solver = Solver::getInstance();
  // Asked first, because a running action may well explain the other faults.
  if (Controller::loc()->actionHandler->getActions() > 0) return "an action still runs";
  if (!solver.lookForMatches().empty()) return "a match is left";
  const MovingTilesManagerSec gravity(solver);
  return ofAnyStone([&](const Ref<StoneBase>& stone, Cell cell) -> const char* {
    // Also finds a stone that is in the grid twice: it has one pair of coordinates, so one of its
    // two cells must differ.
    if (stone->coordinats() != cell) return "a stone stands in a cell that is not its own";
    if (!shown(stone) || !stone->isInited) return "a stone is only data";
    if (stone->isCrushed || stone->isFree() || stone->isPrepToFly) return "a removed stone is in the grid";
    if (stone->moving || stone->isSideMoved) return "a stone still moves";
    // The last flag is the other way round: it has to be true on a stone at rest.
    if (stone->marked || stone->doubled || stone->isActivatedByBooster || !stone->isCanBoosterActivated) {
      return "a stone keeps a mark of the last wave";
    }
    if (stone->dnSt() != solver.getStone(cell.col, cell.row + 1)) return "a stone has lost its neighbour";
    if (gravity.canMoveDown(cell.col, cell.row) || gravity.canTileMoveSideDown(cell.col, cell.row)) {
      return "a stone could fall";
    }
    return nullptr;
  });
}

std::string BoardCheck::faultOfPictures() {
  const auto isAbout = [](double value, double wanted) { return std::abs(value - wanted) <= TOLERANCE; };
  const Container* layer = Controller::layers()->tile.get();
  const std::string fault = ofAnyStone([&](const Ref<StoneBase>& plain, Cell cell) -> const char* {
    // A stone without a shown() counterpart is reported by faultOfGrid(), so that check has to
    // come first.
    const Container* picture = shown(plain)->content.get();
    if (!picture || picture->parent() != layer) return "a stone has no picture on the board";
    const Point place = Stone::getPositionInGrid(cell.col, cell.row);
    if (std::hypot(picture->x() - place.x, picture->y() - place.y) > 1) return "a picture is off its cell";
    // Holes and object cells still need a picture in the right place, but it may be hidden or out
    // of shape.
    if (plain->isHole() || TilesInfo::isObjectCell(plain->type)) return nullptr;  // nothing to see
    if (!picture->visible() || !isAbout(picture->alpha(), 1)) return "a picture is hidden";
    if (!isAbout(picture->scaleX(), 1) || !isAbout(picture->scaleY(), 1) ||
        !isAbout(picture->rotation(), 0)) {
      return "a picture is out of shape";
    }
    return nullptr;
  });
  if (!fault.empty()) return fault;

  int inGrid = 0;
  Solver::getInstance().forEachStone([&](const Ref<StoneBase>&) { ++inGrid; });
  int alive = 0;
  for (const auto& element : Controller::engine()->elements()) {
    const auto* stone = dynamic_cast<const Stone*>(element.get());
    alive += stone && stone->content && stone->content->parent() && stone->content->visible();
  }
  // Only a surplus is a fault: 61 visible stones for 60 in the grid means one was left behind.
  // Fewer is normal, since holes and object cells may be hidden.
  return alive > inGrid ? "a stone that has left the grid is still shown" : "";
}

std::string BoardCheck::describe() {
  const auto level = Controller::loc();
  const Solver& solver = Solver::getInstance();
  std::string text;
  for (int row = 0; row < solver.vertLen(); ++row) {
    for (int col = 0; col < solver.horLen(); ++col) {
      const auto stone = solver.getStone(col, row);
      const std::string number = stone ? std::to_string(stone->type) : ".";
      text += std::string(4 - number.size(), ' ') + number;
    }
    text += '\n';
  }
  const std::pair<bool, const char*> flags[] = {{level->isTurnProcess, "turn "},
                                                {level->isChangingProcess, "changing "},
                                                {level->isFallingProcess, "falling "},
                                                {level->isCompleted, "completed "}};
  for (const auto& [isSet, name] : flags) text += isSet ? name : "";
  // Adds just the first stone that moves, such as "moving: 5 at 3,2".
  text += ofAnyStone([](const Ref<StoneBase>& stone, Cell) { return stone->moving ? "moving" : nullptr; });
  return text + '\n' + level->actionHandler->getActionsStr().value_or("");
}
