/*
 * Tries each stone of a match as the centre of a T, a corner, a square or a line, and keeps the
 * best offer. Whether a shape exists is read from the kinds on the board, while its weight counts
 * only stones that belong to the match, apart from the square's fixed 4. Without any shape the
 * result is empty.
 */
#include "rules/matches/MatchShape.h"

#include <initializer_list>

#include "rules/matches/MatchList.h"

namespace {

constexpr int RIGHT = 1, DOWN = BoardCells::DOWN;
constexpr int STEMS[] = {RIGHT, DOWN, -RIGHT, -DOWN};
constexpr struct {
  int across, along;
} CORNERS[] = {{RIGHT, DOWN}, {-RIGHT, DOWN}, {-RIGHT, -DOWN}, {RIGHT, -DOWN}};

}  // namespace

std::optional<MatchFormData> findShape(const BoardCells& board, std::span<const Cell> match) {
  PlaceSet stones;
  stones.clear();
  for (const Cell cell : match) {
    const int place = BoardCells::placeOf(cell.col, cell.row);
    if (board.weight[place] > 0) stones.add(place);  // an earlier match may have taken the stone
  }

  std::optional<MatchFormData> best;
  for (const Cell centre : match) {
    const int place = BoardCells::placeOf(centre.col, centre.row), kind = board.kind[place];
    if (kind == 0) continue;
    // Steps are tested in the given order, near before far, so a place two steps away is read only
    // if the one between matches.
    const auto same = [&](std::initializer_list<int> steps) {
      for (const int step : steps) {
        if (board.kind[place + step] != kind) return false;
      }
      return true;
    };
    // The centre and the stones of the match that follow it without a gap.
    const auto weigh = [&](std::initializer_list<int> arms) {
      int weight = board.weight[place];
      for (const int step : arms) {
        for (int at = place + step; stones.has(at); at += step) weight += board.weight[at];
      }
      return weight;
    };
    const auto offer = [&](MatchFormData::Form form, int formType, int count) {
      // On equal weight the first offer stays, except that a line of 4 replaces it. So a line of
      // four single stones is centred on whichever inner stone comes later in the match, a line of
      // five on the earliest.
      const bool isBetterLine = count == 4 && form == MatchFormData::FORM_LINE;
      if (!best || count > best->count || (count == best->count && isBetterLine)) {
        best = {.form = form, .formType = formType, .count = count, .centre = centre};
      }
    };

    bool isCrossing = false;
    for (int i = 0; i < 4; ++i) {
      const int stem = STEMS[i], side = i % 2 == 0 ? DOWN : RIGHT;
      if (!same({stem, 2 * stem, side, -side})) continue;
      // All four arms are weighed, so a stone opposite the stem counts too: a plus with arms of
      // two weighs 9.
      offer(MatchFormData::FORM_T, i + 1, weigh({-RIGHT, RIGHT, -DOWN, DOWN}));
      isCrossing = true;
      break;
    }
    for (int i = 0; i < 4; ++i) {
      const auto [across, along] = CORNERS[i];
      if (!same({across, 2 * across, along, 2 * along})) continue;
      offer(MatchFormData::FORM_L, i + 1, weigh({across, along}));
      isCrossing = true;
      break;
    }
    // A centre where arms meet is not offered as a square or line as well.
    if (isCrossing) continue;
    for (int i = 0; i < 4; ++i) {
      const auto [across, along] = CORNERS[i];
      if (!same({across, along, across + along})) continue;
      offer(MatchFormData::FORM_QUAD, i + 1, 4);
      break;
    }
    if (same({-DOWN, DOWN})) {
      offer(MatchFormData::FORM_LINE, 1, weigh({-DOWN, DOWN}));
    } else if (same({-RIGHT, RIGHT})) {
      offer(MatchFormData::FORM_LINE, 2, weigh({-RIGHT, RIGHT}));
    }
  }
  return best;
}
