/*
 * Curves of progress over time; the Out forms mirror the In forms.
 */
#include "platform/base/Easing.h"

namespace Ease {

double linear(double t) { return t; }
double quadIn(double t) { return t * t; }
double quadOut(double t) { return 1 - (1 - t) * (1 - t); }
double cubicIn(double t) { return t * t * t; }
double cubicOut(double t) { return 1 - cubicIn(1 - t); }
double cubicInOut(double t) { return t < 0.5 ? 4 * cubicIn(t) : 1 - 4 * cubicIn(1 - t); }
// Dips below 0 first: at 0.5 it gives about -0.088.
double backIn(double t) { return t * t * (2.70158 * t - 1.70158); }
double backOut(double t) { return 1 - backIn(1 - t); }
double backInOut(double t) { return t < 0.5 ? backIn(2 * t) / 2 : 1 - backIn(2 - 2 * t) / 2; }

double slowMiddle(double t) {
  if (t > 0.65) return 1 - slowMiddle(1 - t);
  if (t >= 0.35) return 0.5 + 0.3 * (t - 0.5);
  const double u = 1 - t / 0.35;
  // At u = 0 this gives 0.455 with slope 0.105 / 0.35 = 0.3, so it meets the straight middle
  // without a kink.
  return 0.455 - 0.105 * u - 0.35 * u * u * u;
}

}  // namespace Ease
