// Measures how hard the levels are: `./rate --help`, docs/levels.md.
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "board/LevelList.h"
#include "board/LevelRules.h"
#include "board/ListRules.h"
#include "rate/Charts.h"
#include "rate/Rater.h"
#include "rate/Request.h"
#include "rate/Table.h"

namespace {

using Task = Request::Task;
constexpr std::size_t BAR_LENGTH = 40;

void print(const std::string& text) {
  std::fputs(text.c_str(), stdout);
  // Flushed at once, so that each row is out before the next bar is drawn through stderr, and a
  // redirected table grows while the levels are still being rated.
  std::fflush(stdout);
}

// Stands on the terminal's last line while it lives.
struct ProgressBar {
  ProgressBar(std::size_t done, std::size_t all) {
    // With 3 of 12 levels done, 40 * 3 / 12 gives 10 marks, and the resize fills up with 30 dots.
    // `all` must not be 0; chosenLevels() sees to that by refusing an empty choice.
    std::string bar(BAR_LENGTH * done / all, '#');
    bar.resize(BAR_LENGTH, '.');
    if (isatty(STDERR_FILENO)) std::fprintf(stderr, "[%s] %zu of %zu levels", bar.c_str(), done, all);
  }
  ~ProgressBar() {
    // Back to the first column, then erase to the end of the line, so that the next row starts on
    // a clean one. A log file gets neither the bar nor these codes.
    if (isatty(STDERR_FILENO)) std::fputs("\r\033[K", stderr);
  }
};

std::vector<LevelData> chosenLevels(const Request& request, const Plan& plan) {
  std::vector<LevelData> levels;
  for (LevelData level : shippedLevels(request.list)) {
    if (!request.levels.empty() && !request.levels.contains(level.num)) continue;
    // doTask() reads the plan at level.num - 1 without a check of its own, so numbers outside it
    // have to stop here.
    if (level.num < 1 || level.num > int(plan.size()))
      throw Error("Level " + std::to_string(level.num) + " is not in the plan");
    // A changed goal leaves the number wrong until it is written.
    if (request.task == Task::write) level.pointsToOneStar = pointsToOneStarOf(level);
    levels.push_back(level);
  }
  if (levels.empty()) throw Error("The list has no such level");
  return levels;
}

bool winOnce(Rater& rater, const std::vector<LevelData>& levels) {
  std::vector<int> numbers;
  for (const LevelData& level : levels) numbers.push_back(level.num);
  // One fault stands for one level that was not won; the count of levels won below is a plain
  // subtraction.
  const std::vector<std::string> faults = rater.neverWon(numbers);
  for (const std::string& fault : faults) print(fault + '\n');
  print(std::to_string(levels.size() - faults.size()) + " of " + std::to_string(levels.size()) +
        " levels are won.\n");
  return faults.empty();
}

// Adds the level's rating and answers its row of the table.
std::string rateOne(const Request& request, Rater& rater, const LevelData& level, const PlannedLevel& plan,
                    std::vector<LevelRating>& ratings) {
  // The rating is stored first and the row made from the stored one. References into `ratings`
  // hold only until the next emplace_back, so none may outlive this call.
  if (request.task == Task::glance) return tableRow(ratings.emplace_back(rater.glance(level, plan)));
  if (request.task == Task::write) {
    const LevelRating& tuned = ratings.emplace_back(rater.tune(level, plan));
    // Without a single win nothing is written, but the row still appears in the table.
    if (!tuned.wins.empty()) writeMovesAndStars(tuned.level, request.list);
    return tableRow(tuned);
  }
  const LevelRating& rating = ratings.emplace_back(rater.rate(level, plan));
  // A proof only judges the levels as they are; otherwise the rater is also asked for better
  // numbers, which the row shows if they differ.
  return request.task == Task::proof ? tableRow(rating) : tableRow(rating, rater.proposal(rating));
}

bool doTask(const Request& request, const std::vector<LevelData>& levels, const Plan& plan) {
  if (!request.out.empty()) std::filesystem::create_directories(request.out);
  // Sheets are drawn from levels and plan alone, so this returns before any players are set up.
  if (request.task == Task::sheets) {
    for (const std::string& path : drawSheets(levels, plan, request.out)) print(path + '\n');
    return true;
  }
  Players players(levels, request.jobs);
  Rater rater(players, request.task == Task::proof, request.games);
  if (request.task == Task::winOnce) return winOnce(rater, levels);

  std::vector<LevelRating> ratings;
  std::string table = tableHead();
  print(table);
  for (const LevelData& level : levels) {
    // Held in an optional so that it can end before the row is printed: reset() runs the
    // destructor, which clears the line the row will take. The ratings so far are the levels done.
    std::optional<ProgressBar> bar(std::in_place, ratings.size(), levels.size());
    const std::string row = rateOne(request, rater, level, plan[level.num - 1], ratings);
    bar.reset();
    print(row);
    table += row;
  }
  const Verdict verdict(ratings);
  print('\n' + verdict.text);
  if (!request.out.empty()) {
    const std::string path = request.out + "/table.md";
    std::ofstream file(path);
    // The flush at the end brings a failed write to light before the stream is tested.
    file << "# How hard the levels are\n\nWritten by `./rate`; docs/levels.md explains the columns.\n"
         << verdict.text << "\n![The difficulty curve](curve.png)\n\n"
         << table << std::flush;
    if (!file) throw Error("Cannot write " + path);
    drawCurve(ratings, request.out + "/curve.png");
  }
  // Only a proof can fail by its verdict; the other tasks that rate levels succeed once their
  // table is out.
  return verdict.isGood || request.task != Task::proof;
}

bool run(const Request& request) {
  const Plan plan = shippedPlan(request.list);
  const std::vector<LevelData> levels = chosenLevels(request, plan);
  std::string faults = brokenRulesText(levels);
  // Broken rules among the chosen levels keep the task from starting at all, so nothing is rated
  // or written from them.
  const bool isGood = faults.empty() && doTask(request, levels, plan);
  // Of the whole list, as it is written now: a change to one level can break a rule at another.
  faults += brokenListRulesText(shippedLevels(request.list), plan);
  if (!faults.empty()) print("Broken rules:\n" + faults);
  return isGood && faults.empty();
}

}  // namespace

int main(int count, char** arguments) {
  try {
    const Request request({arguments + 1, arguments + count});
    // The exit code is 0 for success, 1 for broken rules or a task that failed, and 2 for an
    // exception, whose text goes to stderr.
    if (request.task != Task::help) return run(request) ? 0 : 1;
    print(Request::USAGE);
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
  }
}
