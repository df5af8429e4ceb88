/*
 * Runs the pictures of an object that collects stones. animateTake() swaps the still picture for
 * the take movie until endTake(); animateDone() hides everything, plays the last movie and then
 * marks the object for removal.
 */
#include "board/objects/CollectingObject.h"

#include "actions/effects/AnimationHelper.h"
#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "board/SomeCounter.h"
#include "framework/ImageUtil.h"

void CollectingObject::addLook(const Look& look) {
  picture_ = content->addChild(ImageUtil::createStaticMovie(look.picture, app()->animLib, {}, true));
  picture_->setScale(pieceScale());
  doneMovie_ = look.doneMovie;
  // Without take_, animateTake() does nothing, so editor and preview objects stay still.
  if (!isInPlay()) return;
  take_ = addMovie(look.takeMovie, bind(this, &CollectingObject::endTake));
  take_->setVisible(false);
}

void CollectingObject::addBadge(Point place, int count) {
  badge_ = make<SomeCounter>(content, place, std::to_string(count));
  badge_->content->setScale(SomeCounter::boardScale());
}

void CollectingObject::showCount(int count) {
  // A count below zero shows as 0.
  if (badge_) badge_->changeCounter(std::max(count, 0));
}

void CollectingObject::animateTake() {
  if (!take_) return;
  picture_->setVisible(false);
  replay(take_);
}

void CollectingObject::endTake() {
  rewind(*take_);
  take_->setVisible(false);
  picture_->setVisible(true);
}

void CollectingObject::animateDone() {
  content->setVisible(false);
  // Played outside the hidden content, at the corner of the object's first cell.
  AnimationHelper::play(doneMovie_, getPositionGlobal_Offset(), bind(this, &CollectingObject::endDone));
}

void CollectingObject::destroy() {
  release(badge_);
  release(take_);
  MultiTile::destroy();
}
