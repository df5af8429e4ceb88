/*
 * Marks the mixer as activated, starts its animation and delayed sound, counts one for the goal,
 * and ends after the tile removal time without discarding the stone.
 */
#include "actions/obstacles/MixerActivationAction.h"

#include "actions/matches/Clearing.h"
#include "board/stones/StoneMixer.h"
#include "framework/sound/SoundNames.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double SOUND_DELAY = 0.25;
}

void MixerActivationAction::run() {
  const auto mixer = shown<StoneMixer>(mixer_);
  mixer->isAlreadyActivated = true;
  mixer->animateMixer();
  playSoundAfter(SOUND_DELAY, SoundNames::SND_MixerStart);
  countForGoal(TilesInfo::TILE_MIXER);
  endAfter(GamePlayConfig::TILE_REMOVE_TIME);
}
