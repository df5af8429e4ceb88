/*
 * Puts a line of text into the band's phases. The text slides in once the band is open, creeps
 * right while step() is called during the hold, and fades out before the band leaves.
 */
#include "flow/bands/EffectTextBand.h"

#include <cmath>

#include "app/Main.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double SHORT_OF_MIDDLE = 10, EXIT_WAY = 82;  // design units
constexpr int FRAMES_A_PIXEL = 3;

}  // namespace

void EffectTextBand::createAdditionalGraphics() {
  text_ = TextUtil::createTxt(0, 0, words_, TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_96, Align::left,
                              maxWidth_, GamePlayConfig::WHITE_TEXT_COLOR);
  text_->setPosition(Main::stageWidth / 2.0 - text_->width(), (Main::stageHeight - text_->height()) / 2);
  text_->setAlpha(0);
  content->addChild(text_);
}

Ref<Tween> EffectTextBand::getNextOpeningTween() {
  // On a stage 1920 wide, a text of 600 starts at x 360, its right edge in the middle, and heads
  // for 660 less the adapted 10.
  return make<Tween>(text_, TIME_OPENING)
      ->to(Prop::alpha, 1)
      ->to(Prop::x, (Main::stageWidth - text_->width()) / 2 - adaptSize(SHORT_OF_MIDDLE))
      ->onEnd(bind(this, &EffectTextBand::onSendStartShuffle));
}

void EffectTextBand::onSendStartShuffle() {
  isDrifting_ = true;
  EffectScreenLaserBase::onSendStartShuffle();
}

void EffectTextBand::step() {
  // Moves on frames 0, 3, 6 and so on: one pixel each time.
  if (isDrifting_ && driftFrames_++ % FRAMES_A_PIXEL == 0) text_->setX(text_->x() + 1);
}

void EffectTextBand::startEndAnim(double startDelay) {
  // The drift stops first, as it would change the same x that the hiding tween moves.
  isDrifting_ = false;
  EffectScreenLaserBase::startEndAnim(startDelay);
}

Ref<Tween> EffectTextBand::getNextHideTween() {
  return make<Tween>(text_, TIME_HIDE)
      ->to(Prop::alpha, 0)
      ->to(Prop::x, std::trunc(text_->x()) + adaptSize(EXIT_WAY));
}
