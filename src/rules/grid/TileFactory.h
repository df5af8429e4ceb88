#pragma once
#include <string>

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

  // --- the art of a tile type. Pictures are in the common atlas, movies in the main library.
  static constexpr const char* ANIM_NONE = "none";  // the type has no such movie
  static std::string getTextureByType(int type);    // empty for none
  static std::string getTileAppearanceAnimByType(int type);
  static std::string getCrushAnimationByType(int type);
  static std::string getHideAnimByType(int type);
  // The choice buttons of the panel's boosters.
  static std::string getBoostersAppearAnimByType(int type);
  static std::string getBoostersHideAnimByType(int type);
  // The colour killer, by the type that it clears.
  static std::string getStartAnimCKByType(int type);
  static std::string getMiddleAnimCKByType(int type);
  static std::string getEndAnimCKByType(int type);
  // The panel's boosters, by the type that they hit.
  static std::string getAnimColorBulletByType(int type);
  static std::string getAnimColorPisteletteByType(int type);
  static std::string getAnimColorIcecreamByType(int type);
  static std::string getAnimColorChangerByType(int type);
  static std::string getParticleAnimbyType(int type);
  static std::string getParticleTexureByType(int type);
};
