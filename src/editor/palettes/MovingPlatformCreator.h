#pragma once
#include <array>

// The ways a conveyor can run.
struct MovingPlatformCreator {
  static constexpr const char *LEFT = "left", *UP = "up", *RIGHT = "right", *DOWN = "down";
  static constexpr std::array DIRECTIONS = {LEFT, UP, RIGHT, DOWN};  // in the order of their back tiles
};
