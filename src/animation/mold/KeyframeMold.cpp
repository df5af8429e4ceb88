/*
 * Reads keyframes from JSON, writes them back and packs their colours into integers. Reading
 * starts from the member defaults and replaces those whose keys are present; writing leaves out
 * most values that equal a default. The defaults in the struct and those passed in toJSON must
 * therefore agree.
 */
#include "animation/mold/KeyframeMold.h"

#include <algorithm>
#include <charconv>

#include "animation/mold/require.h"
#include "animation/mold/writing.h"

namespace {

constexpr const char* UNTINTED = "0xFFFFFF";

// Maps 0 to 1 onto 0 to 255 and cuts off the fraction, so 0.5 gives 127. The clamp has to come
// before the cast, as a double out of range has no defined conversion to an unsigned integer.
std::uint32_t channel(double multiplier) {
  return static_cast<std::uint32_t>(std::clamp(255 * multiplier, 0.0, 255.0));
}

// An absent key leaves the number untouched, so alpha stays 1 instead of turning into 0.
void readNumber(const Value& json, std::string_view key, double& number) {
  if (json.has(key)) number = json[key].toNumber();
}

void readText(const Value& json, std::string_view key, std::string& text) {
  if (json.has(key)) text = json[key].toText().value_or("");
}

void readFlag(const Value& json, std::string_view key, bool& flag) {
  if (json.has(key)) flag = json[key].toFlag();
}

// A pair without both numbers leaves the defaults.
void readPair(const Value& json, std::string_view key, double& first, double& second, double multiplier = 1) {
  const Value pair = json[key];
  if (pair.size() < 2) return;
  first = pair.at(0).toNumber() * multiplier;
  second = pair.at(1).toNumber() * multiplier;
}

}  // namespace

std::uint32_t KeyframeMold::multiplierColour() const {
  // Multipliers of 1, 0.5 and 0 give 0xFF7F00. The clamp in channel keeps one above 1 from
  // spilling into the next colour.
  return channel(redMultipler) << 16 | channel(greenMultipler) << 8 | channel(blueMultipler);
}

std::uint32_t KeyframeMold::tint() const {
  // UNTINTED needs its own test: the parse below skips one character and would stop at its x,
  // giving black.
  if (tintColor.empty() || tintColor == UNTINTED) return 0xFFFFFF;
  // A number sign and six digits; anything else is black.
  const char* const end = tintColor.data() + tintColor.size();
  std::uint32_t colour = 0;
  // With base 16, from_chars accepts no prefix, so "#FF8000" is read from its second character.
  // "#FF80zz" stops before the end and gives 0.
  const auto [read, error] = std::from_chars(tintColor.data() + 1, end, colour, 16);
  return read == end && error == std::errc() ? colour & 0xFFFFFF : 0;
}

KeyframeMold KeyframeMold::fromJSON(const Value& json, double multiplier) {
  KeyframeMold mold;
  mold.index = require(json, "index").toInt();
  mold.duration = require(json, "duration").toInt();
  readText(json, "ref", mold.ref);
  // Places and pivots are distances and take the multiplier; scale and skew don't. With a
  // multiplier of 2, a loc of [10, 5] becomes x 20 and y 10.
  readPair(json, "loc", mold.x, mold.y, multiplier);
  readPair(json, "scale", mold.scaleX, mold.scaleY);
  readPair(json, "skew", mold.skewX, mold.skewY);
  readPair(json, "pivot", mold.pivotX, mold.pivotY, multiplier);
  readNumber(json, "alpha", mold.alpha);
  readFlag(json, "visible", mold.visible);
  readFlag(json, "tweened", mold.tweened);
  readNumber(json, "ease", mold.ease);
  readText(json, "label", mold.label);
  readText(json, "tintColor", mold.tintColor);
  readNumber(json, "redMultipler", mold.redMultipler);
  readNumber(json, "greenMultipler", mold.greenMultipler);
  readNumber(json, "blueMultipler", mold.blueMultipler);
  readNumber(json, "redOffset", mold.redOffset);
  readNumber(json, "greenOffset", mold.greenOffset);
  readNumber(json, "blueOffset", mold.blueOffset);
  return mold;
}

Value KeyframeMold::toJSON() const {
  Value json = Value::object();
  const auto number = [&](const char* key, double value, double standard) {
    if (value != standard) json.set(key, rounded(value));
  };
  // Both numbers are written if either differs, because readPair ignores a shorter list: x 3 and y
  // 0 give [3, 0].
  const auto pair = [&](const char* key, double first, double second, double standard) {
    if (first != standard || second != standard) json.set(key, numbers({first, second}));
  };
  json.set("index", index);
  json.set("duration", duration);
  if (!isEmpty()) json.set("ref", ref);
  pair("loc", x, y, 0);
  pair("scale", scaleX, scaleY, 1);
  pair("skew", skewX, skewY, 0);
  pair("pivot", pivotX, pivotY, 0);
  number("alpha", alpha, 1);
  if (!visible) json.set("visible", false);
  if (!tweened) json.set("tweened", false);
  number("ease", ease, 0);
  if (!label.empty()) json.set("label", label);
  // A keyframe with a symbol gets this key even without a tint of its own; tint() reads both forms
  // as white.
  if (!tintColor.empty() || !isEmpty()) json.set("tintColor", tintColor.empty() ? UNTINTED : tintColor);
  number("redMultipler", redMultipler, 1);
  number("greenMultipler", greenMultipler, 1);
  number("blueMultipler", blueMultipler, 1);
  number("redOffset", redOffset, 0);
  number("greenOffset", greenOffset, 0);
  number("blueOffset", blueOffset, 0);
  return json;
}
