#include "player/Judge.h"

#include <algorithm>
#include <cstdlib>

using T = TilesInfo;

namespace {

// Any cleared cell stirs the board: more so low down, and near a target.
constexpr double STIR = 0.08, STIR_PER_ROW = 0.015, STIR_AT_TARGET = 0.7;
// A layer of a lock, cookie or marshmallow.
constexpr double LAYER = 0.7, LAYER_AT_TARGET = 3.5, LAYER_PER_DRY_CELL = 0.5, MARSHMALLOW = 1.2;
constexpr double PLUG = 0.4;  // a candy for a sock or basket that is no goal
// A booster is worth a share of what it would hit by chance; firing it gives up a part of that.
constexpr double BOOSTER = 1.2, BOOSTER_SHARE = 0.9, FIRING_COST = 0.45;
constexpr int BOOSTERS_IN_USE = 4;  // more at once only set each other off
constexpr double DOUBLE_STONE = 0.3;
// Shares of a goal's step for what still has to be matched or fired.
constexpr double MADE_BOOSTER = 0.8, MADE_STONE = 0.45, SPARE_STONE = 0.2, MADE_BESIDE_ITS_LIKE = 0.15,
                 MERGED_FOR_BOOSTER = 0.25;
constexpr double NEARER_TO_BASKET = 0.3;
constexpr int DEAD_END = 6,
              LAST_ROW = 2;  // a nut's way in rows: above what never goes, and for the last step

// One step is dearer the fewer of them a move makes.
double stepWorthOf(int goal) {
  if (T::isColor(goal)) return 1;
  switch (goal) {
    case T::TILE_SOCK:
      return 1.8;
    case T::TILE_NUTS_DOWN:  // a row
    case T::BACK_BREAKABLE_ONE:
    case T::TILE_SODA_MACHINE:
      return 3;
    case T::TILE_CHEST:  // a hit
    case T::TILE_SPEC_PLATF:
    case T::BACK_BUBBLE:
      return 4.5;
    case T::TILE_MIXER:
      return 9;
    default:  // bears, jam, boosters
      return goal >= T::TILE_NOCOLOR_BOMB ? 10 : 6;
  }
}

// About how many steps one element of the goal takes.
int stepsOf(int goal) {
  if (goal == T::TILE_CHEST) return 3;
  return goal == T::TILE_NUTS_DOWN || goal == T::TILE_SOCK || goal == T::TILE_SPEC_PLATF ? 8 : 1;
}

int goalOf(int type) { return type == T::TILE_NOCOLOR_HOR_ARROW ? T::TILE_NOCOLOR_VERT_ARROW : type; }
bool isBooster(int type) { return type >= T::TILE_NOCOLOR_BOMB && type <= T::TILE_COLOR_KILLER; }
int distance(Cell a, Cell b) { return std::abs(a.col - b.col) + std::abs(a.row - b.row); }

int layersOf(const StoneBase& stone) {
  const bool crumbles = stone.isCookies() && !stone.isTileNonBreakable();
  return stone.lockCount() + stone.zephyrCount() + (crumbles ? stone.cookieCount() : 0);
}

// Rows that the nut of this cell has yet to fall, and layers in its way.
int wayOfNut(const Sight& board, Cell nut, const Forecast* after) {
  int way = 0;
  for (Cell cell{nut.col, nut.row + 1}; board.has(cell); ++cell.row) {
    const StoneBase* stone = board.stone(cell);
    if (!stone || (after && after->fates[cell] != Forecast::STAYS)) continue;
    way += 1 + layersOf(*stone);
    if (stone->isHole() || stone->isTileNonBreakable()) return way + board.rows - cell.row + DEAD_END;
  }
  return way > 0 ? way + LAST_ROW : 0;
}

}  // namespace

// The worth of one move. Steps beyond the end of a goal count for nothing.
class Judge::Tally {
 public:
  explicit Tally(const Judge& judge) : judge_(judge) {}

  void add(double worth) { other_ += worth; }
  void step(int goal, double steps) { steps_[goalOf(goal)] += steps; }
  double total() const {
    double sum = other_;
    for (const auto& [type, goal] : judge_.goals_)
      sum += std::min(steps_[type], goal.missing) * goal.stepWorth;
    return sum;
  }

 private:
  const Judge& judge_;
  std::array<double, T::BACK_BREAKABLE_ONE + 1> steps_{};
  double other_ = 0;
};

Judge::Judge(const Sight& sight, const std::vector<ElementTask>& goals) : sight_(sight) {
  weighGoals(goals);
  findTargets();
  double sum = 0;
  sight.forEachCell([&](Cell cell) {
    const StoneBase* stone = sight.stone(cell);
    if (!stone || stone->isBoosterTile()) return;
    Tally tally(*this);
    stone->canBoosterDeleteTile() ? countCleared(sight, cell, tally) : countHits(sight, cell, 1, tally);
    sum += tally.total();
  });
  shotWorth_ = sum / (sight.columns * sight.rows);
}

// The goal with the most work left counts most, so that all end together.
void Judge::weighGoals(const std::vector<ElementTask>& goals) {
  for (const ElementTask& task : goals) {
    Goal& goal = goals_[task.colorNum];
    goal.missing += task.count * stepsOf(task.colorNum);
    goal.stepWorth = stepWorthOf(task.colorNum);
  }
  double most = 0;
  for (const auto& [type, goal] : goals_) most = std::max(most, goal.missing * goal.stepWorth);
  for (auto& [type, goal] : goals_) goal.stepWorth *= 0.5 + 0.7 * goal.missing * goal.stepWorth / most;
}

void Judge::findTargets() {
  sight_.forEachCell([&](Cell target) {
    if (!isTarget(target)) return;
    sight_.forEachCell(
        [&](Cell cell) { nearness_[cell] = std::max(nearness_[cell], 1.0 / (1 + distance(cell, target))); });
  });
}

bool Judge::isTarget(Cell cell) const {
  if (isWanted(T::BACK_BREAKABLE_ONE) && sight_.chocolate(cell) > 0) return true;
  if (isWanted(T::TILE_SPEC_PLATF) && sight_.isOfType({cell.col, cell.row + 1}, T::TILE_SPEC_PLATF))
    return true;
  for (Cell above{cell.col, cell.row - 1}; above.row >= 0 && isWanted(T::TILE_NUTS_DOWN); --above.row) {
    if (sight_.isOfType(above, T::TILE_NUTS_DOWN)) return true;
  }
  const StoneBase* stone = sight_.stone(cell);
  if (!stone || stone->downMovable()) return false;
  if (stone->bubbleCount() > 0 && isWanted(T::BACK_BUBBLE)) return true;
  return !T::isColor(stone->type) && isWanted(goalOf(stone->type)) && !Sight::isSpent(*stone);
}

double Judge::layerWorth(Cell cell) const {
  int dryCells = 0;  // no stone reaches them while this one stands
  for (Cell below{cell.col, cell.row + 1}; sight_.has(below); ++below.row) dryCells += !sight_.stone(below);
  return LAYER + LAYER_AT_TARGET * nearness_[cell] + LAYER_PER_DRY_CELL * dryCells;
}

double Judge::boosterWorth(int type) const {
  const int cells = type == T::TILE_NOCOLOR_CROSS_ARROW || type == T::TILE_COLOR_KILLER ? 14 : 8;
  return cells * (BOOSTER / 8 + BOOSTER_SHARE * shotWorth_);
}

double Judge::worth(const Forecast& forecast) const {
  const Sight& board = forecast.board;
  Tally tally(*this);
  board.forEachCell([&](Cell cell) {
    if (forecast.fates[cell] == Forecast::CLEARED) {
      countCleared(board, cell, tally);
    } else if (forecast.fates[cell] != Forecast::STAYS) {
      const int weight = board.stone(cell)->tileCounter();
      tally.step(forecast.fates[cell] == Forecast::INTO_SOCK ? T::TILE_SOCK : T::TILE_SPEC_PLATF, weight);
      tally.add(PLUG * weight);
    } else if (forecast.hits[cell] > 0) {
      countHits(board, cell, forecast.hits[cell], tally);
    }
  });
  countMade(forecast, tally);
  countFalls(forecast, tally);
  return tally.total();
}

void Judge::countCleared(const Sight& board, Cell cell, Tally& tally) const {
  const StoneBase& stone = *board.stone(cell);
  tally.add(STIR + STIR_PER_ROW * cell.row + STIR_AT_TARGET * nearness_[cell]);
  tally.step(stone.type, stone.tileCounter());
  tally.step(T::BACK_BUBBLE, stone.bubbleCount());
  tally.step(T::BACK_BREAKABLE_ONE, board.chocolate(cell) > 0);
  if (stone.isBoosterTile()) tally.add(-FIRING_COST * boosterWorth(stone.type));
}

void Judge::countHits(const Sight& board, Cell cell, int hits, Tally& tally) const {
  const StoneBase& stone = *board.stone(cell);
  if (Sight::isSpent(stone)) return;
  if (stone.type == T::TILE_SODA_MACHINE) {
    tally.step(stone.type, hits);
  } else if (stone.type == T::TILE_CHEST || stone.type == T::TILE_MIXER) {
    tally.step(stone.type, std::min(hits, stone.cookieCount()));
  } else {
    tally.add(std::min(hits, layersOf(stone)) * layerWorth(cell) + MARSHMALLOW * stone.zephyrCount());
  }
}

void Judge::countMade(const Forecast& forecast, Tally& tally) const {
  int boosters = 0;
  for (const auto& [type, cell, weight] : forecast.made) {
    if (isBooster(type)) {
      tally.step(type, MADE_BOOSTER);
      if (++boosters <= BOOSTERS_IN_USE) tally.add(boosterWorth(type));
    } else if (sight_.isOfType(forecast.move.from, type) && sight_.isOfType(forecast.move.to, type)) {
      // A line of three with a double stone makes an arrow, with a triple a cross.
      tally.step(weight == 2 ? T::TILE_NOCOLOR_VERT_ARROW : T::TILE_NOCOLOR_CROSS_ARROW, MERGED_FOR_BOOSTER);
      tally.add(DOUBLE_STONE);
    } else {
      // A bear or jam counts most while there are too few for the goal and a last match, and near its like.
      const auto goal = goals_.find(type);
      const bool isShort = goal != goals_.end() && sight_.count(type) < goal->second.missing + 3;
      tally.step(type, (isShort ? MADE_STONE : SPARE_STONE) * weight);
      sight_.forEachCell([&](Cell other) {
        if (sight_.isOfType(other, type) && distance(cell, other) <= 2)
          tally.step(type, MADE_BESIDE_ITS_LIKE);
      });
      if (sight_.anyBasketWants(type)) tally.step(T::TILE_SPEC_PLATF, MADE_STONE * weight);
    }
  }
}

// What comes down where stones have gone: nuts toward the last row, wanted stones onto a basket.
void Judge::countFalls(const Forecast& forecast, Tally& tally) const {
  const Sight& board = forecast.board;
  board.forEachCell([&](Cell cell) {
    if (sight_.isOfType(cell, T::TILE_NUTS_DOWN))
      tally.step(T::TILE_NUTS_DOWN, wayOfNut(sight_, cell, nullptr));
    if (board.isOfType(cell, T::TILE_NUTS_DOWN))
      tally.step(T::TILE_NUTS_DOWN, -wayOfNut(board, cell, &forecast));
    if (!board.isOfType(cell, T::TILE_SPEC_PLATF)) return;
    double share = 1;
    for (Cell above{cell.col, cell.row - 1}; above.row >= 0; --above.row) {
      const StoneBase* stone = board.stone(above);
      if (!stone || forecast.fates[above] != Forecast::STAYS) continue;
      if (!stone->isTileMovable()) break;
      if (board.isWantedByBasket(cell, stone->type)) {
        tally.step(T::TILE_SPEC_PLATF, share * stone->tileCounter());
      } else {
        share *= NEARER_TO_BASKET;
      }
    }
  });
}
