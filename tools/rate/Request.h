#pragma once
#include <optional>
#include <set>
#include <string>
#include <vector>

// What the command line asks for.
struct Request {
  static const char* const USAGE;
  explicit Request(const std::vector<std::string>& words);  // throws on what it does not understand

  enum class Task { rate, write, glance, proof, winOnce, sheets, help };
  Task task = Task::rate;
  std::set<int> levels;  // none: all
  std::optional<int> games;
  int jobs;
  std::string list, out;  // folders
};
