#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Geometry.h"
#include "platform/base/Object.h"
#include "rules/levels/Cell.h"

// One step of a lesson. Lengths are design units.
struct TipData : Object {
  // What `ableBonusNum` teaches.
  static constexpr int DESIGNER = 1, DESIGNER_ROMB = 2, DESIGNER_PLUS = 3, DESIGNER_TRIANGLE = 4;
  static constexpr int COLOR_BOOSTER = 5, PAINTER = 6, PAINTER_COLOR = 7, ICECREAM = 8, ICECREAM_SIDE = 9;
  // Controls of the dialog before a level; `ableSpecial` uses the same two numbers.
  static constexpr int START_BOOSTER = 20, PLAY_BUTTON = 21;

  int moveNum = 0;   // shown when so many moves are made
  double delay = 0;  // seconds until the player may act
  std::string text;  // a key

  // --- what stays light and can be touched
  bool shouldShadow = false;
  bool enableTapping = false;  // the dark parts too
  std::vector<Cell> ablePoints;
  std::optional<Rect> ableRectangle;
  int ableBonusNum = 0;
  int ableTileNum = 0;  // above 0: dark even when nothing is left open
  int ableSpecial = 0;  // 1 to 7: a part of the top bar

  // --- what the player may do
  std::vector<Cell> movingPoints;  // the one swap; empty: any
  bool lockTwoSide = false;        // only from the first cell to the second
  bool ableBoosterSwap = true;     // false: no swipes
  bool isCanDoubleTap = true;
  bool isBigButton = false;  // a tap anywhere goes on
  bool isCanSkip = true;

  // --- what shows the way
  std::vector<Cell> hintPoints;
  bool disabledHints = false;
  bool isArrow = false;
  Cell ableBooster{-1, -1};  // on the board: a hand taps twice

  // --- layout
  std::string SkipPos = "BR";
  int yPosition = 0;            // of the panel's bottom edge
  int topVerticalPosition = 0;  // of the panel, in rows of the board
  int topMargin = 0;
  int tapOffset = 0;  // of the blinking text, above the bottom of the screen
};
