/*
 * Multiplies the solver's cell counts by the configured cell size at each call, so the results
 * follow the current grid, and cancels the hint's time-out.
 */
#include "play/GameLocationBase.h"

#include "platform/device/Timer.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

GameLocationBase::GameLocationBase() : _solver(Solver::getInstance()) {}

int GameLocationBase::tilesLayWidth() const { return _solver.horLen() * config()->blockSize; }

int GameLocationBase::tilesLayHeight() const { return _solver.vertLen() * config()->blockSize; }

void GameLocationBase::stopHintTimer() { clearAfter(timeOutId); }
