#pragma once

namespace Goods {
enum Kind : int;
}

namespace BoosterItemData {

// Names of goods in dialogs and in the backend's logs.
constexpr const char* ItemDiamonds = "qz7_itm_diamonds";
constexpr const char* ItemPopcorn = "qz7_itm_popcorn";
constexpr const char* ItemHorVerBomb = "qz7_itm_HorVerBomb";
constexpr const char* ItemCrossBomb = "qz7_itm_CrossBomb";
constexpr const char* ItemColorBomb = "qz7_itm_ColorBomb";
constexpr const char* ItemDesignerBoost = "qz7_itm_DesignerBoost";
constexpr const char* ItemColorBoost = "qz7_itm_ColorBoost";
constexpr const char* ItemPainterBoost = "qz7_itm_PainterBoost";
constexpr const char* ItemIceCreamBoost = "qz7_itm_IceCreamBoost";

// What the booster shop sells: one pack for each panel booster.
constexpr const char* DesignerBoost_3 = "qz7_designerBoost3";
constexpr const char* ColorBoost_3 = "qz7_colorBoost3";
constexpr const char* PainterBoost_3 = "qz7_painterBoost3";
constexpr const char* IceCreamBoost_3 = "qz7_iceCreamBoost3";

struct Pack {
  const char* name;
  int id;  // of its booster, 1 to 4
  int count, price;
  const char* images;  // a static movie of the menu library
  const char* descr;   // text key
  Goods::Kind kind;    // knows its title and its stock
};
const Pack& packOf(int boosterType);

}  // namespace BoosterItemData
