#pragma once
#include <vector>

#include "rules/levels/OtherTileData.h"

// Finds and changes the records of single cells: in the open editor's list, else in the one it is given.
class EditorOtherTilesManager {
 public:
  explicit EditorOtherTilesManager(const std::vector<OtherTileData>* otherTilesData = nullptr);

  const OtherTileData* getOtherTile(int col, int row) const;  // the first of the cell, or none

  // For the editor only: without one they change nothing.
  void removeOtherTile(int col, int row);
  void addOtherTile(int type, int col, int row, int valOne);

 private:
  const std::vector<OtherTileData>* otherTilesData_;
};
