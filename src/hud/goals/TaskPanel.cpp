/*
 * Keeps the level's goals in order and counts elements towards them in two steps, reserved and
 * later delivered, both through addCountToElementTask. Counting looks at the window, the first few
 * cells of the list. A completed cell is erased after its closing animation, which moves a later
 * one into the window. Cells stay hidden until their children set them down, and a hidden one
 * takes no reservation.
 */
#include "hud/goals/TaskPanel.h"

#include <algorithm>

#include "hud/goals/CharacterBase.h"
#include "hud/goals/ElementTaskCell.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

namespace {

constexpr Point UNPLACED{0, 242};  // a cell gets its x from the child that brings it

bool isWaiting(const Ref<ElementTaskCell>& cell) { return !cell->isVisible && !cell->isFinished(); }

}  // namespace

void TaskPanel::build() {
  createContent();
  for (const ElementTask& goal : appData()->editingLevelData.elementTasks) {
    // tasksLen() is still the index this cell is about to get.
    const auto cell = make<ElementTaskCell>(UNPLACED, goal.colorNum, goal.count, tasksLen());
    cell->target = content;
    cell->onCompleteAnim.addListener(bind(this, &TaskPanel::onCellCompleted));
    _taskCells.push_back(cell);
    loc()->allTasksCount += goal.count;
  }
}

void TaskPanel::destroy() {
  onGrabOneElement.destroy();
  for (const auto& cell : _taskCells) cell->destroy();
  View::destroy();
}

// A view into _taskCells, so it must not be kept beyond the erase in onCellCompleted.
std::span<const Ref<ElementTaskCell>> TaskPanel::window() const {
  return std::span(_taskCells).first(std::min(tasksLen(), GamePlayConfig::MAX_AVAILBLE_TASKS));
}

// The goals that come later, in place of one that is met, keep nobody waiting.
bool TaskPanel::isReady() const {
  return loc()->doneTasksCount > 0 || std::ranges::all_of(window(), &ElementTaskCell::isVisible);
}

// Goes by reserved counts, so it can be true while elements are in flight. It is also true once
// the list is empty.
bool TaskPanel::isAllTasksDone() const { return std::ranges::all_of(_taskCells, &TaskCell::isFinished); }

bool TaskPanel::isColorInNonFinishedTasks(int tileType) const {
  return std::ranges::any_of(window(),
                             [=](const auto& cell) { return cell->wants(tileType) && !cell->isFinished(); });
}

bool TaskPanel::isColorInTasks(int tileType) const {
  return std::ranges::any_of(window(),
                             [=](const auto& cell) { return cell->wants(tileType) && cell->isVisible; });
}

// Returns the index of the cell that counted, or -1 if none takes the tile. With a goal of 3,
// reserving 2 leaves 2 reserved and 0 delivered; two deliveries of 1 then find the cell by that
// difference and even it out.
int TaskPanel::addCountToElementTask(int tileType, bool isView, int count) {
  const auto cells = window();
  const auto awaited = std::ranges::find_if(
      cells, [=](const auto& cell) { return cell->wants(tileType) && cell->isActived(); });
  const auto open = std::ranges::find_if(cells, [=](const auto& cell) {
    return cell->wants(tileType) && cell->isVisible && !cell->isFinished();
  });
  const bool wasReserved = isView && awaited != cells.end();
  const auto counted = wasReserved ? awaited : open;
  if (counted == cells.end()) return -1;

  ElementTaskCell& cell = **counted;
  if (isView) {
    cell.setGrabbedViewCount(cell.grabbedViewCount() + count);
    ++loc()->doneTasksCount;
  } else {
    cell.grabbedDataCount += count;
  }
  // A delivery that was reserved has had its points added at the reservation.
  if (!wasReserved) setTotalGrabCount(_totalGrabCount + GamePlayConfig::getStarsPointsGame(tileType, count));
  return int(counted - cells.begin());
}

std::optional<Point> TaskPanel::getElemTaskPosByColorAndIndex(int cellIndex, int tileType) const {
  // Erasing a cell shifts the later indexes down by one, so the index is matched against the tile
  // type before use.
  if (cellIndex < 0 || cellIndex >= tasksLen() || !_taskCells[cellIndex]->isEqualType(tileType)) return {};
  const Point end = _taskCells[cellIndex]->getFlyEndPoint();
  return Point{content->x() + end.x, content->y() + end.y};
}

int TaskPanel::taskMoreAvalible() const { return int(std::ranges::count_if(_taskCells, isWaiting)); }

// isActive is set as a child sets out, so a goal already on its way is passed over. Null if nobody
// waits.
Ref<ElementTaskCell> TaskPanel::getNextNotUseTask() const {
  for (const auto& cell : _taskCells)
    if (const auto child = cell->character.lock(); isWaiting(cell) && child && !child->isActive) return cell;
  return nullptr;
}

void TaskPanel::setTotalGrabCount(int count) {
  _totalGrabCount = count;
  onGrabOneElement.dispatch();
}

void TaskPanel::onCellCompleted(Object* cell) {
  const auto done = std::ranges::find(_taskCells, cell, &Ref<ElementTaskCell>::get);
  (*done)->destroy();
  _taskCells.erase(done);
}
