/*
 * Fills each palette with its tools. The order of the addTool calls is the layout, as each call
 * takes the next place down a column; moving a line moves the tools after it too.
 */
#include "editor/palettes/Palettes.h"

#include "editor/palettes/ToolTiles.h"

using T = TilesInfo;

void FrontFixedTilesPanel::createTools() {
  for (int color = T::STONE_TYPE_START; color <= T::STONE_TYPE_END; ++color)
    addTool<TilesElementPanel>(color);
  for (const int type : {T::TILE_SPEC_ONE, T::TILE_SPEC_FROM_ONE, T::TILE_SPEC_BOTTLE})
    addTool<OtherTilesElementPanel>(type);
  for (int jar = T::TILE_SPEC_JAM_ONE; jar <= T::TILE_SPEC_JAM_SIX; ++jar)
    addTool<OtherTilesElementPanel>(jar);
}

void BackTilesPanel::createTools() {
  addTool<EmptyElementPanel>();
  addTool<BackBreakeElementPanel>(1);
  addTool<LockElementPanel>(1);
  // EditorBigPanel takes this tool as its first active one and switches it off at the next choice,
  // so it must be set here.
  _activePanel = addTool<TilesElementPanel>(T::TILE_RAND);
  _activePanel->setActivity(true);
  addTool<BackBreakeElementPanel>(2);
  addTool<LockElementPanel>(2);
  addTool<HoleElementPanel>();
  addTool<LockElementPanel>(3);
  addTool<LockElementPanel>(4);
  addTool<BackColorChangeElementPanel>(T::TILE_ONE);
  addTool<LockElementPanel>(5);
  // The palette has 24 places and its other tools take 17, so this range may hold at most 7 types
  // before at() throws.
  for (int type = T::TILE_TWO; type <= T::TILE_SPEC_ONE; ++type) addTool<BackColorChangeElementPanel>(type);
  for (const char* direction : MovingPlatformCreator::DIRECTIONS)
    addTool<MovingPlatformElementPanel>(direction);
  addTool<OtherTilesElementPanel>(T::BACK_ZEPHYR);
  addTool<OtherTilesElementPanel>(T::BACK_BUBBLE);
}

void BoostersTilesPanel::createTools() {
  addTool<BombElementPanel>();
  for (const int type : {T::TILE_NOCOLOR_HOR_ARROW, T::TILE_NOCOLOR_VERT_ARROW, T::TILE_NOCOLOR_CROSS_ARROW,
                         T::TILE_COLOR_KILLER})
    addTool<ArrowBombElementPanel>(type);
}

void OtherTilesPanel::createTools() {
  for (int layers = 1; layers <= 5; ++layers) addTool<CookiesElementPanel>(layers);
  // Five cookies take places 0 to 4; leaving 5 empty starts the next group at the top of the third
  // column. The second soda machine then lands on 14, the last place of five columns.
  skipPlace();
  for (const int type : {T::TILE_SPEC_PLATF, T::TILE_CHEST, T::TILE_MIXER, T::TILE_NUTS_DOWN})
    addTool<OtherTilesElementPanel>(type);
  for (int size = 1; size <= 3; ++size) addTool<SockElementPanel>(size);
  for (int size = 0; size <= 1; ++size) addTool<SodaElementPanel>(size);
}
