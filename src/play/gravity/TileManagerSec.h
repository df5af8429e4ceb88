#pragma once
#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "rules/grid/MovingTilesManagerSec.h"

class Stone;

// Lets stones fall, slide and enter cell by cell until the board is still, then hands over to the end of
// the move. The grid runs ahead: a stone is in its next cell when its picture sets out for it.
class TileManagerSec : public Controller {
 public:
  EventSender onAllTileMovesDone{this};

  void build() override;
  void dropDownTiles();  // starts the fall, or adds to it what can move now
  void step() override;

  // The end of a wave: pictures snap to their cells, new boosters can be fired, the wave's marks are gone.
  void setAllTilesOnPlace();
  // Takes a stone out of the grid. Its picture is left to the caller.
  void remTileByMatchFromMath(const Ref<StoneBase>& stone);

 private:
  void createStonesInFreePlaces();
  void startFalling(Stone& stone, bool isNew);
  void onStoneMoveEnd(Stone* stone);
  void onBoardStill();

  MovingTilesManagerSec gravity_{Solver::getInstance()};
};
