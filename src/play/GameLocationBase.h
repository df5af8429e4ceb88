#pragma once
#include "framework/Controller.h"

class Solver;

// The part of the played level that needs nothing but the grid: its size and the idle hint's time-out.
class GameLocationBase : public Controller {
 public:
  GameLocationBase();

  int tilesLayWidth() const;  // of the grid, in stage units
  int tilesLayHeight() const;
  void stopHintTimer();

  bool isHintShowed = false;

 protected:
  Solver& _solver;
  int timeOutId = 0;
};
