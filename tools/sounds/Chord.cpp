/*
 * Splits a chord's name into root, kind and bass, and places its tones on the keyboard from a
 * given key upward.
 */
#include "Chord.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "Pitch.h"

namespace {

// The remainder is made positive twice over because % keeps the sign: for tone 0 from key 50, -50
// % 12 is -2, which becomes 10 and gives key 60.
int lowest(int tone, int from) { return from + ((tone - from) % 12 + 12) % 12; }

}  // namespace

Chord::Chord(const std::string& name) {
  static const std::map<std::string, std::vector<int>> kinds{
      {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},
      {"maj7", {0, 4, 7, 11}}, {"m7", {0, 3, 7, 10}},    {"6", {0, 4, 7, 9}},
      {"sus4", {0, 5, 7}},     {"7sus4", {0, 5, 7, 10}}, {"dim", {0, 3, 6}}};
  std::size_t at = 0;
  const auto root = toneAt(name, at);
  // Without a slash this is the name's end, so the kind is all that follows the root, and the root
  // is the bass too.
  const std::size_t slash = std::min(name.find('/'), name.size());
  const auto kind = kinds.find(name.substr(at, slash - at));
  std::size_t bassAt = slash + 1;
  const auto bass = slash < name.size() ? toneAt(name, bassAt) : root;
  if (!root || !bass || kind == kinds.end()) throw std::runtime_error("there is no chord '" + name + "'");
  root_ = *root;
  bass_ = *bass;
  steps_ = kind->second;
}

std::vector<int> Chord::keys(int from) const {
  std::vector<int> keys;
  for (const int step : steps_) keys.push_back(lowest(root_ + step, from));
  // Tones that wrap into the next octave leave the order of the steps.
  std::sort(keys.begin(), keys.end());
  return keys;
}

int Chord::bass(int from) const { return lowest(bass_, from); }
int Chord::fifth(int from) const { return lowest(root_ + 7, from); }
