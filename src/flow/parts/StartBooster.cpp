#include "flow/parts/StartBooster.h"

#include "flow/BoosterItemData.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr StartBooster POP{&AppData::popBombCount, GamePlayConfig::START_BOMB_POP_COST,
                           BoosterItemData::ItemPopcorn};
constexpr StartBooster ARROW{&AppData::arrowBombCount, GamePlayConfig::START_BOMB_ARROW_COST,
                             BoosterItemData::ItemHorVerBomb};
constexpr StartBooster CROSS{&AppData::crossBombCount, GamePlayConfig::START_BOMB_CROSS_COST,
                             BoosterItemData::ItemCrossBomb};
constexpr StartBooster COLOR{&AppData::colorBombCount, GamePlayConfig::START_BOMB_CKILL_COST,
                             BoosterItemData::ItemColorBomb};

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
      return nullptr;
  }
}
