/*
 * Plays a dimmed screen, a moving back and a band through three phases: opening, holding and
 * leaving. build() makes the graphics, init() hooks the private clock to a running one and starts
 * the opening, and onSendStartShuffle() turns that into the hold. The hold has no time limit;
 * startEndAnim() ends it with a chain of tweens whose last one reports onHided and destroys the
 * effect. Subclasses hang their own tweens into the opening and leaving chains.
 */
#include "flow/bands/EffectScreenLaserBase.h"

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"

namespace {

// The band, in design units: a thin stroke left of the stage that grows until it reaches beyond both sides.
constexpr double BAND_LEFT = -184, START_WIDTH = 20, FULL_WIDTH = 1903, END_WIDTH = 10;
constexpr double THIN = 0.025;  // of its height
constexpr double DIM_TIME = 0.08, BAND_DELAY = 0.116, BACK_HIDE_DELAY = 0.11;

}  // namespace

EffectScreenLaserBase::EffectScreenLaserBase(const Ref<Container>& layer, const Ref<Clock>& clock,
                                             Callback onPress)
    : clock_(make<Clock>()), layerCreate_(layer), parentClock_(clock), onPressHandler_(std::move(onPress)) {}

void EffectScreenLaserBase::build() {
  createContent(layerCreate_.lock());
  createBlackBack();
  // The handler moves into the button, so the effect keeps none after building.
  if (onPressHandler_)
    content->addChild(ButtonUtil::createStageButton(std::exchange(onPressHandler_, nullptr)));
  createLaserGraphics();
  createAdditionalGraphics();
}

void EffectScreenLaserBase::createBlackBack() {
  // The square starts lower by the bright strip and is shorter by the same amount, so it still
  // ends at the bottom of the stage.
  const int top = static_cast<int>(adaptSize(brightTop()));
  blackBack_ = content->addChild(ImageUtil::createSquare("blackBack", 0, top, Main::stageWidth,
                                                         Main::stageHeight - top, false, nullptr, true));
  blackBack_->setAlpha(0);
}

void EffectScreenLaserBase::createLaserGraphics() {
  back_ = ImageUtil::createOnePlayMovie("mc_Eff_shuffleBack", app()->animLib, {}, false,
                                        bind(this, &EffectScreenLaserBase::onEndPlayBackAnim));
  back_->stop();
  back_->setY(Main::stageHeight / 2.0);
  content->addChild(back_);

  band_ = content->addChild(ImageUtil::createStaticMovie("mc_shuffleEffStat", app()->animLib));
  band_->alignPivot(Node::Horizontal::left);
  band_->setScaleY(THIN);
  band_->setWidth(adaptSize(START_WIDTH));
  band_->setPosition(adaptSize(BAND_LEFT), (Main::stageHeight - band_->height()) / 2);
}

void EffectScreenLaserBase::init() {
  // A parent clock that has gone by now counts as none, and the main clock takes over.
  const auto parent = parentClock_.lock();
  (parent ? *parent : mainClock()).add(clock_);

  // Dimming ends at 0.08 s, before the band starts at 0.116 s; the band is fully open at 0.266 s.
  clock_->add(make<Tween>(blackBack_, DIM_TIME)->to(Prop::alpha, 1));
  const auto opening = make<Tween>(band_, TIME_OPENING)
                           ->delay(BAND_DELAY)
                           ->to(Prop::width, adaptSize(FULL_WIDTH))
                           ->to(Prop::scaleY, 1);
  // With a following tween the band's own end reports nothing. That tween has to do it, or the
  // back never loops and onCompleteFirstPhase stays silent.
  if (const auto next = getNextOpeningTween())
    opening->then(next);
  else
    opening->onEnd(bind(this, &EffectScreenLaserBase::onSendStartShuffle));
  clock_->add(opening);
  back_->goTo("apperStart").playTo("appearEnd");
  clock_->add(back_);
}

void EffectScreenLaserBase::onSendStartShuffle() {
  isHolding_ = true;
  // Starts the loop directly, because the back's appearance may have ended earlier, when the flag
  // was still false and its end callback did nothing.
  onEndPlayBackAnim();
  onCompleteFirstPhase.dispatch();
}

// Also the end callback of back_, so during the hold each pass of the loop starts the next one.
void EffectScreenLaserBase::onEndPlayBackAnim() {
  if (isHolding_) back_->goTo("loop animation").playTo("loop_end");
}

void EffectScreenLaserBase::startEndAnim(double startDelay) {
  if (isDisposed()) return;
  clock_->call(startDelay + BACK_HIDE_DELAY, bind(this, &EffectScreenLaserBase::hideBackDelay));
  const auto leaving = make<Tween>(band_, TIME_HIDE)
                           ->to(Prop::width, adaptSize(END_WIDTH))
                           ->to(Prop::x, adaptSize(FULL_WIDTH))
                           ->to(Prop::scaleY, THIN)
                           ->then(make<Tween>(blackBack_, TIME_OPENING)
                                      ->to(Prop::alpha, 0)
                                      ->onEnd(bind(this, &EffectScreenLaserBase::onEndAnim)));
  // The start delay comes before the whole chain. Without a delay or a subclass tween the band
  // takes 0.25 s and the dimming 0.15 s, so onHided comes after 0.4 s; a subclass tween of 0.25 s
  // makes it 0.65 s.
  const auto first = getNextHideTween();
  clock_->add((first ? first->then(leaving) : leaving)->delay(startDelay));
}

void EffectScreenLaserBase::hideBackDelay() {
  // Cleared before the hiding part plays, since the end of that part would otherwise send the
  // movie back into its loop.
  isHolding_ = false;
  back_->goTo("hideStart").playTo("hideEnd");
  clock_->add(back_);
}

void EffectScreenLaserBase::onEndAnim() {
  onHided.dispatch();
  destroy();
}

void EffectScreenLaserBase::destroy() {
  // A listener of onHided may already have destroyed the effect when onEndAnim() gets here.
  if (isDisposed()) return;
  onCompleteFirstPhase.destroy();
  onHided.destroy();
  clock_->purge();
  clock_->leaveClock();
  content->dispose();
  View::destroy();
}
