#pragma once

// Names of goods in dialogs and in the backend's logs.
namespace BoosterItemData {
constexpr const char* ItemDiamonds = "qz7_itm_diamonds";
constexpr const char* ItemDesignerBoost = "qz7_itm_DesignerBoost";
constexpr const char* ItemColorBoost = "qz7_itm_ColorBoost";
constexpr const char* ItemPainterBoost = "qz7_itm_PainterBoost";
constexpr const char* ItemIceCreamBoost = "qz7_itm_IceCreamBoost";
}  // namespace BoosterItemData
