#include "shop/offers/Countdown.h"

#include "framework/text/TextUtil.h"
#include "platform/data/Calendar.h"
#include "platform/data/Characters.h"
#include "platform/data/Numbers.h"
#include "platform/device/Timer.h"
#include "rules/player/Language.h"

namespace {
constexpr double SECOND = 1000, MINUTE = 60 * SECOND;  // ms
}

TimeLeft TimeLeft::of(double milliseconds) {
  const int seconds = toInt(milliseconds / SECOND), minutes = seconds / 60, hours = minutes / 60;
  return {hours / 24, hours % 24, minutes % 60, seconds % 60};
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
  tick();
}

void Countdown::tick() {
  const double left = end_ - now();
  if (left >= 0) {
    onTick_(TimeLeft::of(left));
    return;
  }
  timer_->stop();
  onEnd_();
}

void Countdown::dispose() {
  timer_->dispose();
  Object::dispose();
}
