#pragma once
#include "rules/grid/GridPrepareData.h"

// Gives the codes of a level's three grids their meaning, and turns pieces back into codes.
class TileFactory {
 public:
  // The class that stands for a kind of stone on the board.
  enum class StoneClass {
    none,
    StoneBase,
    StoneHole,
    StoneOne,
    StoneKinderEgg,
    StoneGummiBear,
    StoneBottle,
    StoneSpecialPlatform,
    StoneChest,
    StoneMixer,
    StoneNutDown,
    StoneSockObject,
    StoneSoda,
    StoneJamBottle,
    StoneCookies,
    StoneNoColorBomb,
    StoneArrowVertBomb,
    StoneArrowHorizBomb,
    StoneArrowCrossBomb,
    StoneColorKiller,
    StoneMBRomb,
    StoneZephyr,
  };
  static StoneClass getClassByType(int type);

  // Plain pieces; none for a cell without one.
  static Ref<StoneBase> getStoneByCodedType(const GridPrepareData& cell);
  static Ref<BackTileBase> getBackTileByCodedType(const GridPrepareData& cell);
  // Gives a back tile that was made elsewhere its code, cell, layers and colour.
  static void setBackCode(BackTileBase& tile, const GridPrepareData& cell);

  static int getTileIdByStone(const StoneBase* stone);
  static int getSpecTileIdByBothGrids(const StoneBase* stone);
  static int getBackTileIdByBackGrids(const BackTileBase* tile);
  static int getBreakIdByCount(int layers, int previousType = 0);
};
