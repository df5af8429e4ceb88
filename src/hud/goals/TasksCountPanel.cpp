/*
 * Draws a paper ticket with a number on it and plays its hop when the number changes. updateCount
 * stores the new number and queues all the tweens on the game clock at once, and a delayed
 * showCount writes the number midway.
 */
#include "hud/goals/TasksCountPanel.h"

#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"

namespace {

struct Hop {
  double start, time, y;  // of the paper
};
constexpr Hop HOPS[] = {{0, 0.0784, 15}, {0.0784, 0.1456, -70}, {0.3948, 0.0784, 15}, {0.4816, 0.0784, 11}};
constexpr double TEXT_BELOW_PAPER = 21;
// The text changes as the second hop ends, at 0.0784 + 0.1456 = 0.224 s, while the ticket rests
// until the third one starts at 0.3948 s.
constexpr double PULLED_IN = HOPS[1].start + HOPS[1].time;

}  // namespace

void TasksCountPanel::build() {
  createContent();
  _paperImg = content->addChild(ImageUtil::createImage(commonAtlas(), "people_counter_e3", Point{15, 11}));
  _textField = TextUtil::createVornTxt(64, 38, std::to_string(_tasksCount), TextUtil::VIVAVIZER_COMMON,
                                       TextUtil::TXT_70, Align::center, 75);
  content->addChild(_textField);
  content->addChild(ImageUtil::createImage(commonAtlas(), "people_counter_e1"));
}

void TasksCountPanel::updateCount(int count) {
  _tasksCount = count;
  Clock& clock = *loc()->gameJuggler;
  for (const auto& [start, time, y] : HOPS) {
    clock.add(make<Tween>(_paperImg, time)->to(Prop::y, adaptSize(y))->delay(start));
    clock.add(make<Tween>(_textField, time)->to(Prop::y, adaptSize(y + TEXT_BELOW_PAPER))->delay(start));
  }
  addDelayedCall(clock, PULLED_IN, bind(this, &TasksCountPanel::showCount));
}

void TasksCountPanel::showCount() { _textField->setText(std::to_string(_tasksCount)); }
