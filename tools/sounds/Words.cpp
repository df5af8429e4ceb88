/*
 * Reads typed values off a line by moving an index from word to word, and throws a Fault with the
 * line's place when one does not fit. The parsers at the top return nothing instead of throwing,
 * which lets a caller try a word without claiming it.
 */
#include "Words.h"

#include <cmath>

#include "Pitch.h"

namespace {

std::optional<double> numberIn(const std::string& text) {
  std::size_t read = 0;
  try {
    const double value = std::stod(text, &read);
    // stod stops at the first character it cannot use, so the whole word must have been read:
    // 12abc is refused, and so are inf and nan.
    if (read == text.size() && std::isfinite(value)) return value;
  } catch (const std::logic_error&) {
  }
  return {};
}

std::optional<Frequency> frequencyIn(const std::string& text) {
  Frequency result{{{}}, text.starts_with('x')};
  // The flag counts as 1 here and skips the x, which stands once before all points: x1>2 moves
  // from 1 to 2 times the note. After an x, note names are not accepted.
  for (const std::string& part : split(std::string_view(text).substr(result.isRelative), '>')) {
    const auto key = keyOf(part);
    const auto value = key && !result.isRelative ? hertz(*key) : numberIn(part);
    if (!value || *value <= 0) return {};
    result.curve.points.push_back(*value);
  }
  return result;
}

}  // namespace

std::string Words::take() {
  if (!hasMore()) throw Fault(line_.place, "something is missing after '" + line_.words.back() + "'");
  return line_.words[next_++];
}

double Words::number() {
  const std::string word = take();
  const auto value = numberIn(word);
  if (!value) throw Fault(line_.place, "'" + word + "' is no number");
  return *value;
}

double Words::positive() {
  const double value = number();
  // take has already moved on, so the word at fault is the one before.
  if (value <= 0) throw Fault(line_.place, "'" + line_.words[next_ - 1] + "' must be above 0");
  return value;
}

double Words::time() {
  const double value = number();
  if (value < 0) throw Fault(line_.place, "'" + line_.words[next_ - 1] + "' must not be below 0");
  return value;
}

int Words::key() {
  const std::string word = take();
  if (const auto key = keyOf(word)) return *key;
  throw Fault(line_.place, "'" + word + "' is no note");
}

Curve Words::curve() {
  const std::string word = take();
  Curve curve{{}};
  for (const std::string& part : split(word, '>')) {
    const auto value = numberIn(part);
    if (!value) throw Fault(line_.place, "'" + word + "' is no number, nor several like 1>0.5>0");
    curve.points.push_back(*value);
  }
  return curve;
}

Frequency Words::frequency() {
  if (const auto found = maybeFrequency()) return *found;
  // The failed try left the index in place, so take fetches the offending word, or throws its own
  // fault at the end of the line.
  throw Fault(line_.place, "'" + take() + "' is no pitch: 440, c5, x2 or several like 300>900");
}

std::optional<Frequency> Words::maybeFrequency() {
  const auto found = hasMore() ? frequencyIn(line_.words[next_]) : std::nullopt;
  if (found) ++next_;
  return found;
}

void Words::refuse(const std::string& word) const { throw Fault(line_.place, "unknown word '" + word + "'"); }
