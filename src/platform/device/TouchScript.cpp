/*
 * Reads a whole file of touches up front, so that a bad line is reported before anything is
 * played, and then hands a Driver the touches of one step at a time.
 */
#include "platform/device/TouchScript.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include "platform/device/Driver.h"
#include "platform/display/Touch.h"

TouchScript::TouchScript(const std::string& path) {
  static const std::map<std::string, TouchPhase> PHASES{
      {"began", TouchPhase::began}, {"moved", TouchPhase::moved}, {"ended", TouchPhase::ended}};
  std::ifstream file(path);
  int number = 0;
  for (std::string text; std::getline(file, text);) {
    // Counts blank lines and remarks too, so the number in an error fits the file.
    ++number;
    if (text.empty() || text.front() == '#') continue;
    std::istringstream words(text);
    Line line;
    std::string phase;
    if (!(words >> line.step >> phase >> line.finger >> line.place.x >> line.place.y) ||
        !PHASES.contains(phase))
      throw Error(path + ", line " + std::to_string(number) + ": '" + text + "' is no touch");
    line.phase = PHASES.at(phase);
    lines_.push_back(line);
  }
  // Reading stops at the end of the file or on a failure; a file that couldn't be opened never
  // reaches its end.
  if (!file.eof()) throw Error("Can't read the touches '" + path + "'");
}

void TouchScript::play(Driver& driver, int step) const {
  for (const Line& line : lines_) {
    if (line.step != step) continue;
    if (line.phase == TouchPhase::began) driver.down(line.place.x, line.place.y, line.finger);
    if (line.phase != TouchPhase::began) driver.move(line.place.x, line.place.y, line.finger);
    // The finger has just been moved to the place of the line, because up takes none.
    if (line.phase == TouchPhase::ended) driver.up(line.finger);
  }
}

// The lines needn't be sorted by step, so all are searched.
int TouchScript::lastStep() const {
  return lines_.empty() ? 0 : std::ranges::max(lines_, {}, &Line::step).step;
}
