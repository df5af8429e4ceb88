/*
 * Finds the picture for a tile id. create() takes some ids from the application's movie library
 * and the rest as images from the common atlas. crateForTask() looks for a special goal icon first
 * and falls back to create().
 */
#include "board/ObjectsCreator.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "rules/grid/TileFactory.h"

namespace {

using T = TilesInfo;

Ref<Node> still(const std::string& symbol) {
  return ImageUtil::createStaticMovie(symbol, Controller::app()->animLib);
}

}  // namespace

Ref<Node> ObjectsCreator::create(int id) {
  // Cookie ids run on from TILE_COOKIES_ONE, which gives "rock1"; the next id gives "rock2".
  if (T::isCookie(id)) return still("rock" + std::to_string(id - T::TILE_COOKIES_ONE + 1));
  switch (id) {
    case T::TILE_MIXER:
      return still("torch");
    case T::TILE_NOCOLOR_VERT_ARROW:
      return still("vertical_bomb_static");
    case T::TILE_NOCOLOR_HOR_ARROW:
      return still("horizontal_bomb_static");
    case T::TILE_NOCOLOR_CROSS_ARROW:
      return still("cross_bomb_static");
    case T::TILE_SOCK:
      return still("SockCmpl_1");
    case T::TILE_SPEC_PLATF:
      return still("BasketCounterIconStat");
    case T::BACK_BREAKABLE_TWO:
      return still("match2Back_static");
    case T::TILE_SODA_MACHINE:
      return still("SodaMashine");
    default:
      // BACK_BREAKABLE_ONE ends up here, while BACK_BREAKABLE_TWO has a library picture.
      return ImageUtil::createImage(commonAtlas(), TileFactory::getTextureByType(id));
  }
}

Ref<Node> ObjectsCreator::crateForTask(int id) {
  if (id == T::TILE_MIXER) return still("torch_Countericon");
  if (id == T::BACK_BUBBLE) return still("bubble_counter_icon");
  if (id == T::BACK_ZEPHYR) return still("marshmallow_counter_icon");
  if (id == T::TILE_SODA_MACHINE) return still("soda_counter_icon");
  return create(id);
}
