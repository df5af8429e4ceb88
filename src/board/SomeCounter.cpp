/*
 * Shows a number on a disc and changes it with a pop. changeCounter() stores the number and queues
 * three tweens on the level's clock; the first one's end calls showValue(), which writes the
 * stored number. The tweens belong to the clock, so destroy() takes them off it.
 */
#include "board/SomeCounter.h"

#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double DISC_SCALE = 0.937;
constexpr double TEXT_TOP = 12, FIRST_TEXT_MIDDLE = 31, LATER_TEXT_MIDDLE = 32;
constexpr double NARROW_SHIFT = 14;

}  // namespace

SomeCounter::SomeCounter(const Ref<Container>& target, Point nonAdaptPos, std::string defValue)
    : target_(target), posStart_(nonAdaptPos), defValue_(std::move(defValue)) {}

double SomeCounter::boardScale() {
  return config()->blockScale + (Main::isiPhone ? GamePlayConfig::COUNTER_SCALE_IPHONE : 0);
}

double SomeCounter::narrowShift() { return Main::isiPhone ? NARROW_SHIFT : 0; }

void SomeCounter::build() {
  // target_ is a weak reference, so the badge does not keep its holder alive.
  createContent(target_.lock(), Point{adaptSize(posStart_.x), adaptSize(posStart_.y)});
  content->addChild(ImageUtil::createImage(commonAtlas(), "CounterIcon_res2", {}, DISC_SCALE, DISC_SCALE));
  text_ = TextUtil::createTxt(0, TEXT_TOP, defValue_, TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_40,
                              Align::left, -1, GamePlayConfig::WHITE_TEXT_COLOR);
  // Half the width is taken off, so one and two digits share the same middle.
  text_->setX(adaptSize(FIRST_TEXT_MIDDLE) - text_->width() / 2);
  content->addChild(text_);
}

void SomeCounter::changeCounter(int value) {
  value_ = value;
  const auto clock = loc() ? loc()->gameJuggler : nullptr;
  if (!clock || !content) return showValue();

  const auto pop = [&](double delay, double seconds, double scale, double shift) {
    const auto tween = make<Tween>(content, seconds)
                           ->delay(delay)
                           ->to(Prop::scale, scale)
                           ->to(Prop::x, adaptSize(posStart_.x + shift))
                           ->to(Prop::y, adaptSize(posStart_.y + shift));
    clock->add(tween);
    return tween;
  };
  // Drops a pop still running, so that two of them do not pull at the badge at once.
  clock->removeTweens(content);
  // The steps run one after another by their delays: 0 to 0.069, 0.069 to 0.138, 0.141 to 0.3.
  pop(0, 0.069, 1.31, -10)->onEnd(bind(this, &SomeCounter::showValue));
  pop(0.069, 0.069, 0.863, 4);
  pop(0.141, 0.159, boardScale(), 0);
}

void SomeCounter::showValue() {
  text_->setText(std::to_string(value_));
  text_->setX(adaptSize(LATER_TEXT_MIDDLE) - text_->width() / 2);
}

void SomeCounter::destroy() {
  if (const auto level = loc(); level && level->gameJuggler && content)
    level->gameJuggler->removeTweens(content);
  View::destroy();
}
