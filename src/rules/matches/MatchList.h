#pragma once
#include <cstdint>

#include "basics/ShortList.h"
#include "rules/grid/BoardCells.h"

// A set of places of the board.
struct PlaceSet {
  std::uint64_t words[(BoardCells::PLACES + 63) / 64];

  void clear() {
    for (std::uint64_t& word : words) word = 0;
  }
  void add(int place) { words[place >> 6] |= std::uint64_t(1) << (place & 63); }
  void add(const PlaceSet& other) {
    for (int i = 0; i < int(std::size(words)); ++i) words[i] |= other.words[i];
  }
  bool has(int place) const { return words[place >> 6] >> (place & 63) & 1; }
  bool meets(const PlaceSet& other) const {
    for (int i = 0; i < int(std::size(words)); ++i) {
      if (words[i] & other.words[i]) return true;
    }
    return false;
  }
};

// Stones of one type that go together; the first stand first, as they were found.
struct Match {
  enum Form : std::uint8_t { NO_LINE, VERTICAL, HORIZONTAL };

  std::uint8_t kind;    // type of its stones
  std::uint8_t weight;  // double and triple stones count for 2 and 3
  Form form;
  std::uint8_t count;
  std::uint8_t places[BoardCells::MAX_COLUMNS * BoardCells::MAX_ROWS];
  PlaceSet set;

  int size() const { return count; }
  Cell cell(int index) const { return BoardCells::cellOf(places[index]); }
  bool has(Cell cell) const { return set.has(BoardCells::placeOf(cell.col, cell.row)); }
};

// Room for every line and every square that a full board can hold.
using MatchList = ShortList<Match, 128>;
