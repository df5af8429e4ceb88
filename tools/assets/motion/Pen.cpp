/*
 * Turns the words of a motion line into the state of a pen, and that state into keyframes. read
 * changes only what its words name, so the rest carries over to the next line; keyframe leaves the
 * pen as it is and adds the placement of the reused motion. Angles stay in degrees up to keyframe,
 * which converts them to radians.
 */
#include "motion/Pen.h"

#include <cmath>
#include <numbers>
#include <regex>

namespace {

constexpr double degree = std::numbers::pi / 180;

std::optional<double> number(const std::string& word) {
  std::size_t read = 0;
  try {
    const double value = std::stod(word, &read);
    // The whole word must be a number: stod alone would read "12px" as 12. Its exceptions for no
    // number and for one out of range are both logic errors.
    if (read == word.size()) return value;
  } catch (const std::logic_error&) {
  }
  return {};
}

}  // namespace

Placement Placement::within(const Placement& outer) const {
  // Turns and scales the point, then shifts it. The point 10, 0 in an outer placement at 100, 50
  // with scale 2 and turn 90 lands at 100, 70. The frame is kept as it is, not added to the outer
  // one.
  const double c = std::cos(outer.turn * degree) * outer.scale,
               s = std::sin(outer.turn * degree) * outer.scale;
  return {frame,
          outer.x + c * x - s * y,
          outer.y + s * x + c * y,
          outer.scale * scale,
          outer.turn + turn,
          outer.alpha * alpha};
}

void Pen::read(const std::vector<std::string>& words, std::size_t first, const Place& place,
               std::string* layerName) {
  std::size_t i = first;
  const auto maybe = [&]() -> std::optional<double> {
    const auto value = i < words.size() ? number(words[i]) : std::nullopt;
    // Moves on only past a number, so in "scale 0.5 out" the word "out" is left for the next round
    // and 0.5 serves both axes.
    if (value) ++i;
    return value;
  };
  // "gone" lasts for one read; the pen keeps its ref, so the next line shows the same thing again
  // without "show".
  isGone_ = false;
  while (i < words.size()) {
    const std::string& word = words[i++];
    const auto one = [&] {
      const auto value = maybe();
      if (!value) throw Fault(place, "a number is missing after '" + word + "'");
      return *value;
    };
    const auto name = [&] {
      if (i == words.size()) throw Fault(place, "a name is missing after '" + word + "'");
      return words[i++];
    };
    if (word == "at")
      x_ = one(), y_ = one();
    else if (word == "by")
      x_ += one(), y_ += one();
    else if (word == "scale")
      size_.reset(), scaleX_ = one(), scaleY_ = maybe().value_or(scaleX_);
    else if (word == "size")
      size_.emplace(), size_->width = one(), size_->height = one();
    else if (word == "turn")
      skewX_ = skewY_ = one();
    else if (word == "skew")
      skewX_ = one(), skewY_ = one();
    else if (word == "alpha")
      alpha_ = one();
    else if (word == "pivot")
      pivot_.emplace(), pivot_->first = one(), pivot_->second = one();
    else if (word == "standing")
      isStanding_ = true;
    else if (word == "show")
      ref = name();
    else if (word == "gone")
      isGone_ = true;
    else if (word == "hold")
      isHeld_ = true;
    else if (word == "linear")
      isHeld_ = false, ease_ = 0;
    else if (word == "in")
      isHeld_ = false, ease_ = 1;
    else if (word == "out")
      isHeld_ = false, ease_ = -1;
    else if (word == "ease")
      isHeld_ = false, ease_ = one();
    else if (word == "as" && layerName)
      *layerName = name();
    else if (word == "tint") {
      tint_ = name();
      if (!std::regex_match(tint_, std::regex("#[0-9A-Fa-f]{6}")))
        throw Fault(place, "a tint is written like #FF8800, not '" + tint_ + "'");
    } else
      throw Fault(place, "unknown word '" + word + "'");
  }
}

Keyframe Pen::keyframe(int frame, const Placement& placement, const PictureSize& sizeOf,
                       const Place& place) const {
  Keyframe key{.place = place, .index = frame};
  key.tweened = !isHeld_;
  key.ease = ease_;
  // Keeps only place, index and easing; the empty ref makes the layer show nothing.
  if (isGone_) return key;
  key.ref = ref;
  const std::optional<Size> picture = sizeOf(ref);
  double scaleX = scaleX_, scaleY = scaleY_;
  if (size_) {
    if (!picture) throw Fault(place, "only a picture can be given a size, and '" + ref + "' is none");
    // A size of 32 by 64 for a picture of 64 by 64 gives the scales 0.5 and 1, in place of those
    // from "scale".
    scaleX = size_->width / picture->width;
    scaleY = size_->height / picture->height;
  }
  // A picture turns and grows around its middle, a movie around its own origin.
  if (pivot_)
    std::tie(key.pivotX, key.pivotY) = *pivot_;
  else if (picture)
    key.pivotX = picture->width / 2, key.pivotY = isStanding_ ? picture->height : picture->height / 2;
  const Placement spot = Placement{.x = x_, .y = y_}.within(placement);
  key.x = spot.x;
  key.y = spot.y;
  key.scaleX = scaleX * placement.scale;
  key.scaleY = scaleY * placement.scale;
  // The turn of the placement goes into both skews, which makes it a plain rotation: skew 30
  // inside turn 15 gives 45 degrees.
  key.skewX = (skewX_ + placement.turn) * degree;
  key.skewY = (skewY_ + placement.turn) * degree;
  key.alpha = alpha_ * placement.alpha;
  key.tint = tint_;
  return key;
}
