#pragma once
#include <string>
#include <vector>

// A chord by its usual name: C, Am7, F#dim, Dm7/G.
class Chord {
 public:
  explicit Chord(const std::string& name);  // std::runtime_error for an unknown one

  // Its tones as keys, upward from the lowest ones that are not below `from`.
  std::vector<int> keys(int from) const;
  int bass(int from) const;
  int fifth(int from) const;

 private:
  int root_, bass_;
  std::vector<int> steps_;  // half tones above the root
};
