/*
 * Turns the recorded games of a level into percentages, proposals and complaints. Most figures
 * come from `average`, whose games ran on past the level's budget: a smaller or larger budget is
 * judged by counting the wins that fit into it, without playing again. Target supplies the limits
 * and aims that neededMoves, proposedPercents and offBand measure against. Star figures use `wins`
 * instead, and depend on the level's pointsToOneStar, so that must be set before a dial is
 * proposed.
 */
#include "rate/LevelRating.h"

#include <algorithm>
#include <cmath>

#include "hud/MovePanel.h"

namespace {

constexpr int LAST_FIRST_STEP = 10;  // up to this level hardly anybody may lose
constexpr int LONGEST_DIAL = 5000;   // percents
constexpr double POORER_WIN = 0.7;   // the poorest win of all, of the poorest that was seen
constexpr int FEWEST_LOSSES = 20;    // that say something about bought moves

template <class Test>
double shareOf(const std::vector<Played>& games, Test test) {
  // Without games the share is 0, which callers cannot tell from a share of nothing; where it
  // matters they test for empty first.
  return games.empty() ? 0 : 100.0 * double(std::ranges::count_if(games, test)) / double(games.size());
}

int starsOf(double dial, int percents, const LevelData& level) {
  return MovePanel::starsAt(MovePanel::dialPercent(int(dial), percents, level.pointsToOneStar));
}

std::string withSeed(const std::string& fault, const Played& game) {
  return fault + " (seed " + std::to_string(game.seed) + ')';
}

}  // namespace

Target::Target(const PlannedLevel& level) {
  static constexpr struct {
    double least, most, aim, threeStars;
    int games;
  } FIRST_STEPS{95, 100, 99.5, 80, 200},
      BANDS[] = {
          {88, 100, 96, 50, 100}, {65, 85, 75, 33, 160}, {40, 60, 51, 33, 240}, {25, 35, 30.5, 33, 480}};
  // The number goes before the band: levels up to 10 get the first steps' target whatever band
  // they are planned in. BANDS has to keep the order of the enum.
  const auto& band = level.num <= LAST_FIRST_STEP ? FIRST_STEPS : BANDS[int(level.band)];
  least = band.least, most = band.most, aim = band.aim, threeStars = band.threeStars, games = band.games;
}

double LevelRating::wonIn(int moves) const {
  return shareOf(average, [=](const Played& game) { return game.isWonIn(moves); });
}

double LevelRating::offBand() const {
  const Target target(plan);
  // Inside the band both differences are at most 0. With 65 to 85 wanted, 60 percent won gives 5
  // points and 88 gives 3.
  return std::max({0.0, target.least - won(), won() - target.most});
}

double LevelRating::carefulWon() const { return shareOf(careful, &Played::won); }

double LevelRating::movesLeft() const {
  int left = 0, count = 0;
  for (const Played& game : average) {
    if (game.isWonIn(level.moves)) left += level.moves - game.moves, ++count;
  }
  return count > 0 ? double(left) / count : 0;
}

double LevelRating::saved() const {
  // With 70 percent won, and 85 with five more moves, 15 of the 30 lost points are saved: 50.
  // Where nothing is lost the answer is 100, which also avoids a division by zero.
  return won() < 100 ? 100 * (wonIn(level.moves + BOUGHT_MOVES) - won()) / (100 - won()) : 100;
}

double LevelRating::shuffled() const {
  // A game without a shuffle counts as if it came at the end of the budget, so it fails the test,
  // as do shuffles in the spare moves.
  return shareOf(average,
                 [&](const Played& game) { return game.firstShuffle.value_or(level.moves) < level.moves; });
}

double LevelRating::withStars(int stars) const {
  return shareOf(wins,
                 [&](const Played& win) { return starsOf(win.dial, level.percents.back(), level) == stars; });
}

int LevelRating::movesOfGoal(int place) const {
  std::vector<int> moves;
  for (const Played& game : average) moves.push_back(game.movesOfGoals.at(place));
  std::ranges::sort(moves);
  // The upper one of the two middle values if their number is even.
  return moves.empty() ? 0 : moves[moves.size() / 2];
}

std::optional<int> LevelRating::neededMoves() const {
  const double aim = Target(plan).aim;
  // Needs at least one game in `average`. Beyond the longest game the share of wins cannot grow.
  const int longest = std::ranges::max(average, {}, &Played::moves).moves;
  for (int moves = 1; moves <= longest; ++moves) {
    if (wonIn(moves) < aim) continue;
    // Takes the budget just below the aim if that is closer. For an aim of 51, with 48 percent in
    // 17 moves and 56 in 18, the distances are 3 and 5, so 17 wins. An easy level stays at or
    // above its aim.
    const bool isOneLessNearer = aim - wonIn(moves - 1) < wonIn(moves) - aim;
    return plan.band != Band::easy && isOneLessNearer ? moves - 1 : moves;
  }
  return std::nullopt;
}

int LevelRating::proposedMoves() const {
  const int needed = neededMoves().value_or(MOST_MOVES);
  // No pass rate is too high for an easy level, so it keeps the moves that its maker wants it to have.
  return std::clamp(plan.band == Band::easy ? std::max(needed, level.moves) : needed, FEWEST_MOVES,
                    MOST_MOVES);
}

// The longest dial that is kind enough to the best, the middle and the poorest win.
int LevelRating::proposedPercents() const {
  if (wins.empty()) return level.percents.back();
  std::vector<int> dials;
  for (const Played& win : wins) dials.push_back(win.dial);
  std::ranges::sort(dials, std::greater());
  // The weakest dial that still has to earn three stars: for a share of 50 percent and 80 wins,
  // the 40th best, at index 39.
  const int good = dials[std::size_t(std::ceil(Target(plan).threeStars / 100 * double(dials.size()))) - 1];
  const auto isKind = [&](int percents) {
    return starsOf(good, percents, level) == 3 && starsOf(dials[dials.size() / 2], percents, level) >= 2 &&
           starsOf(POORER_WIN * dials.back(), percents, level) >= 1;
  };
  // Going down from the top makes the first kind dial the longest. If none is kind, 1 remains.
  int percents = LONGEST_DIAL;
  while (percents > 1 && !isKind(percents)) --percents;
  return percents;
}

std::vector<std::string> LevelRating::faults() const {
  std::vector<std::string> found;
  // Reports one game for each kind of fault, with its seed to play it again. The stuck text is
  // empty unless the game got stuck, so it adds nothing to other faults.
  const auto noteFirst = [&](const std::vector<Played>& games, auto test, const std::string& fault) {
    if (const auto game = std::ranges::find_if(games, test); game != games.end())
      found.push_back(withSeed(fault + game->stuck.data(), *game));
  };
  for (const auto* games : {&average, &careful, &wins, &endless})
    noteFirst(
        *games, [](const Played& game) { return game.stuck[0]; }, "stuck: ");
  // A board that runs out during the spare moves does not count, as the level's own budget has
  // ended by then.
  noteFirst(
      average, [&](const Played& game) { return game.ranOutOfBoard && game.moves < level.moves; },
      "no shuffle gives a move");
  noteFirst(
      endless, [](const Played& game) { return !game.won && !game.ranOutOfBoard && !game.stuck[0]; },
      "a dead end");
  if (!careful.empty() && carefulWon() < CAREFUL_WINS) found.push_back("care does not pay");
  if (withStars(0) > 0) found.push_back("a win without a star");
  if (!wins.empty() && withStars(3) == 0) found.push_back("never three stars");
  return found;
}

std::vector<std::string> LevelRating::remarks() const {
  std::vector<std::string> found;
  const auto needed = neededMoves();
  // More than 35 can be wanted, because the games go on past that budget.
  if (!needed || *needed > MOST_MOVES) {
    found.push_back("too long: wants " + (needed ? std::to_string(*needed) : "far more") + " moves");
  } else if (*needed < FEWEST_MOVES && (plan.band != Band::easy || level.moves <= FEWEST_MOVES)) {
    found.push_back("too short: wants " + std::to_string(*needed) + " moves");
  }
  // A number of games, not a share: 200 games with 95 percent won leave 10 losses, too few to
  // judge how close they were.
  const double losses = (100 - won()) / 100 * double(average.size());
  if (losses >= FEWEST_LOSSES && saved() < SAVED) found.push_back("losses are not close");
  if (shuffled() > SHUFFLED) found.push_back("many shuffles");
  return found;
}
