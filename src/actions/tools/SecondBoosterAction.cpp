/*
 * Takes the colour to clear from the location, gathers the matching stones in one shared record
 * and launches a particle for each from the tapped cell. It then waits for the handler's signal
 * that all colours are removed, and ends a moment later.
 */
#include "actions/tools/SecondBoosterAction.h"

#include "actions/effects/AnimationHelper.h"
#include "actions/tools/EffectFlyingParticleColorPistol.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/grid/TileFactory.h"

namespace {
constexpr double END_DELAY = 0.1;  // seconds after the last removal has begun
}

void SecondBoosterAction::run() {
  handler().allColorsAreRemoved.addListener(bind(this, &SecondBoosterAction::onAllRemoved));
  // Reading the colour also resets it to -1, so that it is used once.
  const int color = std::exchange(loc()->firstColorFromChange, -1);
  const Solver& grid = Solver::getInstance();
  const auto sweep = std::make_shared<ColorKillerData>();
  sweep->killerTile = grid.getStonePnt(cell_);
  grid.forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->type == color && stone->isTileCanColorKiller())
      sweep->killCoords.push_back(stone->coordinats());
  });

  // The particles share the record and differ by their index into killCoords, so the list is
  // complete before the first one starts.
  for (int index = 0; index < std::ssize(sweep->killCoords); ++index) {
    const auto particle = make<EffectFlyingParticleColorPistol>(cell_, color, sweep, index);
    particle->init();
    engine()->addElement(particle);
  }
  if (const auto movie = TileFactory::getAnimColorPisteletteByType(color); movie != "none")
    AnimationHelper::play(movie, TileCreator::getInstance().getPosByColRowGlobNum(cell_));
}

void SecondBoosterAction::onAllRemoved() {
  handler().allColorsAreRemoved.removeListener(bind(this, &SecondBoosterAction::onAllRemoved));
  endAfter(END_DELAY);
}
