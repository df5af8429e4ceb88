#pragma once
#include <set>
#include <string>

#include "rules/levels/LevelData.h"

// The level without what the editor writes and play ignores: rules for kinds that never come, the code of a
// placed stone on its back tile, and the colours of platforms that are gone.
LevelData asPlayed(LevelData level);

// What sets a level apart from others at first glance.
struct Traits {
  explicit Traits(const LevelData& written);
  // Codes in which its layout differs from one of the same size, or from its mirror image.
  int changesFrom(const Traits& other) const;

  std::set<int> kinds;         // all that lies on the board or comes later, by firstOfKind()
  std::set<int> elements;      // those of them that have a lesson and count as an element
  std::set<std::string> aids;  // doubles, ready boosters, colours by column
  std::set<int> goals;         // all candies are one kind, and so are all jams
  int goalCount = 0, colors = 0, cells = 0;
  std::string size;  // "9x8"
  CodeGrid layout;   // without colours
  CodeGrid holes;    // the same for a board and its mirror image
  bool isMirrored = false, isRectangle = false;
};

// Every new thing comes first on a level of its own.
struct Opening {
  int level, kind;
  bool isElement = true;  // not what only shapes the board or is more of the same
};
const std::vector<Opening>& openings();
// Kinds that differ only in layers, colour or direction open together.
int firstOfKind(int kind);
// For a level maker, in the plural: "red candies". The number of what has no name.
std::string nameOfKind(int kind);
