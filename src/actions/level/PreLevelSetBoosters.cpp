#include "actions/level/PreLevelSetBoosters.h"

#include "actions/effects/StonesAnimator.h"
#include "actions/level/BoosterPlacement.h"
#include "animation/Movie.h"
#include "play/GameLocation.h"

namespace {
constexpr double SPACING = 0.1;
}

void PreLevelSetBoosters::run() { boosters_.empty() ? onFinishDelay() : placeNext(); }

void PreLevelSetBoosters::placeNext() {
  const OneMatchData& booster = boosters_[started_++];
  placeBooster(booster.coordinates.front(), booster.matchType, bind(this, &PreLevelSetBoosters::onPlaced))
      ->setScale(1);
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
