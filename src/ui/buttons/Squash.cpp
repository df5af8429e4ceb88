/*
 * Plays a press as three tweens in a row on the main clock, each starting where the one before it
 * ends: 0.0825 + 0.1485 = 0.231, and 0.231 + 0.099 = 0.33 seconds in all. The last phase has scale
 * 1, so the target ends at its full size.
 */
#include "ui/buttons/Squash.h"

#include <array>
#include <optional>

#include "basics/DeviceAdapt.h"
#include "platform/display/Tween.h"

namespace {

struct Phase {
  double scale;
  std::optional<Point> place;  // design units
};

void run(const Ref<Node>& target, const std::array<Phase, 3>& phases) {
  constexpr struct {
    double start, length;  // seconds
  } times[] = {{0, 0.0825}, {0.0825, 0.1485}, {0.231, 0.099}};
  for (std::size_t i = 0; i < phases.size(); ++i) {
    const auto tween =
        make<Tween>(target, times[i].length)->to(Prop::scale, phases[i].scale)->delay(times[i].start);
    if (const auto place = phases[i].place)
      tween->to(Prop::x, DeviceAdapt::adaptSize(place->x))->to(Prop::y, DeviceAdapt::adaptSize(place->y));
    mainClock().add(tween);
  }
}

}  // namespace

void Squash::animButtonIcon(const Ref<Node>& target) { run(target, {{{0.843, {}}, {1.132, {}}, {1, {}}}}); }

void Squash::animButtonBack(const Ref<Node>& target) {
  // The shifts make up for scaling from the top-left corner: 200 units at 1.02 become 204, and -2
  // keeps the middle still.
  run(target, {{{0.887, Point{11, 12}}, {1.02, Point{-2, -2}}, {1, Point{0, 0}}}});
}

void Squash::animCancelIcon(const Ref<Node>& target) { run(target, {{{1.132, {}}, {0.843, {}}, {1, {}}}}); }
