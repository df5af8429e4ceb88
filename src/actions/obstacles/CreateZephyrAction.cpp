/*
 * Waits 0.1 seconds, discards the old stone to free its cell, creates the new one there and rests
 * another 0.1 seconds before ending.
 */
#include "actions/obstacles/CreateZephyrAction.h"

#include "actions/matches/Clearing.h"
#include "framework/sound/SoundNames.h"
#include "play/TileCreator.h"

namespace {
constexpr double WAIT = 0.1, REST = 0.1;
}

void CreateZephyrAction::run() { continueAfter(WAIT, bind(this, &CreateZephyrAction::grow)); }

void CreateZephyrAction::grow() {
  discardStone(stone_);
  playSound(SoundNames::SND_ZephyrCover);
  TileCreator::getInstance().createSpecStone(toChange_);
  endAfter(REST);
}
