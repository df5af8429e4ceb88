/*
 * Reads the command line into a Request and throws an Error at the first word that does not fit.
 * The constructor goes through the words once: an option sets the task or takes the next word as
 * its value, and anything without a leading dash is a level or a range. Defaults that depend on
 * other options are filled in after the loop.
 */
#include "rate/Request.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <thread>

#include "board/LevelList.h"
#include "platform/base/Errors.h"

// The numbers repeat PROOF_GAMES and the games in Target, so they have to change together.
const char* const Request::USAGE = R"(./rate [LEVELS ...] [OPTION ...]
Lets simulated players play the levels (all, or those like 7 or 20-29) and proposes moves and stars.

  --write        sets the proposed moves and stars in the list, and rates the levels with them
  --glance       only a few games: about how many moves the level wants, and when each goal is met
  --proof        400 games on seeds that nothing is tuned on; fails unless the list is as planned
  --win-once     fails unless every level is won once
  --sheets       draws contact sheets of the first boards, into build/sheets unless --out is given

  --games N      of the average player; else 100 to 480, as the level's band needs
  --jobs N       games side by side; else one for each core
  --out FOLDER   for table.md and curve.png
  --list FOLDER  with levels.xml and plan.tsv, in place of assets/levels
)";

namespace {

// Also limits how many levels a range can put into the set.
constexpr int LARGEST_NUMBER = 100'000;

int numberOf(const std::string& word) {
  int number = 0;
  const char* end = word.data() + word.size();
  // An empty word or a number too large for an int leaves `number` at 0, so the range test catches
  // both. Trailing characters stop the parser before `end`.
  if (std::from_chars(word.data(), end, number).ptr != end || number < 1 || number > LARGEST_NUMBER)
    throw Error("Not a number that can be used here: '" + word + "'; see --help");
  return number;
}

}  // namespace

Request::Request(const std::vector<std::string>& words)
    : jobs(std::max(1, int(std::thread::hardware_concurrency()))), list(shippedFolder()) {
  static const std::map<std::string, Task> TASKS = {{"--write", Task::write},   {"--glance", Task::glance},
                                                    {"--proof", Task::proof},   {"--win-once", Task::winOnce},
                                                    {"--sheets", Task::sheets}, {"--help", Task::help}};
  for (std::size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    const auto value = [&] {
      // Moves the loop's own index on, so the value is not read again as a word of its own.
      if (++i == words.size()) throw Error(word + " needs a value");
      return words[i];
    };
    if (TASKS.contains(word)) {
      // Repeating the same task is refused as well.
      if (task != Task::rate) throw Error("One task at a time: " + word);
      task = TASKS.at(word);
    } else if (word == "--games") {
      games = numberOf(value());
    } else if (word == "--jobs") {
      jobs = numberOf(value());
    } else if (word == "--out") {
      out = value();
    } else if (word == "--list") {
      list = value();
    } else if (word.starts_with('-')) {
      throw Error("Unknown option " + word + "; see --help");
    } else {
      const std::size_t dash = word.find('-');
      // "20-29" is cut at its first dash into 20 and 29, while "7-" leaves an empty end that
      // numberOf refuses. Overlapping ranges merge in the set.
      const int first = numberOf(word.substr(0, dash));
      const int last = dash == std::string::npos ? first : numberOf(word.substr(dash + 1));
      if (last < first) throw Error("No levels in " + word);
      for (int num = first; num <= last; ++num) levels.insert(num);
    }
  }
  // Waits until the loop is over, because --out may stand behind --sheets.
  if (task == Task::sheets && out.empty()) out = "build/sheets";
}
