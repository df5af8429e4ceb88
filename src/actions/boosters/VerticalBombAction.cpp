/*
 * Fires the vertical arrow: plays the line sound, flashes along the column and sends two rays that
 * leave the cell in opposite directions.
 */
#include "actions/boosters/VerticalBombAction.h"

#include "actions/boosters/DirectArrowAction.h"
#include "actions/effects/EffectRayExposion.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"

void VerticalBombAction::sendRays() {
  loc()->boosterLine->playSound();
  EffectRayExposion::vertical(cell_);
  DirectArrowAction::send(cell_, {DirectArrowAction::DIR_UP, DirectArrowAction::DIR_DOWN});
}
