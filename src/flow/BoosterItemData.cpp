/*
 * Holds the fixed table of booster packs and hands out references into it by booster type.
 */
#include "flow/BoosterItemData.h"

#include <array>

#include "shop/Goods.h"

namespace BoosterItemData {

namespace {

constexpr int COUNT = 3, PRICE = 39;
constexpr std::array<Pack, 4> PACKS = {{
    {DesignerBoost_3, 1, COUNT, PRICE, "ShopBoosterIcon1_3", TextKeys::TXT_DesignDescr, Goods::designerBoost},
    {ColorBoost_3, 2, COUNT, PRICE, "ShopBoosterIcon2_3", TextKeys::TXT_ColorDescr, Goods::colorBoost},
    {PainterBoost_3, 3, COUNT, PRICE, "ShopBoosterIcon3_3", TextKeys::TXT_PainterDescr, Goods::painterBoost},
    {IceCreamBoost_3, 4, COUNT, PRICE, "ShopBoosterIcon4_3", TextKeys::TXT_IceDescr, Goods::icecreamBoost},
}};

}  // namespace

// Types count from 1 and the array from 0, so type 3 reads PACKS[2], the painter pack. The rows
// must stay in the order of their ids; at() throws for a type outside 1 to 4.
const Pack& packOf(int boosterType) { return PACKS.at(boosterType - 1); }

}  // namespace BoosterItemData
