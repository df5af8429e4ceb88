#pragma once
#include <optional>

#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "rules/levels/Cell.h"

class Shapes;
class TouchEvent;

// Turns touches on the editor's board into one signal for each cell that a finger stays on.
class EditorTouchManager : public Controller {
 public:
  void build() override;
  void fitToBoard();  // after every change of its size
  void destroy() override;

  EventSender newSelectedTileEvent{this};  // Ref<StoneBase>

 private:
  void onTouch(const TouchEvent& event);
  void pass(Cell cell);

  Ref<Shapes> plate_;            // unseen; takes the touches where no picture does
  std::optional<Cell> _lastPos;  // the cell that was signalled, while the finger is on it
  bool isInterrupted_ = false;   // a dialog has opened during this touch
};
