#pragma once
#include <vector>

#include "platform/base/Callback.h"
#include "platform/base/Geometry.h"
#include "rules/grid/StoneInfo.h"
#include "rules/levels/SpecialElemsTask.h"

class BackTile;
class MultiTile;
class NutsTube;
class Stone;

// Makes the shown pieces for the solver's grid, and knows where a cell is. One serves every level, the
// level editor and its previews in turn.
class TileCreator {
 public:
  static TileCreator& getInstance();

  // --- a whole board, in this order
  void createStonesAfterSetup(Callback clickListener);
  Cell solveTilesGridWidth() const;  // columns and rows up to the last used ones
  void createAfrerSetupBack();
  void createFrameBack();
  std::vector<Ref<MultiTile>> createPlatforms(const std::vector<SpecialElemsTask>& records);
  std::vector<Ref<MultiTile>> createSocks(const std::vector<SpecialElemsTask>& records);
  std::vector<Ref<MultiTile>> createSodas(const std::vector<SpecialElemsTask>& records);
  std::vector<Ref<NutsTube>> createDropDownPlace();

  // --- stones; none for a type that is no stone. Without `isAdd` the picture is put on no layer.
  Ref<Stone> addStone(int type, int col, int row, const StoneInfo* info = nullptr, bool isAdd = true);
  // Without `addToGrid` it is only drawn, until addTileToGridEngine().
  Ref<Stone> createSpecStone(const StoneInfo& info, bool addToGrid = true);
  // Shown stones in the place of plain ones that the refill has dealt; their pictures wait one cell above.
  std::vector<Ref<Stone>> createNewStones(const Stones& models);
  void addTileToGridEngine(const Ref<StoneBase>& stone);
  void removeStone(int col, int row);
  void removeClickListeners(const Ref<StoneBase>& stone);

  // --- back tiles. Shows the one of the cell, or with `isCreateNew` a new one of that type.
  Ref<BackTile> addBackTile(int type, int col, int row, bool isAdd = true, bool isCreateNew = false);
  void setBackTileOnPlace(BackTile& tile, int col, int row) const;
  void removeBackTile(int col, int row);

  Ref<MultiTile> createOnePlatform(const SpecialElemsTask& record);  // for the editor: it has no listener

  // --- the middle of a cell, also of one outside the board
  Point getPositionByColRow(int col, int row) const;        // in the tile layer
  Point getPositionByColRowGlobal(int col, int row) const;  // on the stage
  Point getPosByColRowGlobNum(Cell cell) const { return getPositionByColRowGlobal(cell.col, cell.row); }
  Point getPosByColRowGlobOffset(int col, int row) const;  // its top left corner, on the stage
  static Point adaptTileLayer(Point point);                // from the tile layer to the stage

  int startPosX = 0, startPosY = 0;  // of the first cell in the tile layer; only previews move it
  Callback _tileClickListener;       // hears the presses on every stone and object that is made

 private:
  TileCreator() = default;
  std::vector<Ref<MultiTile>> createObjects(const std::vector<SpecialElemsTask>& records, int type);
};
