/*
 * Gathers what is wrong with a level as a list of texts. A level with a levelFault() gets only
 * that one back; otherwise a cleaned copy goes through the rules here, then those of the board and
 * of the lesson. Inside the class each rule reports through expect() and goes on, so one run shows
 * all its faults. The small lookups above the rules give 0, null or the level's own colors when an
 * entry is absent.
 */
#include "board/LevelRules.h"

#include <algorithm>
#include <set>

#include "board/BoardRules.h"
#include "board/LessonRules.h"
#include "board/Traits.h"
#include "rules/levels/LevelCheck.h"
#include "rules/levels/TilesInfo.h"

using T = TilesInfo;

namespace {

// Keeps only a reference, so the level has to outlive the object. broken() moves the faults out,
// so it is good for one call.
class LevelRules {
 public:
  explicit LevelRules(const LevelData& level) : level_(level) {}

  std::vector<std::string> broken() {
    numbers();
    newThings();
    colors();
    dealtGoals();
    countedGoals();
    spawnRules();
    survivesTheEditor();
    return std::move(faults_);
  }

 private:
  void expect(bool isTrue, const std::string& fault) {
    if (!isTrue) faults_.push_back(fault);
  }

  int count(int type) const { return codes(level_.tilesArr_LD, type); }
  static int codes(const CodeGrid& grid, int code) {
    int found = 0;
    for (const auto& row : grid) found += int(std::ranges::count(row, code));
    return found;
  }
  int goal(int kind) const {
    const auto found = std::ranges::find(level_.elementTasks, kind, &ElementTask::colorNum);
    return found == level_.elementTasks.end() ? 0 : found->count;
  }
  const ContiniusTiles* rule(int type) const {
    const auto found = std::ranges::find(level_.contTiles, type, &ContiniusTiles::type);
    return found == level_.contTiles.end() ? nullptr : &*found;
  }
  const std::vector<int>& dealtIn(int col) const {
    const auto list = std::ranges::find(level_.colColors, col, &ColumnColors::col);
    return list == level_.colColors.end() ? level_.colors : list->colors;
  }
  // Looks at what the columns really deal: a kind in `colors` does not count when every column has
  // its own list without it.
  bool isDealt(int kind) const {
    for (int col = 0; col < columnsOf(level_.tilesArr_LD); ++col) {
      if (std::ranges::count(dealtIn(col), kind) > 0) return true;
    }
    return false;
  }

  void numbers() {
    static const std::set<int> GOALS = {1,  2,  3,  4,  5,  6,  8,  11, 12, 13, 14, 15,
                                        16, 20, 21, 22, 23, 24, 25, 40, 41, 43, 57, 61};
    const auto& goals = level_.elementTasks;
    std::set<int> kinds;
    for (int place = 0; place < int(goals.size()); ++place) {
      const ElementTask& task = goals[place];
      // The insert stands last, so a kind is noted only when the rest of its goal is right; a
      // second goal of that kind then fails as split.
      expect(task.count > 0 && task.indx == place && GOALS.contains(task.colorNum) &&
                 kinds.insert(task.colorNum).second,
             "an odd or split goal of " + nameOfKind(task.colorNum));
    }
    expect(!goals.empty() && goals.size() <= 4, "not one to four goals");
    expect(level_.moves > 0, "no moves");
    const int points = pointsToOneStarOf(level_);
    expect(level_.pointsToOneStar == points, "pointsToOneStar is not " + std::to_string(points));
    expect(level_.percents.size() == 2 && level_.percents.back() > 0, "no percents");
  }

  void newThings() {
    const std::set<int> used = Traits(level_).kinds;
    // A kind may not be used before its level and must be used in it: locks open at 8, so level 7
    // fails with them and level 8 without.
    for (const auto& [opensAt, kind, isElement] : openings()) {
      if (used.contains(kind))
        expect(level_.num >= opensAt, "no " + nameOfKind(kind) + " before level " + std::to_string(opensAt));
      if (level_.num == opensAt) expect(used.contains(kind), nameOfKind(kind) + " should open here");
    }
  }

  void colors() {
    expect(std::ranges::count_if(level_.colors, T::isColor) >= T::STONE_MIN_CNT, "fewer than three colors");
    const int columns = columnsOf(level_.tilesArr_LD);
    // Looks at each three neighbouring columns: on 9 columns the windows start at 0 to 6. If all
    // three deal one and the same kind, nothing else can come there to break up a row.
    for (int col = 0; col + 2 < columns; ++col) {
      std::set<int> kinds;
      for (int i = col; i < col + 3; ++i) kinds.insert(dealtIn(i).begin(), dealtIn(i).end());
      expect(kinds.size() > 1, "one color in the columns from " + std::to_string(col));
    }
  }

  // Whether new stones bring what is wanted, or the board holds enough of it.
  bool isSupplied(const ElementTask& task) const {
    const int kind = task.colorNum;
    if (T::isColor(kind)) return isDealt(kind);
    if (kind == T::TILE_SPEC_FROM_ONE) return isDealt(T::TILE_SPEC_ONE) || count(kind) >= task.count;
    // Other kinds pass here; those with a limited supply are checked in countedGoals().
    if (!T::isJamBottleTile(kind)) return true;
    // The first jam jar needs kind 1, the third kind 3. Beyond its color the goal needs jars:
    // either plain ones are dealt, or the plain and colored ones on the board reach the count, as
    // 3 and 2 do for a goal of 5.
    return isDealt(kind - T::TILE_SPEC_JAM_ONE + 1) &&
           (isDealt(T::TILE_SPEC_BOTTLE) || count(T::TILE_SPEC_BOTTLE) + count(kind) >= task.count);
  }

  void dealtGoals() {
    for (const ElementTask& task : level_.elementTasks) {
      expect(isSupplied(task), "nothing comes for the goal of " + nameOfKind(task.colorNum));
    }
    // Baskets have tasks of their own, which need the same supply as the level's goals; other
    // objects in the list are skipped.
    for (const SpecialElemsTask& object : level_.platforms) {
      if (object.type != T::TILE_SPEC_PLATF) continue;
      expect(std::ranges::all_of(object.elementTasks, [this](const auto& task) { return isSupplied(task); }),
             "nothing comes for the basket" + placeText(object.pos));
    }
    if (count(T::BACK_ZEPHYR) == 0) return;
    for (const ElementTask& task : level_.elementTasks) {
      const int kind = task.colorNum;
      // With marshmallows on the board only kinds that can come again may be goals: colors, bears,
      // and the codes from the first jam jar to the cross.
      const bool comesAgain = T::isColor(kind) || kind == T::TILE_SPEC_FROM_ONE ||
                              (kind >= T::TILE_SPEC_JAM_ONE && kind <= T::TILE_NOCOLOR_CROSS_ARROW);
      expect(comesAgain, "marshmallows could swallow the goal of " + nameOfKind(kind));
    }
  }

  // What there is a certain number of.
  void countedGoals() {
    const auto objects = [this](int type) {
      return int(std::ranges::count(level_.platforms, type, &SpecialElemsTask::type));
    };
    const auto toCome = [this](int type) { return rule(type) ? rule(type)->totalCount : 0; };
    const struct {
      int kind, most;
    } supplies[] = {
        {T::TILE_CHEST, count(T::TILE_CHEST)},
        {T::TILE_MIXER, count(T::TILE_MIXER)},
        {T::TILE_SPEC_PLATF, objects(T::TILE_SPEC_PLATF)},
        {T::TILE_SOCK, objects(T::TILE_SOCK)},
        {T::TILE_SODA_MACHINE, objects(T::TILE_SODA_MACHINE) > 0 ? 1000 : 0},  // without end
        {T::TILE_NUTS_DOWN, count(T::TILE_NUTS_DOWN) + toCome(T::TILE_NUTS_DOWN)},
        // Those on the board do not count: a merge or a start booster loses one, and only a rule replaces it.
        {T::BACK_BUBBLE, toCome(T::BACK_BUBBLE)}};
    // A kind that is no goal gives 0 here and passes. For nuts, 2 on the board and 3 still to come
    // allow a goal of up to 5.
    for (const auto& [kind, most] : supplies) {
      expect(goal(kind) <= most, "only " + std::to_string(most) + " for the goal of " + nameOfKind(kind));
    }
    // A double piece holds two layers: 5 single and 3 double make 11. The goal has to equal that,
    // so chocolate without a goal is a fault too.
    const int layers = codes(level_.backTilesArr_LD, T::BACK_BREAKABLE_ONE) +
                       2 * codes(level_.backTilesArr_LD, T::BACK_BREAKABLE_TWO);
    expect(goal(T::BACK_BREAKABLE_ONE) == layers,
           "there are " + std::to_string(layers) + " layers of chocolate");
  }

  void spawnRules() {
    std::set<int> types;
    for (const ContiniusTiles& one : level_.contTiles) {
      const std::string name = nameOfKind(one.type);
      const bool isTimed = one.type == T::TILE_SPEC_BOTTLE || one.type == T::TILE_SPEC_ONE;
      expect(types.insert(one.type).second &&
                 (isTimed || one.type == T::TILE_NUTS_DOWN || one.type == T::BACK_BUBBLE),
             "an odd cont_tile for " + name);
      // Only a timed rule with a span of moves goes on: it needs every column listed exactly once,
      // with at least one color in its list.
      if (!isTimed || (one.minMoves <= 0 && one.maxMoves <= 0)) continue;
      expect(isDealt(one.type), "no column for " + name);
      for (int col = 0; col < columnsOf(level_.tilesArr_LD); ++col) {
        const bool isListed = std::ranges::count(level_.colColors, col, &ColumnColors::col) == 1;
        expect(isListed && std::ranges::any_of(dealtIn(col), T::isColor),
               "no colors of column " + std::to_string(col));
      }
    }
  }

  // The editor derives these anew, and would save another level.
  void survivesTheEditor() {
    for (const ColumnColors& column : level_.colColors) {
      for (const int kind : column.colors) {
        expect(
            std::ranges::count(level_.colors, kind) > 0,
            "column " + std::to_string(column.col) + " deals " + nameOfKind(kind) + ", which `colors` lacks");
      }
    }
    expect(goal(T::TILE_NUTS_DOWN) == 0 || count(T::TILE_NUTS_DOWN) > 0, "no nut on the first board");
    const int bubbles = codes(level_.specTilesArr_LD, T::BACK_BUBBLE);
    if (const ContiniusTiles* one = rule(T::BACK_BUBBLE); one && one->totalCount > 0) {
      // With 4 bubbles on the board maxOnStage has to be 4 and totalCount at least 4.
      expect(bubbles > 0 && one->maxOnStage == bubbles, "maxOnStage is not the bubbles on the board");
      expect(one->totalCount >= bubbles, "more bubbles on the board than in all");
    }
  }

  const LevelData& level_;
  std::vector<std::string> faults_;
};

}  // namespace

int pointsToOneStarOf(const LevelData& level) {
  // 20 moves with goals of 30 and 10 make 4 * 20 + 40 = 120.
  int points = 4 * level.moves;
  for (const ElementTask& task : level.elementTasks) points += task.count;
  return points;
}

std::vector<std::string> brokenRules(const LevelData& written) {
  if (const std::string fault = levelFault(written); !fault.empty()) return {fault};
  const LevelData level = asPlayed(written);
  std::vector<std::string> faults = LevelRules(level).broken();
  for (const std::string& fault : brokenBoardRules(level)) faults.push_back(fault);
  if (const std::string fault = lessonFault(level); !fault.empty()) faults.push_back(fault);
  return faults;
}

std::string brokenRulesText(const std::vector<LevelData>& levels) {
  std::string text;
  for (const LevelData& level : levels) {
    for (const std::string& fault : brokenRules(level))
      text += "level " + std::to_string(level.num) + ": " + fault + '\n';
  }
  return text;
}
