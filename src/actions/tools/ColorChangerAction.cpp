/*
 * Collects the cells to repaint into one shared sweep and sends a particle to each. The particles
 * do the repainting when they land, and the action stays open until the handler reports that all
 * colours are changed.
 */
#include "actions/tools/ColorChangerAction.h"

#include "actions/effects/AnimationHelper.h"
#include "actions/tools/EffectColorChangerFlyParticle.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/grid/TileFactory.h"

void ColorChangerAction::run() {
  handler().allColorsAreChanged.addListener(bind(this, &ColorChangerAction::onAllChanged));
  // Both choices are taken and reset to -1, so that a later action cannot pick up old ones.
  const int from = std::exchange(loc()->firstColorFromChange, -1);
  const int to = std::exchange(loc()->secColorToChange, -1);
  const auto sweep = std::make_shared<ColorKillerData>();
  sweep->needCreateSomefing = true;
  sweep->creationType = to;
  Solver::getInstance().forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->type == from && stone->isTileMovable()) sweep->killCoords.push_back(stone->coordinats());
  });

  AnimationHelper::play(TileFactory::getAnimColorChangerByType(to),
                        TileCreator::getInstance().getPosByColRowGlobNum(cell_));
  // Each particle shares the same sweep and finds its own cell by this index.
  for (int index = 0; index < std::ssize(sweep->killCoords); ++index) {
    const auto particle = make<EffectColorChangerFlyParticle>(cell_, to, sweep, index);
    particle->init();
    engine()->addElement(particle);
  }
}

void ColorChangerAction::onAllChanged() {
  handler().allColorsAreChanged.removeListener(bind(this, &ColorChangerAction::onAllChanged));
  onFinishDelay();
}
