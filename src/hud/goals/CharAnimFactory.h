#pragma once
#include <string_view>

#include "hud/goals/CharacterBase.h"

// The parts of a child's movie.
class CharAnimFactory {
 public:
  struct Labels {
    std::string_view start, stop;
  };
  static Labels ofState(CharacterBase::State state);  // low moves: one of three, drawn anew
  static Labels ofIdle(int animID);
};
