/*
 * Collects what a build has to say and prints it at the end. The methods that add to it take the
 * mutex, so worker threads can share one Report; the print methods take no lock and belong after
 * those threads have finished. runBuilder() turns exceptions into faults too, prints all faults
 * and derives the exit code from them.
 */
#include "Report.h"

#include <algorithm>
#include <iostream>

namespace {

std::string told(const Place& place, const std::string& text) {
  return place.file + (place.line > 0 ? ":" + std::to_string(place.line) : "") + ": " + text;
}

void printSorted(std::vector<std::string> lines) {
  std::sort(lines.begin(), lines.end());
  for (const std::string& line : lines) std::cerr << line << '\n';
}

}  // namespace

void Report::fault(const Place& place, const std::string& text) {
  std::scoped_lock lock(mutex_);
  faults_.push_back(told(place, "error: " + text));
}

void Report::note(const Place& place, const std::string& text) {
  std::scoped_lock lock(mutex_);
  notes_.push_back(told(place, text));
}

bool Report::hasFaults() const {
  std::scoped_lock lock(mutex_);
  return !faults_.empty();
}

void Report::printFaults() const { printSorted(faults_); }
void Report::printNotes() const { printSorted(notes_); }

void Report::count(const std::string& group, const std::string& name, bool isMade) {
  std::scoped_lock lock(mutex_);
  Group& counted = groups_[group];
  ++counted.all;
  if (!isMade) counted.left.push_back(name);
}

// Groups with nothing left are skipped. With names, each group gets its own line, and one in which
// nothing is made says "all" instead of listing everything.
void Report::printLeft(bool eachName) const {
  std::cout << "still to be made:";
  bool none = true;
  for (const auto& [name, group] : groups_) {
    if (group.left.empty()) continue;
    none = false;
    std::cout << (eachName ? "\n" : " ") << name << ' ' << group.left.size() << " of " << group.all
              << (eachName ? ":" : ";");
    if (eachName && int(group.left.size()) == group.all)
      std::cout << " all";
    else if (eachName)
      for (const std::string& left : group.left) std::cout << ' ' << left;
  }
  std::cout << (none ? " nothing\n" : "\n");
}

int runBuilder(const std::function<void(Report&)>& build) {
  Report report;
  try {
    build(report);
  } catch (const Fault& fault) {
    report.fault(fault);
  } catch (const std::exception& error) {
    // Other exceptions know no place, so they are told as "builder: error: ...".
    report.fault({"builder"}, error.what());
  }
  report.printFaults();
  return report.hasFaults() ? 1 : 0;
}
