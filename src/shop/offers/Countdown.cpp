/*
 * Measures the time to a fixed end and hands it out in days, hours, minutes and seconds. Each tick
 * compares the end with the clock anew, so late or missed ticks add no error.
 */
#include "shop/offers/Countdown.h"

#include "framework/text/TextUtil.h"
#include "platform/data/Calendar.h"
#include "platform/data/Characters.h"
#include "platform/data/Numbers.h"
#include "platform/device/Timer.h"
#include "rules/player/Language.h"

namespace {
constexpr double SECOND = 1000, MINUTE = 60 * SECOND, DAY = 24 * 60 * MINUTE;  // ms
}

TimeLeft TimeLeft::of(double milliseconds) {
  // 183,909,999 ms give 2 days and 11,109 whole seconds, hence 3 hours, 5 minutes and 9 seconds.
  const int days = toInt(milliseconds / DAY), seconds = toInt((milliseconds - days * DAY) / SECOND);
  return {days, seconds / 3600, seconds / 60 % 60, seconds % 60};
}

std::string TimeLeft::text() const {
  const std::string clock = TextUtil::timeFormatInt(hours) + ":" + TextUtil::timeFormatInt(minutes) + ":" +
                            TextUtil::timeFormatInt(seconds);
  if (days == 0) return clock;
  const std::string letter = characters::at(Language::getText(Language::TXT_SMARDDB_TXT_DAY), 0);
  return std::to_string(days) + characters::lower(letter) + " " + clock;
}

Countdown::Countdown(double minutes, Callback onTick, Callback onEnd)
    : end_(now() + minutes * MINUTE),
      onTick_(std::move(onTick)),
      onEnd_(std::move(onEnd)),
      timer_(make<Timer>(SECOND)) {}

void Countdown::start() {
  timer_->onTick.connect(bind(this, &Countdown::tick));
  timer_->start();
  // If the end has already passed, onEnd_ runs inside start(), so owners connect their listeners
  // before it.
  tick();
}

void Countdown::tick() {
  const double left = end_ - now();
  if (left >= 0) {
    onTick_(TimeLeft::of(left));
    return;
  }
  // Stopped first, so that onEnd_ comes only once.
  timer_->stop();
  onEnd_();
}

void Countdown::dispose() {
  timer_->dispose();
  Object::dispose();
}
