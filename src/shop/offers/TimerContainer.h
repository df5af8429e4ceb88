#pragma once
#include "framework/View.h"
#include "framework/text/TextUtil.h"
#include "shop/offers/Countdown.h"

// A time in white, centred below its origin. It has no clock: its owner tells it what to show.
class TimerContainer : public View {
 public:
  explicit TimerContainer(const TimeLeft& time = {}, int fontSize = 38)
      : text_(TextUtil::createVornTxt(0, 0, time.text(), TextUtil::VIVAVIZER_COMMON, fontSize, Align::center,
                                      MAX_WIDTH, 0xFFFFFF)) {}

  void build() override {
    createContent();
    content->addChild(text_);
  }
  void updateTimer(const TimeLeft& time) { text_->setText(time.text()); }

 private:
  static constexpr int MAX_WIDTH = 216;  // design units; only a time of many days is wider

  const Ref<VornTextField> text_;
};
