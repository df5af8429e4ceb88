#include "actions/level/PreLevelSetBoosters.h"

#include "actions/effects/StonesAnimator.h"
#include "actions/level/BoosterPlacement.h"
#include "animation/Movie.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double SPACING = 0.1, DROP_TIME = 0.2;
}

void PreLevelSetBoosters::run() { boosters_.empty() ? onFinishDelay() : placeNext(); }

void PreLevelSetBoosters::placeNext() {
  const OneMatchData& booster = boosters_[started_++];
  const auto movie = placeBooster(booster.coordinates.front(), booster.matchType,
                                  bind(this, &PreLevelSetBoosters::onPlaced));
  // It comes in as it is drawn, and lands at the size of the stone that takes its place.
  movie->setScale(1);
  levelClock().add(make<Tween>(movie, DROP_TIME)->to(Prop::scale, config()->blockScale));
  if (started_ < boosters_.size()) continueAfter(SPACING, bind(this, &PreLevelSetBoosters::placeNext));
}

void PreLevelSetBoosters::onPlaced() {
  if (++placed_ == boosters_.size()) onFinishDelay();
}

void PreLevelSetBoosters::onFinishDelay() {
  onEnd_();
  loc()->tilesAnim->destroy();  // before anything falls
  BaseAction::onFinishDelay();
}
