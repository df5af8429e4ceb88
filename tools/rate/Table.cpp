/*
 * Turns ratings into the lines of a Markdown table and sums the whole list up in a verdict. A row
 * is built from one rating; an optional proposal adds a note where it differs from the level. The
 * verdict goes through the same ratings once and keeps both a yes or no and the sentence that
 * explains it. Nothing is printed here: callers get strings, each with its line break.
 */
#include "rate/Table.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr double IN_BAND = 95;       // percent of the levels
constexpr double FURTHEST_OFF = 10;  // points

template <class... Values>
std::string format(const char* pattern, Values... values) {
  // The first call writes nothing and only measures. The second needs room for one more character,
  // as the closing zero lands on the string's own.
  std::string text(std::snprintf(nullptr, 0, pattern, values...), ' ');
  std::snprintf(text.data(), text.size() + 1, pattern, values...);
  return text;
}

void append(std::string& list, const char* separator, const std::string& item) {
  list += (list.empty() ? "" : separator) + item;
}

}  // namespace

std::string tableHead() {
  return "| level | band    | moves | average | careful | left | saved | shuffled | stars    | goals met   | "
         "notes |\n"
         "|------:|---------|------:|--------:|--------:|-----:|------:|---------:|----------|-------------|-"
         "------|\n";
}

std::string tableRow(const LevelRating& rating, const std::optional<LevelData>& proposal) {
  const LevelData& level = rating.level;
  std::string goals, notes;
  for (int place = 0; place < int(level.elementTasks.size()); ++place)
    append(goals, " ", std::to_string(rating.movesOfGoal(place)));
  if (rating.offBand() > 0)
    notes = rating.won() < Target(rating.plan).least ? "**too hard**" : "**too easy**";
  for (const std::string& fault : rating.faults()) append(notes, "; ", "**" + fault + "**");
  for (const std::string& remark : rating.remarks()) append(notes, "; ", remark);
  if (proposal && (proposal->moves != level.moves || proposal->percents != level.percents)) {
    append(notes, "; ",
           format("proposed: moveCount %d, percents %d (now %d)", proposal->moves, proposal->percents.back(),
                  level.percents.back()));
  }
  // A rating without careful games or wins leaves its cell empty instead of showing zeros. The
  // widths below match those in tableHead().
  const std::string careful = rating.careful.empty() ? "" : format("%.0f %%", rating.carefulWon());
  const std::string stars = rating.wins.empty() ? ""
                                                : format("%.0f/%.0f/%.0f", rating.withStars(1),
                                                         rating.withStars(2), rating.withStars(3));
  return format("| %5d | %-7s | %5d | %5.0f %% | %7s | %4.1f | %3.0f %% | %6.0f %% | %-8s | %-11s | %s |\n",
                level.num, nameOf(rating.plan.band).c_str(), level.moves, rating.won(), careful.c_str(),
                rating.movesLeft(), rating.saved(), rating.shuffled(), stars.c_str(), goals.c_str(),
                notes.c_str());
}

Verdict::Verdict(const std::vector<LevelRating>& ratings) {
  int inside = 0, faulty = 0;
  double furthest = 0;
  for (const LevelRating& rating : ratings) {
    inside += rating.offBand() == 0;
    faulty += !rating.faults().empty();
    furthest = std::max(furthest, rating.offBand());
  }
  const int all = int(ratings.size());
  // With 20 levels, 19 in their band are enough (1900 >= 1900) and 18 are not (1800). One level
  // too far off or with a fault spoils the list however many are inside.
  isGood = 100 * inside >= IN_BAND * all && furthest <= FURTHEST_OFF && faulty == 0;
  text = format("%d of %d levels lie in their band; none is more than %.1f points off. %d have a fault.\n",
                inside, all, furthest, faulty);
}
