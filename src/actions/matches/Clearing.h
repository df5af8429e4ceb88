#pragma once
#include "platform/base/Object.h"

class StoneBase;

// Takes a stone off the grid: it goes to the goal panel when a goal of its kind is shown, which gives true,
// and is crushed otherwise.
bool clearStone(const Ref<StoneBase>& stone);

// The same for a stone of a match, whose bubble pops first.
bool clearMatchedStone(const Ref<StoneBase>& stone);

// Takes a stone off the grid and its picture off the board, at once.
void discardStone(const Ref<StoneBase>& stone);

// Counts one for a goal, if it is shown, without a flight.
void countForGoal(int tileType);
