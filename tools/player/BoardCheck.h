#pragma once
#include <string>

// What is wrong with the board of the played level while it waits for a move; empty if nothing is.
struct BoardCheck {
  // No action runs, no match stands, nothing could fall, and every stone is in the grid once.
  static std::string faultOfGrid();
  // Every stone's picture rests on its cell, and no other stone's is left. Bounces and shakes go on for a
  // moment after the board has begun to take input.
  static std::string faultOfPictures();

  static std::string describe();  // the board and what the level waits for, in a few lines
};
