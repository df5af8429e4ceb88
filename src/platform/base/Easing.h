#pragma once

// Progress of a movement, from 0 to 1, for a time from 0 to 1.
using Easing = double (*)(double);

namespace Ease {
double linear(double t);
double quadIn(double t);
double quadOut(double t);
double cubicIn(double t);
double cubicOut(double t);
double cubicInOut(double t);
double backIn(double t);
double backOut(double t);
double backInOut(double t);
double slowMiddle(double t);
}  // namespace Ease
