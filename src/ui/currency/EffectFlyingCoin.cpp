/*
 * Flies one diamond along a randomly bent path to its target, then announces the arrival and
 * destroys itself. Two tweens with the same delay move the container: a short one enlarges it and
 * a longer one carries it. The looping movie inside has its own random size and first frame, so
 * the coins of a burst don't look alike.
 */
#include "ui/currency/EffectFlyingCoin.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"

namespace {
constexpr double SMALLEST = 0.25, SIZE_FROM = 0.1, SIZE_TO = 0.5;
constexpr double DELAY_PER_DEGREE = 0.001;       // seconds
constexpr double GROWTH = 2, GROWTH_TIME = 0.1;  // the time is a part of the flight's
constexpr double CURVINESS = 1.7;
}  // namespace

void EffectFlyingCoin::init() {
  createContent(target_, start_);
  movie_ = ImageUtil::createLoopPlayMovie("coinsAddMc", app()->menuAnimLib);
  // Gives a movie scale between 0.35 and 0.75; the container's growth multiplies it.
  movie_->setScale(SMALLEST + MMath::randomNumber(SIZE_FROM, SIZE_TO));
  movie_->goTo(MMath::randomInt(0, movie_->numFrames() - 1));
  movie_->alignPivot();
  mainClock().add(movie_);
  content->addChild(movie_);

  const int distance = static_cast<int>(MathUtils::getDistance(start_.x, start_.y, end_.x, end_.y));
  // The middle of the path strays by up to a quarter of the distance on each axis: for 400 units,
  // up to 100 either way.
  const int aside = distance / 4;
  const Point middle{(start_.x + end_.x) / 2 + MathUtils::getRandom(-aside, aside),
                     (start_.y + end_.y) / 2 + MathUtils::getRandom(-aside, aside)};
  const double delay = MathUtils::getAngle(start_.x, start_.y, end_.x, end_.y) * DELAY_PER_DEGREE;
  // Growth takes 0.5 * 0.1 = 0.05 seconds, so the coin has its full size early in the flight.
  mainClock().add(make<Tween>(content, FLY_TIME * GROWTH_TIME)->to(Prop::scale, GROWTH)->delay(delay));
  mainClock().add(make<Tween>(content, FLY_TIME, Ease::quadIn)
                      ->along(middle, end_, CURVINESS)
                      ->delay(delay)
                      ->onEnd(bind(this, &EffectFlyingCoin::onArrived)));
}

void EffectFlyingCoin::onArrived() {
  // Dispatched first, because destroy takes the event and its listeners down.
  removeEvent.dispatch();
  destroy();
}

void EffectFlyingCoin::destroy() {
  // Also covers a coin stopped in mid-flight: without this its tween would still call onArrived
  // afterwards.
  mainClock().removeTweens(content);
  removeEvent.destroy();
  freeMovieOC(std::exchange(movie_, nullptr));
  View::destroy();
}
