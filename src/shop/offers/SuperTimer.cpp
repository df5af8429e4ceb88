/*
 * Shows a caption with the remaining time below it, and reports the end. build() only prepares the
 * countdown, so the owner can add its listener before calling start().
 */
#include "shop/offers/SuperTimer.h"

#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "shop/offers/Countdown.h"

namespace {
constexpr int CAPTION_SIZE = 38, CAPTION_WIDTH = 240, TIME_BELOW = 44, TIME_SIZE = 48;  // design units
}

void SuperTimer::build() {
  caption_ = TextUtil::createLabel(place_, Language::getText(Language::TXT_ExpiresIn), CAPTION_SIZE,
                                   CAPTION_WIDTH, 0xFFFFFF);
  time_ = TextUtil::createLabel({place_.x, place_.y + TIME_BELOW}, "", TIME_SIZE, -1, 0xFFFFFF);
  parent_.lock()->addChild(caption_);
  parent_.lock()->addChild(time_);
  countdown_ = make<Countdown>(minutes_, bind(this, &SuperTimer::show), bind(this, &SuperTimer::onEnd));
}

void SuperTimer::start() { countdown_->start(); }

void SuperTimer::show(const TimeLeft& left) {
  time_->setText((left.days > 0 ? "" : " ") + left.text());
  // The width changes with the text, so the pivot is set anew to keep the time centred.
  time_->alignPivot(Node::Horizontal::center, Node::Vertical::top);
}

void SuperTimer::onEnd() {
  // Countdown sends no tick for the end itself, so the zeros are set here.
  show({});
  Event_Timer_EXPIRED.dispatch();
}

void SuperTimer::destroy() {
  // Goes first, so that no tick reaches a disposed text.
  countdown_->dispose();
  caption_->dispose();
  time_->dispose();
  Event_Timer_EXPIRED.destroy();
  Controller::destroy();
}
