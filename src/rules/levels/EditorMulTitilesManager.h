#pragma once
#include "rules/levels/EditorBoard.h"

// Works on the objects over several cells: baskets, socks, soda machines.
class EditorMulTitilesManager {
 public:
  // The stones right above the object that it would take at once, one time for each goal they meet.
  static Stones getStonesAsSamePlatformColor(const SpecialElemsTask& platform);

  // For the editor only.
  explicit EditorMulTitilesManager(EditorBoard& editor) : editor_(editor) {}
  // Fills the rectangle with fixed stones of type `id`, or with random ones.
  void switchTilesByDimensions(int col, int row, int dimWidth, int dimHeight, int id,
                               bool isRandNonFixed = false);
  void addToTilesSpecId(int id, Cell pos, SpecialElemsTask::Dimensions dim, int tileSpecType);
  void remMultyTilesObjByTile(const Ref<StoneBase>& stone);
  void remViewMultyTilesObjByObjId(int id);
  Ref<BaseMultiTile> getViewMultyTileObjByStone(const Ref<StoneBase>& stone) const;
  Ref<BaseMultiTile> getViewMultiTileObjByTask(const SpecialElemsTask* platform) const;
  // Valid until the editor's list changes.
  SpecialElemsTask* getMultyTilesObjByTile(const Ref<StoneBase>& stone) const;

 private:
  EditorBoard& editor_;
};
