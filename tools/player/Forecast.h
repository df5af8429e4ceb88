#pragma once
#include "player/Move.h"
#include "player/Sight.h"

struct Match;

// What a move does at once, as a player would work it out: cascades are left to luck.
class Forecast {
 public:
  enum Fate : std::uint8_t { STAYS, CLEARED, INTO_SOCK, INTO_BASKET };
  struct NewStone {
    int type;
    Cell cell;
    int weight = 1;
  };

  // One for every move that the board would count.
  static std::vector<Forecast> ofAllMoves(const Sight& sight);

  Move move;
  Sight board;  // after the swap
  bool isMatch = false;
  PerCell<Fate> fates;
  PerCell<std::uint8_t> hits;  // on obstacles and locks
  std::vector<NewStone> made;  // boosters, bears, jam, double stones

 private:
  Forecast(const Sight& sight, Move move);
  bool play();  // false if the stones would swap back
  void match(const Match& match);
  void merge();
  void clear(Cell cell);
  void fire(Cell cell, const StoneBase* partner = nullptr);
  void firePair(const StoneBase& first, const StoneBase& second);
  void shoot(Cell cell);
  void shootArea(Cell centre, int columnsAside, int rowsAside);
  void shootType(int type);
  bool touchesSock(Cell cell) const;
  int commonestColor() const;
};
