/*
 * Runs a colour killer from the first flash to the end. A derived action fills killCoords and then
 * calls sweep(), which shows the ball and lets launchNext() work through the list, one cell per
 * timer step. Launches and landings overlap, so the ball closes only when the list is used up and
 * no spark is in flight.
 */
#include "actions/boosters/ColorSweepAction.h"

#include "actions/effects/EffectColorKillerNewExplosion.h"
#include "actions/effects/EffectFlyingParticle.h"
#include "play/Engine.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

namespace {
// Seconds.
constexpr double LAUNCH_STEP = 0.001;  // one spark a frame
constexpr double IDLE_TIME = 0.2;      // with nothing to aim at
constexpr double CLOSE_TIME = 0.5;
}  // namespace

void ColorSweepAction::sweep() {
  effCK_ = make<EffectColorKillerNewExplosion>(cell_, oneColorKill->killType);
  effCK_->start();
  if (oneColorKill->killCoords.empty()) return continueAfter(IDLE_TIME, bind(this, &ColorSweepAction::close));
  launchNext();
}

void ColorSweepAction::launchNext() {
  if (delCntr_ == std::ssize(oneColorKill->killCoords)) {
    // Set before the check below: if all sparks have landed by now, no later landing would close
    // the ball.
    isLaunching_ = false;
    closeWhenDone();
    return handler().startActions();
  }
  // Looked up at launch, because the cell may have been emptied or refilled since the list was
  // made.
  const auto stone = Solver::getInstance().getStonePnt(oneColorKill->killCoords[delCntr_]);
  if (stone && isStillTarget(*stone)) {
    const auto particle = make<EffectFlyingParticle>(cell_, stone->type, oneColorKill, delCntr_);
    particle->removeEvent.addListener(bind(this, &ColorSweepAction::onParticleLanded));
    particle->init();
    engine()->addElement(particle);
    ++particleCounter_;
  }
  // Advances for a skipped cell too, so the index given to a spark matches its place in
  // killCoords.
  ++delCntr_;
  continueAfter(LAUNCH_STEP, bind(this, &ColorSweepAction::launchNext));
}

void ColorSweepAction::onParticleLanded() {
  --particleCounter_;
  closeWhenDone();
}

// Sparks land during a pause too, when no more set out: none in flight is not yet the end.
void ColorSweepAction::closeWhenDone() {
  if (!isLaunching_ && particleCounter_ == 0) close();
}

void ColorSweepAction::close() {
  effCK_->startEndAnimation();
  endAfter(CLOSE_TIME);
}
