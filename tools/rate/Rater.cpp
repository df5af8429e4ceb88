/*
 * Chooses seeds, budgets and numbers of games, has Players play them, and fills a LevelRating.
 * rate judges a level as it stands; tune starts with a glance, and goes on to the full number of
 * games only if the proposed moves bring the level near its band. Both end in lookCloser, which
 * adds the careful player and the games that were still open. Seeds follow from level and game
 * number, so further games continue a series and chosen ones can be repeated.
 */
#include "rate/Rater.h"

#include <algorithm>

#include "board/LevelRules.h"

namespace {

// Whoever changes levels for what the proof says of them has used its seeds up: the next proof takes new
// ones.
constexpr unsigned long long TUNING_SEEDS = 1'000'000'000, PROOF_SEEDS = 3'000'000'000;
// Level 7 tunes its game 3 on seed 1,007,000,003. Tuning and proof seeds stay apart as long as
// level numbers are below 2000.
constexpr unsigned long long SEEDS_OF_A_LEVEL = 1'000'000;
constexpr int PROOF_GAMES = 400;
constexpr int MOVES_TO_SPARE = LevelRating::MOST_MOVES + LevelRating::BOUGHT_MOVES;  // in all
constexpr int ENDLESS_MOVES = 300, ENDLESS_GAMES = 3;
constexpr double FAR_OFF = 20;  // points beside the band, at a glance
// The careful player goes on only while it is not clearly good enough.
constexpr int CAREFUL_STEP = 20, CAREFUL_GAMES = 100;
constexpr double CLEARLY_CAREFUL = 80;
constexpr int TRIES = 30;

Simulation::Game withSpareMoves(int moves, bool playsBonus) {
  // A budget of 20 gets 20 spare moves, 40 in all. One of 38 still gets 5, or LevelRating::saved
  // could not tell what bought moves are worth.
  return {.moves = moves,
          .spareMoves = std::max(MOVES_TO_SPARE - moves, LevelRating::BOUGHT_MOVES),
          .playsBonus = playsBonus};
}

}  // namespace

int Rater::gamesOf(const PlannedLevel& plan) const {
  // A number asked for by the user goes before the proof's, and that before the band's.
  return games_.value_or(isProof_ ? PROOF_GAMES : Target(plan).games);
}

void Rater::playUpTo(int count, std::vector<Played>& games, const LevelData& level, Simulation::Game game) {
  std::vector<Players::Order> orders;
  // Starts behind the games that are there, so topping up 24 games to 160 plays just the missing
  // 136, on new seeds.
  for (int i = int(games.size()); i < count; ++i) {
    game.seed = (isProof_ ? PROOF_SEEDS : TUNING_SEEDS) + level.num * SEEDS_OF_A_LEVEL + i;
    orders.push_back({level.num, game});
  }
  for (const Played& played : players_.play(orders)) games.push_back(played);
}

// The same seed plays the same game until the last five moves, when worried children draw on the chance too.
template <class Test>
std::vector<Played> Rater::playAgain(const LevelRating& rating, Test isWanted, int most,
                                     Simulation::Game game) {
  std::vector<Players::Order> orders;
  for (const Played& played : rating.average) {
    game.seed = played.seed;
    if (isWanted(played) && int(orders.size()) < most) orders.push_back({rating.level.num, game});
  }
  return players_.play(orders);
}

LevelRating Rater::rate(const LevelData& level, const PlannedLevel& plan) {
  LevelRating rating{level, plan};
  playUpTo(gamesOf(plan), rating.average, level, withSpareMoves(level.moves, true));
  // These games already had the bonus and the level's own moves, so they serve as `wins` without a
  // replay.
  std::ranges::copy_if(rating.average, std::back_inserter(rating.wins),
                       [&](const Played& game) { return game.isWonIn(level.moves); });
  lookCloser(rating);
  return rating;
}

LevelRating Rater::glance(const LevelData& level, const PlannedLevel& plan) {
  LevelRating rating{level, plan};
  playUpTo(GLANCE, rating.average, level, withSpareMoves(level.moves, false));
  // From here on won and offBand speak of the proposed moves, not of those that were played.
  rating.level.moves = rating.proposedMoves();
  return rating;
}

LevelRating Rater::tune(const LevelData& level, const PlannedLevel& plan) {
  LevelRating rating = glance(level, plan);
  // Even the best budget misses the band by more than 20 points, so more games would be wasted.
  if (rating.offBand() > FAR_OFF) return rating;
  // Takes back the glance's proposal, so that the games to come have the same budget as the first
  // 24.
  rating.level = level;
  playUpTo(gamesOf(plan), rating.average, level, withSpareMoves(level.moves, false));
  setMovesAndStars(rating);
  lookCloser(rating);
  return rating;
}

LevelData Rater::proposal(LevelRating rating) {
  setMovesAndStars(rating);
  return rating.level;
}

void Rater::setMovesAndStars(LevelRating& rating) {
  LevelData& level = rating.level;
  const int moves = rating.proposedMoves();
  // The bonus was played with another budget, or not at all, so the won games are repeated with
  // it.
  if (moves != level.moves || rating.wins.empty()) {
    const auto isWon = [=](const Played& game) { return game.isWonIn(moves); };
    rating.wins = playAgain(rating, isWon, int(rating.average.size()), withSpareMoves(moves, true));
  }
  level.moves = moves;
  // Must come before the next step, as the proposed dial is measured in stars, which depend on
  // these points and on the new `wins`.
  level.pointsToOneStar = pointsToOneStarOf(level);
  level.percents.assign(2, rating.proposedPercents());
}

void Rater::lookCloser(LevelRating& rating) {
  const int all = int(rating.average.size()), most = isProof_ ? all : CAREFUL_GAMES;
  const Simulation::Game careful{
      .skill = SimulatedPlayer::CAREFUL, .moves = rating.level.moves, .playsBonus = false};
  int count = isProof_ ? std::min(all, CAREFUL_GAMES) : CAREFUL_STEP;
  do {
    // When tuning, 17 wins in the first 20 games are 85 percent and end it; 15 are 75 percent and
    // bring 20 more, up to 100. A proof begins with up to 100, and may go on to as many games as
    // the average player had.
    playUpTo(std::min(count, most), rating.careful, rating.level, careful);
    count += CAREFUL_STEP;
  } while (rating.carefulWon() < CLEARLY_CAREFUL && int(rating.careful.size()) < most);

  // Games that just ran out of moves. Replayed with 300, they show whether the board could be won
  // at all.
  const auto isOpen = [](const Played& game) { return !game.won && !game.ranOutOfBoard && !game.stuck[0]; };
  rating.endless = playAgain(rating, isOpen, isProof_ ? all : ENDLESS_GAMES,
                             {.moves = ENDLESS_MOVES, .playsBonus = false});
}

std::vector<std::string> Rater::neverWon(std::vector<int> levels) {
  std::vector<std::string> faults;
  for (unsigned long long seed = 1; seed <= TRIES && !levels.empty(); ++seed) {
    std::vector<Players::Order> orders;
    for (const int num : levels) orders.push_back({num, {.seed = seed, .skill = SimulatedPlayer::CAREFUL}});
    const std::vector<Played> games = players_.play(orders);
    // Refilled with the levels to try again on the next seed. Won levels drop out, and so do stuck
    // ones, whose fault is noted at once.
    levels.clear();
    for (std::size_t i = 0; i < games.size(); ++i) {
      if (games[i].stuck[0]) {
        faults.push_back("level " + std::to_string(orders[i].level) + ": " + games[i].stuck.data());
      } else if (!games[i].won) {
        levels.push_back(orders[i].level);
      }
    }
  }
  for (const int num : levels) faults.push_back("level " + std::to_string(num) + ": never won");
  return faults;
}
