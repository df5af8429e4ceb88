#pragma once
#include "framework/Controller.h"
#include "platform/base/Geometry.h"
#include "rules/grid/MovedTile.h"
#include "rules/matches/PossibleMatchInfo.h"

class Node;

// The level's small movements of stones that leave the grid as it is. No stone: nothing happens.
class StonesAnimator : public Controller {
 public:
  static constexpr int MAX_HINT_REP = 4;  // this nudge ends the hint instead

  // --- the idle hint
  void moveTileForMove(const Ref<StoneBase>& stone, PossibleMatchInfo::Direction direction);  // nudges
  void moveTileForMoveSec(const Ref<StoneBase>& except, const Stones& stones);  // the movable ones pulse
  // Back to the cell at once. Ends every tween of the stones, so not while they slide or fall.
  void removeAnimFromAllStones();
  void removeHintAnim(const Ref<StoneBase>& stone);

  // --- blasts; forces are stage units, angles radians
  void createForceImpulse(double force, int col, int row, bool wide = true);
  void simpleBombForceMove(const Ref<StoneBase>& stone, double force, double angle);
  void verticalyAnimateStones(const Ref<StoneBase>& stone, int index);    // even: to the left, odd: right
  void horizontalyAnimateStones(const Ref<StoneBase>& stone, int index);  // even: up, odd: down

  // Out over the end of a road and in again at its start. Without a stone onEnd comes at once.
  void moveEndTileByRoad(const MovedTile& moved, Callback onEnd = {});
  // Points of the tile layer.
  void moveTileFromTo(const Ref<StoneBase>& stone, Point start, Point end, Callback onEnd = {},
                      double seconds = 0.5);

  // --- a short pop
  void animateTileToChooseColor(Cell cell, double delay = 0);
  void animateTileAfterRefarbColor(Cell cell, double delay = 0) { animateTileToChooseColor(cell, delay); }

  void destroy() override;  // ends all movements; it stays usable

 private:
  void nudge(const Ref<Node>& picture, Point home, Cell step);
  void pulse(const Ref<Node>& picture);

  int animRepeatCnt_ = 0;
};
