/*
 * Maps the tile type of a bomb to a constant record of its stock kind and pack price. The records
 * are static, so a returned pointer stays valid for the whole run.
 */
#include "flow/parts/StartBooster.h"

#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr StartBooster POP{Goods::popBomb, GamePlayConfig::START_BOMB_POP_COST};
constexpr StartBooster ARROW{Goods::arrowBomb, GamePlayConfig::START_BOMB_ARROW_COST};
constexpr StartBooster CROSS{Goods::crossBomb, GamePlayConfig::START_BOMB_CROSS_COST};
constexpr StartBooster COLOR{Goods::colorBomb, GamePlayConfig::START_BOMB_CKILL_COST};

}  // namespace

const StartBooster* StartBooster::of(int tileType) {
  switch (tileType) {
    case TilesInfo::TILE_NOCOLOR_BOMB:
      return &POP;
    case TilesInfo::TILE_NOCOLOR_VERT_ARROW:
    case TilesInfo::TILE_NOCOLOR_HOR_ARROW:
      return &ARROW;
    case TilesInfo::TILE_NOCOLOR_CROSS_ARROW:
      return &CROSS;
    case TilesInfo::TILE_COLOR_KILLER:
      return &COLOR;
    default:
      // Callers have to test for this before they read the record.
      return nullptr;
  }
}
