/*
 * Fires the horizontal arrow: plays the line sound, flashes along the row and sends two rays that
 * leave the cell in opposite directions.
 */
#include "actions/boosters/HorizontalBombAction.h"

#include "actions/boosters/DirectArrowAction.h"
#include "actions/effects/EffectRayExposion.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"

void HorizontalBombAction::sendRays() {
  loc()->boosterLine->playSound();
  EffectRayExposion::horizontal(cell_);
  DirectArrowAction::send(cell_, {DirectArrowAction::DIR_RIGHT, DirectArrowAction::DIR_LEFT});
}
