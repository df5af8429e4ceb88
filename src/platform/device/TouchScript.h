#pragma once
#include <string>
#include <vector>

#include "platform/base/Geometry.h"

class Driver;
enum class TouchPhase;

// Touches to play, from lines of "step phase finger x y".
class TouchScript {
 public:
  // Throws Error that names the first line that can't be read.
  explicit TouchScript(const std::string& path);
  // Those of that step, in the order of the file.
  void play(Driver& driver, int step) const;
  int lastStep() const;

 private:
  struct Line {
    int step, finger;
    TouchPhase phase;
    Point place;
  };
  std::vector<Line> lines_;
};
