#pragma once

// Names of goods in dialogs and in the backend's logs.
namespace BoosterItemData {
constexpr const char* ItemDiamonds = "qz7_itm_diamonds";
constexpr const char* ItemPopcorn = "qz7_itm_popcorn";
constexpr const char* ItemHorVerBomb = "qz7_itm_HorVerBomb";
constexpr const char* ItemCrossBomb = "qz7_itm_CrossBomb";
constexpr const char* ItemColorBomb = "qz7_itm_ColorBomb";
constexpr const char* ItemDesignerBoost = "qz7_itm_DesignerBoost";
constexpr const char* ItemColorBoost = "qz7_itm_ColorBoost";
constexpr const char* ItemPainterBoost = "qz7_itm_PainterBoost";
constexpr const char* ItemIceCreamBoost = "qz7_itm_IceCreamBoost";
}  // namespace BoosterItemData
