#pragma once
#include "hud/tools/BonusIcon.h"
#include "support/PlayedBoard.h"

// Uses the four panel boosters by touch, as a player does.
class ToolHand {
 public:
  enum Tool { designer = 1, pistol, painter, iceCream };
  static constexpr int LEFT = -1, RIGHT = -2;

  explicit ToolHand(PlayedBoard& board) : board_(board) {}

  static Ref<BonusIcon> button(Tool tool);
  static std::vector<Ref<AnimTouchButton>> choosers();    // those that can be touched
  static Point middleOf(const AnimTouchButton& chooser);  // where the lessons point

  void touch(Point place);  // device pixels; takes no frame
  void tap(Tool tool);
  void choose(int choice);  // a shape's id, a colour or a side; waits until its button stands
  // All touches up to the one that fires, which takes no frame.
  void use(Tool tool, Cell target, int choice = 0);

 private:
  PlayedBoard& board_;
};

// Five colours without a match.
Rows plainRows(int columns, int rows);
void put(Rows& rows, Cell cell, int code);
