/*
 * Translates between level codes and board pieces in both directions. A stone is built from its
 * main code plus one overlay code, a back tile from its back code plus, for a colour change, an
 * entry in otherTilesData. The getters at the end turn pieces back into codes, so a change to a
 * code on one side needs the same change on the other. Random stones and missing overlay grids are
 * settled by the Solver singleton, which must hold the current level by then.
 */
#include "rules/grid/TileFactory.h"

#include "rules/grid/Solver.h"
#include "rules/levels/EditorOtherTilesManager.h"

using T = TilesInfo;

// Ranges are tested before the single codes; none means that the code is no stone, which
// getStoneByCodedType relies on to weed out unknown codes.
TileFactory::StoneClass TileFactory::getClassByType(int type) {
  if (T::isColor(type)) return StoneClass::StoneOne;
  if (T::isJamBottleTile(type)) return StoneClass::StoneJamBottle;
  if (T::isCookie(type)) return StoneClass::StoneCookies;
  if (type >= T::TILE_MB_ROMB_BOMB && type <= T::TILE_MB_SECOND_BOOSTER) return StoneClass::StoneMBRomb;
  switch (type) {
    case T::TILE_SPEC_ONE:
      return StoneClass::StoneKinderEgg;
    case T::TILE_SPEC_FROM_ONE:
      return StoneClass::StoneGummiBear;
    case T::TILE_SPEC_BOTTLE:
      return StoneClass::StoneBottle;
    case T::TILE_SPEC_PLATF:
      return StoneClass::StoneSpecialPlatform;
    case T::TILE_CHEST:
      return StoneClass::StoneChest;
    case T::TILE_MIXER:
      return StoneClass::StoneMixer;
    case T::TILE_NUTS_DOWN:
      return StoneClass::StoneNutDown;
    case T::TILE_SOCK:
      return StoneClass::StoneSockObject;
    case T::TILE_SODA_MACHINE:
      return StoneClass::StoneSoda;
    case T::TILE_NOCOLOR_BOMB:
      return StoneClass::StoneNoColorBomb;
    case T::TILE_NOCOLOR_VERT_ARROW:
      return StoneClass::StoneArrowVertBomb;
    case T::TILE_NOCOLOR_HOR_ARROW:
      return StoneClass::StoneArrowHorizBomb;
    case T::TILE_NOCOLOR_CROSS_ARROW:
      return StoneClass::StoneArrowCrossBomb;
    case T::TILE_COLOR_KILLER:
      return StoneClass::StoneColorKiller;
    case T::BACK_ZEPHYR:
      return StoneClass::StoneZephyr;
    case T::TILE_EMPTY:
      return StoneClass::StoneBase;
    case T::TILE_HOLE:
      return StoneClass::StoneHole;
    default:
      return StoneClass::none;
  }
}

Ref<StoneBase> TileFactory::getStoneByCodedType(const GridPrepareData& cell) {
  Solver& solver = Solver::getInstance();
  const bool isRandom = cell.type == T::TILE_RAND, isEditor = cell.action == GridPrepareData::ACT_EDIT;
  int type = cell.type;
  if (isRandom) {
    type = solver.getStoneTypeByCol(cell.col);
  } else if (getClassByType(type) == StoneClass::none) {
    type = T::TILE_EMPTY;  // an unknown code would be a stone that nothing can show
  }
  // The editor gets a stone even for an empty cell; elsewhere an empty cell is a null Ref.
  if (type == T::TILE_EMPTY && !isEditor) return nullptr;

  auto stone = std::make_shared<StoneBase>();
  stone->setParams(type, cell.col, cell.row);
  if (type == T::TILE_EMPTY) return stone;

  // The cell's own overlay grid goes before the solver's. Short grids do no harm to the lookup, as
  // codeAt gives 0 for what is not there.
  const int over = cell.specGrid ? codeAt(*cell.specGrid, cell.col, cell.row)
                                 : codeAt(solver.specTilesArray(), cell.col, cell.row);
  // For a doubled stone the code is the counter itself: 2 or 3.
  if (over == 2 || over == 3) {
    stone->doubled = true;
    stone->setTileCounter(over);
  } else if (T::isLock(over)) {
    // Lock codes follow each other, so BACK_LOCK_ONE + 2 gives 3 locks.
    stone->setLockCount(over - T::BACK_LOCK_ONE + 1);
  } else if (over == T::BACK_ZEPHYR) {
    stone->setZephyrCount(1);
  } else if (over == T::BACK_BUBBLE) {
    stone->setBubbleCount(1);
  }
  // An unmarked stone was dealt at random; getTileIdByStone needs this to write TILE_RAND back
  // instead of the colour drawn.
  stone->marked = !isRandom;
  stone->fixedElem = !isRandom && !isEditor;
  return stone;
}

void TileFactory::setBackCode(BackTileBase& tile, const GridPrepareData& cell) {
  tile.setParams(cell.backType, cell.col, cell.row);
  // BACK_BREAKABLE_ONE + 1 gives 2 layers; getBreakIdByCount is the inverse.
  if (cell.backType >= T::BACK_BREAKABLE_ONE && cell.backType <= T::BACK_BREAKABLE_THREE) {
    tile.setBreakeCount(cell.backType - T::BACK_BREAKABLE_ONE + 1);
  }
  if (cell.backType == T::BACK_COLOR_CHANGE) {
    const OtherTileData* other =
        EditorOtherTilesManager(cell.otherTilesData).getOtherTile(cell.col, cell.row);
    // The back code only says that the tile changes colour; which colour comes from int_param_1 of
    // the entry for this cell, and an entry of another type is ignored.
    if (other && other->type == T::BACK_COLOR_CHANGE) tile.setColorToChange(other->int_param_1);
  }
}

Ref<BackTileBase> TileFactory::getBackTileByCodedType(const GridPrepareData& cell) {
  if (cell.backType == T::BACK_HOLE) return nullptr;
  auto tile = std::make_shared<BackTileBase>();
  setBackCode(*tile, cell);
  return tile;
}

int TileFactory::getTileIdByStone(const StoneBase* stone) {
  if (!stone) return T::TILE_EMPTY;
  const bool isRandom = !stone->marked && Solver::getInstance().isHaveTypeInColorsArr(stone->type);
  return isRandom ? T::TILE_RAND : stone->type;
}

// A cell has room for one overlay code, so the order decides: bubble, zephyr, locks, then the
// counter. A counter of 1 is a plain stone and is written as 0.
int TileFactory::getSpecTileIdByBothGrids(const StoneBase* stone) {
  if (!stone) return 0;
  if (stone->bubbleCount() == 1) return T::BACK_BUBBLE;
  if (stone->zephyrCount() == 1) return T::BACK_ZEPHYR;
  if (stone->lockCount() >= 1 && stone->lockCount() <= 5) return T::BACK_LOCK_ONE + stone->lockCount() - 1;
  return stone->tileCounter() == 1 ? 0 : stone->tileCounter();
}

// A colour to change to goes before layers, and a null tile is a hole.
int TileFactory::getBackTileIdByBackGrids(const BackTileBase* tile) {
  if (!tile) return T::BACK_HOLE;
  if (tile->colorToChange() > 0) return T::BACK_COLOR_CHANGE;
  return getBreakIdByCount(tile->breakeCount(), tile->type);
}

// Two layers give BACK_BREAKABLE_ONE + 1; a count outside 1 to 3 gives previousType back.
int TileFactory::getBreakIdByCount(int layers, int previousType) {
  return layers >= 1 && layers <= 3 ? T::BACK_BREAKABLE_ONE + layers - 1 : previousType;
}
