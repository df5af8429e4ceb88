/*
 * Keeps a panel's timed work in hand: one delayed step and the samples it has started, both held
 * weakly. A step runs on the level's game clock, a sample on the clock that the caller passes.
 * Skipping and destroying end both in the same way.
 */
#include "hud/BaseGamePanel.h"

#include "animation/SampleMovie.h"
#include "framework/ImageUtil.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

namespace {
constexpr double SHORT_DELAY = 0.03;
}

bool BaseGamePanel::isShortIntro() { return appData()->levelNum <= GamePlayConfig::LVL_ORD_FROM_LVL; }

double BaseGamePanel::introDelay(double fullLength) { return isShortIntro() ? SHORT_DELAY : fullLength; }

void BaseGamePanel::skipAnimate() {
  destroyDelayCall();
  endSamples();
}

// The step and the samples end before the view goes, so that no callback reaches a destroyed
// panel.
void BaseGamePanel::destroy() {
  destroyDelayCall();
  endSamples();
  View::destroy();
}

void BaseGamePanel::setDelayCall(double delay, Callback step) {
  destroyDelayCall();
  delayCall = loc()->gameJuggler->call(delay, std::move(step));
}

void BaseGamePanel::destroyDelayCall() {
  if (const auto call = delayCall.lock()) call->cancel();
}

void BaseGamePanel::playSample(const std::string& symbol, const Ref<LibraryBrisel>& library,
                               const Ref<Node>& target, Clock& clock, Callback onEnd) {
  const auto sample = ImageUtil::createOPSampleMovieContRemove(symbol, library, target,
                                                               shared(target->parent()), std::move(onEnd));
  clock.add(sample);
  // A finished sample leaves an expired entry here, which endSamples passes over.
  samples_.push_back(sample);
}

// A sample that is disposed puts its target back as it found it.
void BaseGamePanel::endSamples() {
  // The list is emptied before the loop, so a dispose that leads back here cannot disturb it.
  for (const auto& running : std::exchange(samples_, {}))
    if (const auto sample = running.lock()) sample->dispose();
}
