/*
 * Queues five tweens for a node in its first step and then asks to be removed, while the tweens
 * play on by themselves. Without a clock or a target it ends with no movement.
 */
#include "actions/effects/LockTilesShaker.h"

#include "basics/MMath.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"

namespace {
constexpr struct {
  // The shares add up to 1.029, so the default of 0.5 s takes about 0.51 s.
  double share, scale, degrees;  // the share is of the shake's time
} SWINGS[] = {{0.17, 1.053, -3.9}, {0.344, 1.16, 3}, {0.241, 1, 0}, {0.137, 1.046, 0.8}, {0.137, 1, 0}};
}  // namespace

void LockTilesShaker::step() {
  if (std::exchange(isStarted_, true)) return;
  setShouldDestroy(true);  // the tweens do the rest
  const auto clock = loc() ? loc()->gameJuggler : nullptr;
  if (!clock || !target_) return;

  // Older tweens would go on changing the same properties against the new ones.
  clock->removeTweens(target_);
  double start = 0;
  Ref<Tween> last;
  for (const auto& [share, scale, degrees] : SWINGS) {
    last = make<Tween>(target_, share * seconds_)
               ->to(Prop::scale, scale)
               ->to(Prop::rotation, MMath::degToRad(degrees))
               ->delay(start);
    clock->add(last);
    start += share * seconds_;
  }
  last->onEnd(bind(this, &LockTilesShaker::onEnd));
}

void LockTilesShaker::onEnd() { loc()->gameJuggler->removeTweens(target_); }
