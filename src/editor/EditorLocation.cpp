/*
 * Runs the level editor: it loads a level's record into fields, builds the board from them, and
 * gathers the edited state again for saving or playing. create calls takeRecord before the board
 * is made, and the touch manager then reports taps. On the way back, updateDataFromElements reads
 * the panels and objects into the fields and rebuildRecord turns the fields into the record. The
 * checks and the goal points work on that record, so both steps must come before them. The
 * buttons' handlers at the end keep to this order.
 */
#include "editor/EditorLocation.h"

#include <algorithm>
#include <set>

#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/screens/LevelScreen.h"
#include "board/objects/SockObject.h"
#include "editor/EditorTilesCreator.h"
#include "editor/EditorTouchManager.h"
#include "editor/backend/DataBaseManager.h"
#include "editor/browser/Levels.h"
#include "editor/dialogs/CannotSaveLevelDialog.h"
#include "editor/dialogs/ColorsSelectingDialog.h"
#include "editor/dialogs/SavedLevelDialog.h"
#include "editor/dialogs/TasksCreationDialog.h"
#include "editor/dialogs/TasksSortingDialog.h"
#include "editor/panels/EditorBigPanel.h"
#include "platform/device/Program.h"
#include "play/BoardLayout.h"
#include "play/Engine.h"
#include "play/LevelLayers.h"
#include "rules/grid/Solver.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/EditorContiniusTilesManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/levels/LevelCheck.h"
#include "rules/player/AppData.h"

namespace {

using T = TilesInfo;

constexpr int STAR_POINTS_PER_MOVE = 4;

Ref<EditorLocation> location;

AppData& saved() { return *Controller::appData(); }
DataBaseManager& backend() { return *Controller::app()->dataBaseManager; }
void open(const Ref<Dialog>& dialog) { Controller::currentScreen()->addDialog(dialog); }

EditingLevelData newLevel() {
  EditingLevelData level;
  level.num = saved().editorLevelNum;
  level.author = saved().personName;
  level.moves = saved().editorMoveCount;
  level.difficult = 1;
  level.colors = {T::TILE_ONE, T::TILE_TWO, T::TILE_THREE, T::TILE_FORE, T::TILE_FIVE, T::TILE_SIX};
  level.pointsToOneStar = GamePlayConfig::DEFAULT_POINT_TO_ONE_STAR;
  level.tilesArr = level.backTilesArr = level.specTilesArr =
      Solver::createEmptyArr(EditorLocation::DEFAULT_COL_COUNT, EditorLocation::DEFAULT_ROW_COUNT);
  return level;
}

ContiniusTiles spawnRule(int type, const EditingLevelData& level) {
  // Eggs or jars that are dealt without a rule come by chance; an interval of 1 would make every second new
  // stone one.
  const int interval = type == T::TILE_NUTS_DOWN || std::ranges::count(level.colors, type) ? 0 : 1;
  // A rule that the level already has wins; the interval is used just for a type without one.
  return EditorContiniusTilesManager::getTileDataByType(type, level.contTiles)
      .value_or(ContiniusTiles{.type = type, .minMoves = interval, .maxMoves = interval});
}

}  // namespace

Ref<EditorLocation> EditorLocation::instance() { return location; }

Ref<EditorLocation> EditorLocation::createInstance() { return location = make<EditorLocation>(); }

// The reference is dropped after destroy, so a second call finds nothing and does nothing.
void EditorLocation::destroyInstance() {
  if (location) location->destroy();
  location = nullptr;
}

void EditorLocation::create(bool isExistEditLevel) {
  engine = make<Engine>();
  layers = make<LevelLayers>(Controller::appLayers()->screen);
  // The size of a cell is set before createBoard places anything by it.
  BoardLayout::setCellSize(*Controller::config(), int(DeviceAdapt::adaptSize(GamePlayConfig::BLOCK_SIZE)));
  // An existing level is taken as it stands in editingLevelData; otherwise that record is
  // overwritten with an empty board and default values.
  if (!isExistEditLevel) {
    saved().editingLevelData = newLevel();
    saved().openLevel(-1);
  }
  takeRecord();
  EditorTilesCreator::createBoard(*this, saved().editingLevelData);
  touchManager_ = make<EditorTouchManager>();
  touchManager_->newSelectedTileEvent.addListener(bind(this, &EditorLocation::onNewSelectedTile));
  centreBoard();
  editorBigPanel = make<EditorBigPanel>();
  program().statistics().show(Corner::bottomRight);
}

void EditorLocation::takeRecord() {
  EditingLevelData& level = saved().editingLevelData;
  // Two percentages are the least that is accepted; a shorter list is replaced as a whole by the
  // defaults.
  if (level.percents.size() < 2)
    level.percents.assign(GamePlayConfig::DEFAULT_PERCENTS.begin(), GamePlayConfig::DEFAULT_PERCENTS.end());
  lvlNum = level.num;
  autor = level.author;
  colors = level.colors;
  difficult = level.difficult;
  percents = level.percents;
  toOneStarPoints = level.pointsToOneStar;
  movesCount = level.moves;
  elementTasks = level.elementTasks;
  colColors = level.colColors;
  otherTilesData = level.otherTilesData;
  continTiles = level.contTiles;
  dropDonwObj = spawnRule(T::TILE_NUTS_DOWN, level);
  bubbleObj = spawnRule(T::BACK_BUBBLE, level);
  bottleObj = spawnRule(T::TILE_SPEC_BOTTLE, level);
  eggObj = spawnRule(T::TILE_SPEC_ONE, level);

  // A level may give a sock the id of a basket; here a stone finds its object by the id alone.
  multiTilesInfo = level.platforms;
  // Lifts the counter above every id in use before any is handed out. With ids 3, 3 and -1 and a
  // counter that was not higher, it becomes 4; the second 3 then turns into 4 and the -1 into 5.
  for (const SpecialElemsTask& object : multiTilesInfo)
    _multiTilesID = std::max(_multiTilesID, object.id + 1);
  std::set<int> taken;
  for (SpecialElemsTask& object : multiTilesInfo)
    if (object.id < 0 || !taken.insert(object.id).second) object.id = _multiTilesID++;
}

void EditorLocation::destroy() {
  // create makes the engine first, so without one there is no board to take down and closing is
  // enough.
  if (engine) {
    program().statistics().show(Corner::topLeft);
    if (touchManager_) touchManager_->destroy();
    engine->destroy();
    // The list is emptied before its objects are destroyed, so a change to viewMultiTilesVec
    // meanwhile can't upset the loop.
    for (const auto& object : std::exchange(viewMultiTilesVec, {})) object->destroy();
    Solver::getInstance().destroyTiles();
    layers->destroy();
  }
  close();
}

bool EditorLocation::isCovered() const {
  return std::ranges::any_of(Controller::currentScreen()->dialogs(), [](const Ref<Dialog>& dialog) {
    // The dialog about a saved level doesn't count as a cover; any other dialog does.
    return !std::dynamic_pointer_cast<SavedLevelDialog>(dialog);
  });
}

// --- colours and goals

void EditorLocation::updateSolverColors() {
  Solver& solver = Solver::getInstance();
  solver.difficult = Solver::LEVEL_COLORS;
  solver.colors = colors;
  // A random stone of a colour that the level lacks would be saved as a fixed one.
  solver.colColors = colColors;
  // Trims the solver's copy alone. The editor's own records keep such a colour until they are
  // gathered for saving.
  for (ColumnColors& column : solver.colColors) _colColorsMan.keepLevelColors(column.colors);
  solver.bottlesObj = bottleObj;
  solver.eggesObj = eggObj;
}

void EditorLocation::updateTilesByColors(const std::vector<int>& removed) {
  updateSolverColors();
  EditorTilesCreator::replaceForbiddenColors(*this, removed);
}

void EditorLocation::setTasks(const std::vector<ElementTask>& tasks, bool overrite) {
  if (overrite)
    elementTasks = tasks;
  else
    taskManager_.setTaskSmooth(tasks);
}

int EditorLocation::getTotalTasksElements(bool needUpdate) {
  // Without the update the goals are those of the record that was built last, which may be older
  // than the board.
  if (needUpdate) {
    updateDataFromElements();
    rebuildRecord();
  }
  // 25 moves give 4 * 25 = 100 points, to which each goal adds its own.
  int total = STAR_POINTS_PER_MOVE * movesCount;
  for (const ElementTask& task : saved().editingLevelData.elementTasks)
    total += GamePlayConfig::getStarsPointsEditor(task.colorNum, task.count);
  return total;
}

SpecialElemsTask* EditorLocation::lastCreatedPlatformTask() {
  const auto found = std::ranges::find(multiTilesInfo, _lastCreatedPlatformId, &SpecialElemsTask::id);
  // Points into multiTilesInfo, so it holds only until that list changes; null when the object has
  // been removed since.
  return found == multiTilesInfo.end() ? nullptr : &*found;
}

void EditorLocation::setPlatformTasks(std::vector<ElementTask> tasks) {
  SpecialElemsTask* platform = lastCreatedPlatformTask();
  if (!platform) return;
  platform->elementTasks = std::move(tasks);
  // The view was made from the old goals, so it is taken down and built anew from the changed
  // record.
  _multiTMan.remViewMultyTilesObjByObjId(platform->id);
  EditorTilesCreator::createOneVisualPlatform(*this, *platform);
}

// --- gathering the level

void EditorLocation::updateDataFromElements() {
  // The panels hold the newest values, so they overwrite what takeRecord loaded; the level number
  // also goes to the saved data.
  lvlNum = saved().levelNum = editorBigPanel->levelNumPanel->value();
  difficult = editorBigPanel->difficultPanel->value();
  movesCount = editorBigPanel->moveCountPanel->value();
  colColors = _colColorsMan.getColorsDataForSave();
  for (SpecialElemsTask& object : multiTilesInfo) {
    // The count of a sock is edited on its view, so it has to be fetched back into the record
    // here. Objects of other kinds fail the cast and stay as they are.
    const auto sock = std::dynamic_pointer_cast<SockObject>(_multiTMan.getViewMultiTileObjByTask(&object));
    // A goal of 0 is not written, and a sock without one can't be loaded.
    if (sock && !object.elementTasks.empty())
      object.elementTasks.front().count = std::max(sock->elemsCount(), 1);
  }
  // Skipped once the goals have been sorted by hand, so that this order survives the next
  // gathering.
  if (_isUseDefaultTaskSorting) taskManager_.addElementsTasks();
  continTiles = {EditorContiniusTilesManager::createData(T::TILE_NUTS_DOWN), bubbleObj, bottleObj, eggObj};
}

void EditorLocation::rebuildRecord() { EditingLevelDataManager(saved()).createEditingLvlDataFromEditor(); }

// --- the buttons

bool EditorLocation::isRefused(const std::string& word) const {
  // The fault is looked for in the record, not in the fields, so callers rebuild it first. Empty
  // advice means that the level is accepted and no dialog opens.
  const std::string advice =
      backend().canSaveLevel() ? endlessFault(saved().editingLevelData) : "Add level goals.";
  if (!advice.empty()) open(make<CannotSaveLevelDialog>(word, advice));
  return !advice.empty();
}

void EditorLocation::onSaveBtn() {
  toOneStarPoints = getTotalTasksElements();
  // The star points have just changed, and the record must take them up before it is saved.
  rebuildRecord();
  // While another save is running the button does nothing; as that is tested first, no refusal is
  // shown either.
  if (!saved().savingProcess && !isRefused("save")) backend().saveLeveltoDB(lvlNum, saved().levelID);
}

void EditorLocation::onPlayBtn() {
  updateDataFromElements();
  rebuildRecord();
  if (isRefused("play")) return;
  saved().arePlayableLevel = false;
  Controller::app()->changeScreen(make<LevelScreen>(), false);
}

void EditorLocation::onLevelsBtn() { Controller::app()->changeScreen(make<Levels>()); }

void EditorLocation::onTaskCreateDialog() {
  // Set before the update, which then collects the goals from the board again, even if they had
  // been sorted by hand.
  _isUseDefaultTaskSorting = true;
  updateDataFromElements();
  rebuildRecord();
  open(make<TasksCreationDialog>(dropDonwObj.maxOnStage != 0,
                                 EditorContiniusTilesManager::getBubblesCount() > 0));
}

void EditorLocation::onSortTasksOrder() {
  updateDataFromElements();
  // The goals are counted after the update, and fewer than two have no order to choose.
  if (elementTasks.size() >= 2) open(make<TasksSortingDialog>());
}

void EditorLocation::onSelectConcreteColumn(int col) {
  // A column can't be selected through an open dialog, which would otherwise get a second one on
  // top.
  if (isCovered()) return;
  if (const ColumnColors* column = _colColorsMan.getColumnById(col))
    open(make<ColorsSelectingDialog>(*column));
}

void EditorLocation::onDialogClosed(const Ref<Dialog>& dialog) {
  // Closing this dialog fixes the order of the goals until onTaskCreateDialog switches the
  // collecting on again.
  if (std::dynamic_pointer_cast<TasksSortingDialog>(dialog)) _isUseDefaultTaskSorting = false;
}
