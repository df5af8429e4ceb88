/*
 * Empties a cell, plays the drop movie of the booster type over it, and creates the stone when the
 * movie ends. The caller gets the movie at once and can still scale or move it.
 */
#include "actions/level/BoosterPlacement.h"

#include "actions/effects/AnimationHelper.h"
#include "app/Application.h"
#include "board/stones/Stone.h"
#include "framework/sound/SoundManager.h"
#include "framework/sound/SoundNames.h"
#include "play/TileCreator.h"

namespace {
// Bomb, vertical arrow, horizontal arrow, cross, colour killer.
constexpr std::array MOVIES = {"preCompletedAddB_3", "preCompletedAddB_2", "preCompletedAddB_1",
                               "preCompletedAddB_4", "preCompletedAddB_5"};
}  // namespace

Ref<Movie> placeBooster(Cell cell, int type, Callback onPlaced) {
  TileCreator& creator = TileCreator::getInstance();
  creator.removeStone(cell.col, cell.row);
  Controller::app()->snd->playSound(SoundNames::SND_EndLvlBomb);
  const auto land = [&creator, cell, type, onPlaced = onPlaced.held()] {
    // Cleared a second time, since another stone may have come into the cell while the movie ran.
    creator.removeStone(cell.col, cell.row);
    creator.createSpecStone({.col = cell.col, .row = cell.row, .type = type});
    onPlaced();
  };
  // Needs the booster types to be consecutive numbers in the order of MOVIES: the bomb gives index
  // 0, the next type 1. A type outside the table makes at() throw.
  const char* const movie = MOVIES.at(type - TilesInfo::TILE_NOCOLOR_BOMB);
  return AnimationHelper::play(movie, creator.getPosByColRowGlobNum(cell), land)->movie();
}
