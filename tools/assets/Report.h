#pragma once
#include <functional>
#include <map>
#include <mutex>
#include <stdexcept>
#include <string>
#include <vector>

// Where something is written in a source.
struct Place {
  std::string file;
  int line = 0;
};

// A mistake in a source, told with its place.
struct Fault : std::runtime_error {
  Fault(Place where, const std::string& text) : std::runtime_error(text), place(std::move(where)) {}
  Place place;
};

// What the build has to say: mistakes, and what is still to be drawn or written.
class Report {
 public:
  void fault(const Place& place, const std::string& text);
  void fault(const Fault& fault) { this->fault(fault.place, fault.what()); }
  // Worth knowing, but only when asked for.
  void note(const Place& place, const std::string& text);
  // `group` is what the count is told by: an atlas, a library, a language.
  void count(const std::string& group, const std::string& name, bool isMade);

  bool hasFaults() const;
  void printFaults() const;
  void printNotes() const;
  void printLeft(bool eachName) const;

 private:
  struct Group {
    int all = 0;
    std::vector<std::string> left;
  };
  mutable std::mutex mutex_;
  std::vector<std::string> faults_, notes_;
  std::map<std::string, Group> groups_;
};

// The main part of a program that makes content: tells all mistakes and gives the exit code.
int runBuilder(const std::function<void(Report&)>& build);
