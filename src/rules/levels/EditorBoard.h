#pragma once
#include "rules/grid/BaseMultiTile.h"
#include "rules/levels/LevelData.h"

// The level that is open in the level editor; its board stands in the solver. The editor derives from it.
class EditorBoard {
 public:
  EditorBoard() { current_ = this; }
  virtual ~EditorBoard() { close(); }
  EditorBoard(const EditorBoard&) = delete;
  EditorBoard& operator=(const EditorBoard&) = delete;
  static EditorBoard* current() { return current_; }  // none while the editor is closed

  std::string autor;
  int lvlNum = 0;
  int difficult = 0;
  int movesCount = 0;
  int toOneStarPoints = 0;
  std::vector<int> colors, percents;
  std::vector<ElementTask> elementTasks;
  std::vector<ColumnColors> colColors;
  std::vector<ContiniusTiles> continTiles;
  ContiniusTiles dropDonwObj;  // the rule of the nuts
  std::vector<OtherTileData> otherTilesData;
  std::vector<SpecialElemsTask> multiTilesInfo;
  std::vector<Ref<BaseMultiTile>> viewMultiTilesVec;  // their pieces

  // Puts a new stone in the place of this one.
  virtual void switchToElement(const Ref<StoneBase>& stone, int tileType, bool fixed = false,
                               int lockCount = -1, bool onlyForChangeColor = false) = 0;

 protected:
  void close() {
    if (current_ == this) current_ = nullptr;
  }

 private:
  inline static EditorBoard* current_ = nullptr;
};
