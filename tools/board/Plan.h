#pragma once
#include <string>
#include <vector>

// How hard a level is meant to be.
enum class Band { easy, normal, hard, hardest };

// What a level is meant to be; all that its board tells is left to the board.
struct PlannedLevel {
  int num = 0;
  std::string hill, idea, outline;
  Band band = Band::easy;

  bool isLesson() const { return idea == "Lesson"; }
  bool isPeak() const { return band >= Band::hard; }
};
using Plan = std::vector<PlannedLevel>;  // level 1 first, without gaps

// A line of titles, then level, hill, idea, outline and band with tabs between them. Throws on anything else.
Plan parsePlan(const std::string& text);
std::string nameOf(Band band);
