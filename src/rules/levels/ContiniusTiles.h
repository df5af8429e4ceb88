#pragma once

// How often the refill brings nuts, bubbles, empty jam bottles or eggs.
struct ContiniusTiles {
  int type = 0;
  int totalCount = 0;  // nuts: still to come; bubbles: of the whole level
  int minMoves = 0;    // bounds of the interval, counted in new stones
  int maxMoves = 0;
  int maxOnStage = 0;

  int currentCount = 0;  // new stones since the last one
  int randCount = 0;     // interval drawn for the next one
  bool operator==(const ContiniusTiles&) const = default;
};
