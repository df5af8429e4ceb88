#include "flow/BoosterItemData.h"

#include <array>

#include "rules/player/AppData.h"
#include "rules/player/Language.h"

namespace BoosterItemData {

namespace {

constexpr int COUNT = 3, PRICE = 39;
constexpr std::array<Pack, 4> PACKS = {{
    {DesignerBoost_3, 1, COUNT, PRICE, "ShopBoosterIcon1_3", Language::TXT_NameDesign,
     Language::TXT_DesignDescr, &AppData::designerBoostCount},
    {ColorBoost_3, 2, COUNT, PRICE, "ShopBoosterIcon2_3", Language::TXT_NameColor, Language::TXT_ColorDescr,
     &AppData::colorBoostCount},
    {PainterBoost_3, 3, COUNT, PRICE, "ShopBoosterIcon3_3", Language::TXT_NamePainter,
     Language::TXT_PainterDescr, &AppData::painterBoostCount},
    {IceCreamBoost_3, 4, COUNT, PRICE, "ShopBoosterIcon4_3", Language::TXT_NameIce, Language::TXT_IceDescr,
     &AppData::icecreamBoostCount},
}};

}  // namespace

const Pack& packOf(int boosterType) { return PACKS.at(boosterType - 1); }

}  // namespace BoosterItemData
