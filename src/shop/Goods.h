#pragma once
#include <array>
#include <string_view>

#include "flow/BoosterItemData.h"
#include "rules/player/AppData.h"
#include "rules/player/TextKeys.h"

// All that a pack or a prize can hold. A kind is also the frame of its picture in "boosters_iconMC".
namespace Goods {

enum Kind : int {
  diamonds,
  popBomb,
  arrowBomb,
  crossBomb,
  colorBomb,
  designerBoost,
  colorBoost,
  painterBoost,
  icecreamBoost
};

struct Info {
  const char* item;     // in the backend's logs
  const char* name;     // text key
  int AppData::*stock;  // none for diamonds: the cloud client keeps those
  double iconScale;     // makes the pictures of all boosters equally large
};

inline constexpr std::array<Info, 9> KINDS = {{
    {BoosterItemData::ItemDiamonds, TextKeys::TXT_DIAMONDS, nullptr, 0.654},
    {BoosterItemData::ItemPopcorn, TextKeys::popcorn, &AppData::popBombCount, 1},
    {BoosterItemData::ItemHorVerBomb, TextKeys::EXTRA_CANDY, &AppData::arrowBombCount, 1},
    {BoosterItemData::ItemCrossBomb, TextKeys::MEGA_CANDY, &AppData::crossBombCount, 1},
    {BoosterItemData::ItemColorBomb, TextKeys::COLOR_CANDY, &AppData::colorBombCount, 0.75},
    {BoosterItemData::ItemDesignerBoost, TextKeys::TXT_NameDesign, &AppData::designerBoostCount, 0.654},
    {BoosterItemData::ItemColorBoost, TextKeys::TXT_NameColor, &AppData::colorBoostCount, 0.654},
    {BoosterItemData::ItemPainterBoost, TextKeys::TXT_NamePainter, &AppData::painterBoostCount, 0.654},
    {BoosterItemData::ItemIceCreamBoost, TextKeys::TXT_NameIce, &AppData::icecreamBoostCount, 0.654},
}};

Kind kindOf(std::string_view item);  // diamonds for an unknown one
int& stockOf(Kind booster);
void showStocks();  // on the tools of the level, if one is shown

// A row in the backend's log of what was given for free; `type` says for what.
void logReward(const char* product, int count, const char* type);

}  // namespace Goods
