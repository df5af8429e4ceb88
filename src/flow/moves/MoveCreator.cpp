/*
 * Throws bubbles one after another and counts them twice, at launch and at landing. nextFlying()
 * schedules launch(), which plays the throw, schedules its bubble and calls nextFlying() again
 * until five are under way. Each landing adds one move, and the fifth ends the show.
 */
#include "flow/moves/MoveCreator.h"

#include "animation/Movie.h"
#include "app/AppLayers.h"
#include "app/Application.h"
#include "flow/moves/EffectBubbleMovesFly.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SingleSound.h"
#include "hud/MovePanel.h"
#include "play/Engine.h"
#include "play/GameLocation.h"

namespace {

constexpr Point COUNTER{80, 96};    // design units
constexpr double TAKE_OFF = 0.166;  // seconds into the throw

}  // namespace

void MoveCreator::build() {
  createContent(appLayers()->dialog);
  tapMovie_ = ImageUtil::createOnePlayMovie("iconMoves_TapAnimation", app()->menuAnimLib);
  tapMovie_->stop();
  content->addChild(tapMovie_)->setPosition(start_.x, start_.y);
  mainClock().add(tapMovie_);
}

// The first launch waits too: launches come at 0.35, 0.7, 1.05, 1.4 and 1.75 s, the last bubble at
// about 1.92 s.
void MoveCreator::nextFlying() { createDelayed(bind(this, &MoveCreator::launch), STEP_TIME); }

void MoveCreator::launch() {
  tapMovie_->goTo(0).playOnce();
  addDelayedCall(mainClock(), TAKE_OFF, bind(this, &MoveCreator::createBubble));
  if (++launched_ < MOVE_COUNT) nextFlying();
}

void MoveCreator::createBubble() {
  const auto bubble = make<EffectBubbleMovesFly>(start_, Point{adaptSize(COUNTER.x), adaptSize(COUNTER.y)});
  bubble->removeEvent.addListener(bind(this, &MoveCreator::onLanded));
  bubble->init();
  loc()->moveAdd->playSound();
  engine()->addElement(bubble);
}

void MoveCreator::onLanded() {
  // The engine has the bubbles, so one may still land after this view is disposed.
  if (isDisposed()) return;
  // On the layer itself: the last burst outlives this.
  const auto burst = ImageUtil::createOnePlayMovie("iconMoves_add_Sample", app()->menuAnimLib, COUNTER, false,
                                                   [](const Ref<Movie>& ended) { ended->dispose(); });
  appLayers()->dialog->addChild(burst);
  mainClock().add(burst);

  loc()->addMoves(1);
  if (loc()->movePanel) loc()->movePanel->onMove();
  // Landings decide the end, not launches, because bubbles are still in the air after the fifth
  // throw.
  if (++landed_ < MOVE_COUNT) return;
  tapMovie_->dispose();
  finishEvent.dispatch();
}
