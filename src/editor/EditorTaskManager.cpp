/*
 * Brings the editor's list of goals in line with typed totals or with the board. Typed totals are
 * spread over the existing goals of a kind, while `addElementsTasks` counts the board and replaces
 * the derived goals. Both work directly on the editor's `elementTasks`, whose order matters, and
 * the second also adjusts the editor's rules for nuts and bubbles.
 */
#include "editor/EditorTaskManager.h"

#include <algorithm>

#include "editor/EditorLocation.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditorContiniusTilesManager.h"

using T = TilesInfo;

void EditorTaskManager::setTaskSmooth(const std::vector<ElementTask>& totals) {
  for (const ElementTask& wanted : totals) setTotal(wanted);
}

// Fills the goals of the kind in order and gives any rest to the last. Goals of 10 and 5 become 10
// and 2 for a total of 12, 10 and 10 for 20, and a single 8 for 8, as the emptied one is erased
// below. A kind without a goal gets a new one at the end, which a count of 0 removes again.
void EditorTaskManager::setTotal(const ElementTask& wanted) {
  auto& tasks = editor_.elementTasks;
  ElementTask* last = nullptr;
  int left = wanted.count;
  for (ElementTask& task : tasks) {
    if (task.colorNum != wanted.colorNum) continue;
    task.count = std::min(task.count, left);
    left -= task.count;
    last = &task;
  }
  if (last)
    last->count += left;
  else
    tasks.push_back(wanted);
  std::erase_if(tasks,
                [&](const ElementTask& task) { return task.colorNum == wanted.colorNum && task.count <= 0; });
}

void EditorTaskManager::addElementsTasks() {
  Solver& solver = Solver::getInstance();
  solver.calculateTilesCount();
  deriveChocolate();
  // Each call puts its goal in front of the earlier ones, so the kind handled last, BACK_BUBBLE,
  // comes first in the list.
  for (const int type : {T::TILE_SOCK, T::TILE_SPEC_PLATF})
    putFirst(type, int(std::ranges::count(editor_.multiTilesInfo, type, &SpecialElemsTask::type)));
  for (const int type : {T::TILE_CHEST, T::TILE_MIXER}) putFirst(type, solver.frontElemsCount[type]);
  // A count of 0 only removes: this kind gets no goal from the board.
  putFirst(T::BACK_ZEPHYR, 0);
  putFirst(T::TILE_NUTS_DOWN, fitNutRule(solver.frontElemsCount[T::TILE_NUTS_DOWN]));
  putFirst(T::BACK_BUBBLE, fitBubbleRule(EditorContiniusTilesManager::getBubblesCount()));
  int place = 0;
  for (ElementTask& task : editor_.elementTasks) task.indx = place++;
}

// A tile counts once for each layer: BACK_BREAKABLE_ONE adds 1, and a code two above it adds 3.
// Existing goals keep their place and their split; with no layers left they vanish through
// `setTotal`.
void EditorTaskManager::deriveChocolate() {
  int layers = 0;
  for (const auto& row : Solver::getInstance().backTilesArray())
    for (const int code : row)
      if (code >= T::BACK_BREAKABLE_ONE && code <= T::BACK_BREAKABLE_THREE)
        layers += code - T::BACK_BREAKABLE_ONE + 1;
  auto& tasks = editor_.elementTasks;
  if (std::ranges::count(tasks, T::BACK_BREAKABLE_ONE, &ElementTask::colorNum) > 0)
    setTotal({T::BACK_BREAKABLE_ONE, layers});  // keeps its place
  else
    putFirst(T::BACK_BREAKABLE_ONE, layers);
}

void EditorTaskManager::putFirst(int type, int count) {
  auto& tasks = editor_.elementTasks;
  std::erase_if(tasks, [=](const ElementTask& task) { return task.colorNum == type; });
  if (count > 0) tasks.insert(tasks.begin(), {type, count});
}

// `totalCount` comes on top of the nuts on the board: 2 there and a totalCount of 3 make a goal of
// 5. `maxOnStage` is raised to the board's number but not lowered, except that an empty board
// resets both.
int EditorTaskManager::fitNutRule(int onBoard) {
  ContiniusTiles& rule = editor_.dropDonwObj;
  if (onBoard == 0) rule.maxOnStage = rule.totalCount = 0;
  rule.maxOnStage = std::max(rule.maxOnStage, onBoard);
  return onBoard + rule.totalCount;
}

// Here `totalCount` includes the bubbles on the board, unlike the nuts: with a total of 10, 4 on
// the board leave 10, and 12 raise it to 12. Without bubbles the rule starts afresh.
int EditorTaskManager::fitBubbleRule(int onBoard) {
  ContiniusTiles& rule = editor_.bubbleObj;
  if (onBoard == 0) rule = {.type = T::BACK_BUBBLE, .minMoves = 1, .maxMoves = 1};
  rule.maxOnStage = onBoard;
  rule.totalCount = std::max(rule.totalCount, onBoard);
  return rule.totalCount;
}
