#pragma once
#include "editor/EditorColumnColorsManager.h"
#include "editor/EditorTaskManager.h"
#include "rules/levels/EditorMulTitilesManager.h"

class Dialog;
class EditorBigPanel;
class EditorTouchManager;
class Engine;
class LevelLayers;

// The level editor; there is one only while it is open. It holds the level that is edited, whose board
// stands in the solver, and is the place where panels, tools and dialogs meet.
class EditorLocation : public Object, public EditorBoard {
 public:
  static constexpr int DEFAULT_ROW_COUNT = 5, MIN_ROW_COUNT = 4, MAX_ROW_COUNT = 8;
  static constexpr int DEFAULT_COL_COUNT = 7, MIN_COL_COUNT = 4, MAX_COL_COUNT = 9;

  static Ref<EditorLocation> instance();
  static Ref<EditorLocation> createInstance();
  static void destroyInstance();

  void create(bool isExistEditLevel);
  bool isCovered() const;  // by a dialog that waits for an answer

  // --- the board. Rows and columns come and go at the bottom and at the right.
  void onNewSelectedTile(Object* sender, const Ref<StoneBase>& stone);
  // A fixed stone on its like becomes double, triple, single. Any other placement renews the back tile too.
  void switchToElement(const Ref<StoneBase>& stone, int tileType, bool fixed = false, int lockCount = -1,
                       bool onlyForChangeColor = false) override;
  void switchBackElement(int col, int row, int tileType);
  void addRow();
  void removeRow();
  void addCol();
  void removeCol();

  // --- colours and goals
  void updateSolverColors();  // after every change of `colors` or `colColors`
  void updateTilesByColors(const std::vector<int>& removed);
  void setTasks(const std::vector<ElementTask>& tasks, bool overrite = false);
  int getTotalTasksElements(bool needUpdate = true);
  void setPlatformTasks(std::vector<ElementTask> tasks);  // of the last object
  SpecialElemsTask* lastCreatedPlatformTask();            // valid until the list of objects changes

  // --- the buttons
  void onSaveBtn();
  void onPlayBtn();
  static void onLevelsBtn();
  void onTaskCreateDialog();
  void onSortTasksOrder();
  void onSelectConcreteColumn(int col);
  void onDialogClosed(const Ref<Dialog>& dialog);

  void rebuildRecord();  // the editing record of the saved state, from what was last gathered

  ContiniusTiles bubbleObj, bottleObj, eggObj;
  int _multiTilesID = 0;                 // of the next object
  int _lastCreatedPlatformId = -1;       // the object last placed or selected
  bool _isDialogShowed = false;          // for the goals of a basket that was there already
  bool _isUseDefaultTaskSorting = true;  // gathering derives the board's goals again

  Ref<Engine> engine;
  Ref<LevelLayers> layers;
  Ref<EditorBigPanel> editorBigPanel;
  EditorMulTitilesManager _multiTMan{*this};
  EditorColumnColorsManager _colColorsMan{*this};

 private:
  void takeRecord();
  bool isRefused(const std::string& word) const;  // and says why
  void updateDataFromElements();
  void addRandomCell(int col, int row);
  void removeCell(int col, int row);
  void centreBoard();
  void destroy();

  EditorTaskManager taskManager_{*this};
  Ref<EditorTouchManager> touchManager_;
};
