/*
 * Judges the whole list in two steps: brokenRhythm() reads the plan alone, and Variety compares
 * the boards with each other. Variety does all its work in the constructor: it keeps the Traits of
 * planned levels from FIRST on, compares each with the ones before it, looks for long runs, and
 * last, when no level is missing, counts shares. Both add their lines to `found` of Faults, and an
 * empty text means that no rule was broken.
 */
#include "board/ListRules.h"

#include <algorithm>
#include <functional>
#include <map>

#include "board/Traits.h"
#include "rules/levels/TilesInfo.h"

namespace {

constexpr int FIRST = 22;  // the levels before it are busy teaching
constexpr int FIRST_HARDEST = 74, MOST_WITHOUT_PEAK = 9, MOST_NORMAL_RUNNING = 4;
constexpr int MOST_OF_AN_OUTLINE = 3, MOST_OF_AN_IDEA = 12, IDEA_RESTS = 5;
constexpr int MOST_ELEMENTS = 3, MOST_ELEMENT_RUNNING = 3, MOST_ELEMENT_AWAY = 20, MOST_COLORS_RUNNING = 5;
constexpr int LOPSIDED_OF_A_HILL = 2;
constexpr int SMALL_CHANGES = 5;  // codes that do not yet make another level of one
constexpr int POCKET_CELLS = 36, POCKET_MOVES = 15;

class Faults {
 public:
  void expect(bool isTrue, int num, const std::string& fault) {
    if (!isTrue) found += "level " + std::to_string(num) + ": " + fault + '\n';
  }
  // No more than `most` levels in a row, from `first` to `last`, are like that.
  void expectRuns(int first, int last, int most, const std::string& what,
                  const std::function<bool(int)>& is) {
    // A run is reported once, at the level that makes it too long: with most = 4 and levels 30 to
    // 36 alike, the fault is at 34, since level 30.
    for (int num = first, run = 0; num <= last; ++num) {
      run = is(num) ? run + 1 : 0;
      expect(run != most + 1, num, what + " since level " + std::to_string(num - most));
    }
  }

  std::string found;
};

class Variety : public Faults {
 public:
  Variety(const std::vector<LevelData>& levels, const Plan& plan) : plan_(plan), last_(int(plan.size())) {
    std::set<int> numbers;
    for (const LevelData& level : levels) {
      const bool isPlanned = level.num >= 1 && level.num <= last_;
      expect(isPlanned, level.num, "not in the plan");
      expect(numbers.insert(level.num).second, level.num, "twice in the list");
      // Numbers outside the plan cannot be looked up in it, and levels before FIRST get no Traits.
      if (!isPlanned || level.num < FIRST) continue;
      const int cells = traits_.emplace(level.num, level).first->second.cells;
      expect(planned(level.num).idea != "Pocket" || (cells <= POCKET_CELLS && level.moves <= POCKET_MOVES),
             level.num, "too many cells or moves for a Pocket");
    }
    // The map goes by level number, whatever the order of the list.
    for (const auto& [num, traits] : traits_) compareWithEarlier(num, traits);
    runs();
    // A plan of 100 levels needs 79 Traits, from 22 to 100. With fewer, the shares and hills are
    // skipped, as their at() would throw on a gap.
    if (int(traits_.size()) <= last_ - FIRST) return;
    elementShares();
    otherShares();
    hills();
  }

 private:
  using Test = std::function<bool(const Traits&)>;

  const PlannedLevel& planned(int num) const { return plan_[num - 1]; }
  // A level without Traits passes no test, so a gap in the list breaks a run.
  std::function<bool(int)> ofLevel(const Test& test) const {
    return [=, this](int num) { return traits_.contains(num) && test(traits_.at(num)); };
  }

  void compareWithEarlier(int num, const Traits& level) {
    const PlannedLevel& plan = planned(num);
    // The comparison adds 1 for the hardest, which may have 4 elements.
    const int most = MOST_ELEMENTS + (plan.band == Band::hardest);
    std::string names;
    for (const int kind : level.elements) names += (names.empty() ? "" : ", ") + nameOfKind(kind);
    expect(int(level.elements.size()) <= most, num,
           "too many elements, " + std::to_string(most) + " at most: " + names);
    // Both counts start with the level itself, so the third of an outline passes and the fourth
    // fails.
    int ofOutline = 1, ofIdea = 1;
    for (const auto& [earlier, other] : traits_) {
      if (earlier == num) break;
      const auto differ = [&, name = std::to_string(earlier)](bool isTrue, const std::string& what) {
        expect(isTrue, num, "the same " + what + " as level " + name);
      };
      // Boards of different sizes are not compared cell by cell. At one size, up to 5 changed
      // codes still count as the same layout, mirrored or not.
      differ(level.size != other.size || level.changesFrom(other) > SMALL_CHANGES, "layout");
      if (!level.isRectangle && level.holes == other.holes)
        differ(++ofOutline <= MOST_OF_AN_OUTLINE, "holes, once too often,");
      if (earlier == num - 1) {
        differ(plan.outline != planned(earlier).outline, "outline");
        differ(level.size != other.size, "size");
        differ(level.goals != other.goals, "kinds of goals");
      }
      // Lessons may share an idea as often as they like. For the rest, level 45 is too soon after
      // 40 and 46 is not.
      if (plan.isLesson() || plan.idea != planned(earlier).idea) continue;
      ++ofIdea;
      differ(num - earlier > IDEA_RESTS, "idea, too soon,");
      differ(level.elements != other.elements || level.aids != other.aids || level.goals != other.goals,
             "idea, elements and goals");
    }
    expect(ofIdea <= MOST_OF_AN_IDEA, num, "one " + plan.idea + " too many");
  }

  void runs() {
    for (const Opening& opening : openings()) {
      if (!opening.isElement) continue;
      const Test has = [&](const Traits& level) { return level.elements.contains(opening.kind); };
      const std::string name = nameOfKind(opening.kind);
      expectRuns(FIRST, last_, MOST_ELEMENT_RUNNING, name + " in every level", ofLevel(has));
      // The count starts where the element opens, so the levels before that are not held against
      // it.
      expectRuns(opening.level, last_, MOST_ELEMENT_AWAY, "no " + name, ofLevel(std::not_fn(has)));
    }
    for (int colors = TilesInfo::STONE_MIN_CNT; colors <= TilesInfo::STONE_TYPE_END; ++colors) {
      expectRuns(FIRST, last_, MOST_COLORS_RUNNING, std::to_string(colors) + " colors",
                 ofLevel([=](const Traits& level) { return level.colors == colors; }));
    }
  }

  void expectShare(int least, int most, const std::string& what, const Test& test, int first = FIRST) {
    int count = 0;
    for (int num = first; num <= last_; ++num) count += test(traits_.at(num));
    const int all = last_ - first + 1;
    // Whole numbers on both sides avoid rounding: of 79 levels, 10 to 22 % means 8 to 17.
    if (100 * count >= least * all && 100 * count <= most * all) return;
    found += std::to_string(count) + " of " + std::to_string(all) + " levels have " + what + ", not " +
             std::to_string(least) + " to " + std::to_string(most) + " %\n";
  }

  void elementShares() {
    for (const Opening& opening : openings()) {
      if (!opening.isElement) continue;
      const Test has = [&](const Traits& level) { return level.elements.contains(opening.kind); };
      expectShare(10, 22, nameOfKind(opening.kind), has, std::max(FIRST, opening.level));
    }
  }

  void otherShares() {
    std::set<std::string> sizes;
    for (const auto& [num, level] : traits_) sizes.insert(level.size);
    for (const std::string& size : sizes)
      expectShare(0, 15, "the size " + size, [&](const Traits& level) { return level.size == size; });
    expectShare(65, 80, "a mirrored outline", &Traits::isMirrored);
    // Traits turns candy goals of all colors into TILE_ONE, so this set means that nothing else is
    // asked for.
    const std::set<int> candy = {TilesInfo::TILE_ONE};
    expectShare(35, 50, "a candy goal",
                [](const Traits& level) { return level.goals.contains(TilesInfo::TILE_ONE); });
    expectShare(0, 12, "only candy goals", [&](const Traits& level) { return level.goals == candy; });
    // Two candy goals of different colors are two here, though they are one kind in goals.
    expectShare(0, 35, "a single goal", [](const Traits& level) { return level.goalCount == 1; });
  }

  void hills() {
    for (int first = FIRST; first <= last_; ++first) {
      // Only the first level of a hill goes on; a hill that began before FIRST is left out.
      if (planned(first).hill == planned(first - 1).hill) continue;
      int lopsided = 0;
      for (int num = first; num <= last_ && planned(num).hill == planned(first).hill; ++num)
        lopsided += !traits_.at(num).isMirrored;
      expect(lopsided >= LOPSIDED_OF_A_HILL, first, "nearly all outlines of its hill are mirrored");
    }
  }

  const Plan& plan_;
  const int last_;
  std::map<int, Traits> traits_;
};

std::string brokenRhythm(const Plan& plan) {
  Faults faults;
  const int last = int(plan.size());
  for (int num = FIRST; num <= last; ++num) {
    const PlannedLevel &level = plan[num - 1], &before = plan[num - 2];
    const bool isEasy = level.band == Band::easy;
    faults.expect(level.hill == before.hill || isEasy, num, "a hill starts easy");
    // Level num stands at num - 1, so plan[num] is the next level; the test for the last one keeps
    // the index in range.
    if (num == last || plan[num].hill != level.hill)
      faults.expect(level.isPeak() || level.isLesson(), num, "a hill ends on a peak or a lesson");
    faults.expect(!level.isPeak() || !before.isPeak(), num, "two peaks touch");
    faults.expect(level.band != Band::hardest || num >= FIRST_HARDEST, num, "too early for the hardest");
    faults.expect(before.band != Band::hardest || isEasy, num, "an easy one follows the hardest");
  }
  faults.expectRuns(FIRST, last, MOST_WITHOUT_PEAK, "no peak",
                    [&](int num) { return !plan[num - 1].isPeak(); });
  faults.expectRuns(FIRST, last, MOST_NORMAL_RUNNING, "all are normal",
                    [&](int num) { return plan[num - 1].band == Band::normal; });
  return faults.found;
}

}  // namespace

std::string brokenListRulesText(const std::vector<LevelData>& levels, const Plan& plan) {
  return brokenRhythm(plan) + Variety(levels, plan).found;
}
