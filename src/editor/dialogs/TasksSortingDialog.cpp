/*
 * Lets the goals be reordered, split, joined and shared out on copies held by the cells; onOk()
 * writes the new list to the level. The order of cells_ is the order of the goals. After cells are
 * added, moved or removed, layOut() must run, because the handlers take a cell's indx as its place
 * in cells_.
 */
#include "editor/dialogs/TasksSortingDialog.h"

#include <algorithm>

#include "editor/EditorLocation.h"
#include "editor/dialogs/TaskElem.h"

namespace {

using T = TilesInfo;

constexpr Point FIRST_CELL{70, 200}, CELL_STEP{450, 220};
constexpr int IN_A_COLUMN = 8;
constexpr int SMALLEST_TO_SPLIT = 4;
// What lies on the board may be gone before a late goal comes to count it.
constexpr int BOARD_KINDS[] = {T::BACK_BREAKABLE_ONE, T::BACK_BUBBLE, T::TILE_NUTS_DOWN, T::TILE_SPEC_PLATF,
                               T::TILE_CHEST,         T::TILE_MIXER,  T::TILE_SOCK};
constexpr int LAST_PLACE_OF_BOARD_KINDS = 2;

// Kinds that lie on the board stay in one piece, and onChangeIndex() also limits how late they may
// come.
bool isCanSliceTask(const ElementTask& task) { return std::ranges::count(BOARD_KINDS, task.colorNum) == 0; }

}  // namespace

void TasksSortingDialog::createBody() {
  EditorDialog::createBody();
  // This sorts the editor's own list. Being stable, it leaves goals with equal indices in their
  // former order.
  std::ranges::stable_sort(editor()->elementTasks, {}, &ElementTask::indx);
  for (const ElementTask& task : editor()->elementTasks) insert(int(cells_.size()), task);
}

void TasksSortingDialog::insert(int place, const ElementTask& task) {
  const auto cell = addPart<TaskElem>(task);
  cell->onChangeIndex.addListener(bind(this, &TasksSortingDialog::onChangeIndex));
  cell->onPressSplit.addListener(bind(this, &TasksSortingDialog::onSplit));
  cell->onConnect.addListener(bind(this, &TasksSortingDialog::onConnect));
  cell->onShareCount.addListener(bind(this, &TasksSortingDialog::onShareCount));
  cells_.insert(cells_.begin() + place, cell);
  layOut();
}

// Fills column after column: place 9 is column 1, row 1, at x 520 and y 420.
void TasksSortingDialog::layOut() {
  for (int place = 0; place < std::ssize(cells_); ++place) {
    const int column = place / IN_A_COLUMN, row = place % IN_A_COLUMN;
    cells_[place]->setIndex(place);
    cells_[place]->content->setPosition(adaptSize(FIRST_CELL.x + CELL_STEP.x * column),
                                        adaptSize(FIRST_CELL.y + CELL_STEP.y * row));
  }
}

void TasksSortingDialog::onChangeIndex(const Ref<TaskElem>& cell, int way) {
  const int place = cell->task().indx, target = place + way;
  if (target < 0 || target >= std::ssize(cells_)) return;
  // Places count from 0, so a board kind can be moved to one of the first three.
  if (!isCanSliceTask(cell->task()) && target > LAST_PLACE_OF_BOARD_KINDS) return;
  std::swap(cells_[place], cells_[target]);
  layOut();
}

void TasksSortingDialog::onSplit(const Ref<TaskElem>& cell) {
  // A copy, since setGoalCount() below changes the cell's own task.
  const ElementTask whole = cell->task();
  if (whole.count < SMALLEST_TO_SPLIT || !isCanSliceTask(whole)) return;
  // The larger half stays: 7 leaves 4 here and puts 3 into a new cell just before it. A count of 3
  // is not split.
  cell->setGoalCount(whole.count - whole.count / 2);
  insert(whole.indx, {whole.colorNum, whole.count / 2});
}

void TasksSortingDialog::onConnect(const Ref<TaskElem>& cell) {
  // Handing over the whole count makes give() remove this cell, if a goal of its kind stands
  // before it.
  give(cell, TaskElem::UP, cell->task().count);
}

void TasksSortingDialog::onShareCount(const Ref<TaskElem>& cell, int way) { give(cell, way, 1); }

// Walks from the giver in the given direction, past other kinds, to the first goal of the same
// kind. What the taker gains the giver loses, so the total of the kind holds. Without a taker
// nothing changes.
void TasksSortingDialog::give(const Ref<TaskElem>& cell, int way, int count) {
  const ElementTask giver = cell->task();
  for (int place = giver.indx + way; place >= 0 && place < std::ssize(cells_); place += way) {
    TaskElem& taker = *cells_[place];
    if (taker.task().colorNum != giver.colorNum) continue;
    taker.setGoalCount(taker.task().count + count);
    // A giver of 5 that shares 1 keeps 4; a giver of 1 would be left with 0, so its cell goes.
    if (giver.count > count) return cell->setGoalCount(giver.count - count);
    cell->destroy();
    std::erase(cells_, cell);
    return layOut();
  }
}

void TasksSortingDialog::onOk() {
  std::vector<ElementTask> tasks;
  for (const auto& cell : cells_) tasks.push_back(cell->task());
  editor()->setTasks(tasks, true);
  editor()->rebuildRecord();
  onRemove();
}
