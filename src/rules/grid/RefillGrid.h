#pragma once
#include <optional>

#include "rules/grid/PlayedLevel.h"
#include "rules/grid/StoneGrid.h"
#include "rules/levels/ColumnColors.h"
#include "rules/levels/ContiniusTiles.h"

// The board with the rules of its new stones: colours, and when nuts, bubbles, jars and eggs come.
class RefillGrid : public StoneGrid {
 public:
  static constexpr int ANY_COLOR = 0, LEVEL_COLORS = 10;
  int difficult = ANY_COLOR;  // which colours are dealt
  std::vector<int> colors;    // of the level; may hold eggs (7) and empty jars (9)
  std::vector<ColumnColors> colColors;
  ContiniusTiles dropDownObj, bubbleObj, bottlesObj, eggesObj;

  std::weak_ptr<PlayedLevel> level;  // set while a level is played

  int getStoneType() const;
  int getStoneTypeByCol(int col) const;
  std::vector<int> getColorsExeptOne(int color) const;
  bool isHaveTypeInColorsArr(int type) const;
  // From the first row and column half as often as from the others; none on an empty board.
  Ref<StoneBase> getRandomStone() const;

  void setRandCountForDropDownTiles();
  // Fills the cells that new stones enter. The new stones come column by column, the lowest first.
  Stones createNewTileInFirstRow();
  // New stones enter a cell below row 0 if nothing can reach it from above.
  bool isCanCreateTileInThisPos(int col, int row) const;

 protected:
  void resetSpawnRules();
  void setTutorialTypes(std::vector<int> types);  // of the first new stones

 private:
  const std::vector<int>* columnList(int col) const;
  bool isTimed(int type) const;
  std::optional<int> drawFrom(const std::vector<int>& list) const;
  int nextType(int col);
  bool isTimeFor(ContiniusTiles& rule, int col) const;
  void giveBubble(StoneBase& stone);

  std::vector<int> tutorialTypes_;
  size_t createdTiles_ = 0;  // new stones since the first board
};
