#include "editor/EditorTouchManager.h"

#include <cmath>

#include "editor/EditorLocation.h"
#include "platform/display/Shapes.h"
#include "platform/display/Touch.h"
#include "play/LevelLayers.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

// A cell is a circle here, so that a finger that slides past a corner leaves the neighbour alone.
std::optional<Cell> cellAt(Point point) {
  const double size = Controller::config()->blockSize;
  const Cell cell{int(std::lround(point.x / size)), int(std::lround(point.y / size))};
  const bool isHit = std::hypot(point.x - cell.col * size, point.y - cell.row * size) < size / 2;
  return isHit && Solver::getInstance().getStonePnt(cell) ? std::optional(cell) : std::nullopt;
}

}  // namespace

void EditorTouchManager::build() {
  plate_ = make<Shapes>();
  layers()->tile->addChild(plate_, 0);
  layers()->tile->onTouch.connect(bind(this, &EditorTouchManager::onTouch));
}

void EditorTouchManager::fitToBoard() {
  const double size = config()->blockSize;
  const Solver& solver = Solver::getInstance();
  plate_->clear();
  plate_->rect(-size / 2, -size / 2, solver.horLen() * size, solver.vertLen() * size, 0, 0);
}

void EditorTouchManager::onTouch(const TouchEvent& event) {
  const Touch* touch = event.touch(*layers()->tile);
  if (!touch || touch->phase == TouchPhase::hover) return;
  if (touch->phase == TouchPhase::began) isInterrupted_ = false;
  if (const auto cell = cellAt(touch->position(*layers()->tile)); cell && !isInterrupted_) pass(*cell);
  isInterrupted_ |= editor()->isCovered();
  if (touch->phase == TouchPhase::ended) _lastPos.reset();
}

// A further cell is signalled by the second event over it: one that is only grazed stays as it is.
void EditorTouchManager::pass(Cell cell) {
  if (_lastPos) {
    if (*_lastPos != cell) _lastPos.reset();
  } else if (!editor()->isCovered()) {
    _lastPos = cell;
    newSelectedTileEvent.dispatch(Solver::getInstance().getStonePnt(cell));
  }
}

void EditorTouchManager::destroy() {
  layers()->tile->onTouch.disconnect(bind(this, &EditorTouchManager::onTouch));
  newSelectedTileEvent.destroy();
  Controller::destroy();
}
