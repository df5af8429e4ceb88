#pragma once
#include <array>
#include <string>
#include <string_view>

#include "shop/Goods.h"

// What one product id grants, and how it is shown.
struct GoodsPack {
  // The boosters, in the order of `boosters` and of every list on the screen.
  struct Booster {
    Goods::Kind kind;
    const char* field;  // of an offer record
  };
  static constexpr std::array<Booster, 8> BOOSTERS = {{{Goods::designerBoost, "designerBoost"},
                                                       {Goods::colorBoost, "colorBoost"},
                                                       {Goods::painterBoost, "painterBoost"},
                                                       {Goods::icecreamBoost, "icecreamBoost"},
                                                       {Goods::popBomb, "pre_pop_bomb"},
                                                       {Goods::arrowBomb, "pre_arrow_bomb"},
                                                       {Goods::crossBomb, "pre_cross_bomb"},
                                                       {Goods::colorBomb, "pre_color_bomb"}}};

  const char* product;
  int diamondCount;
  std::array<int, BOOSTERS.size()> boosters{};
  int extra = 0;  // diamonds on top

  const char* picture = nullptr;  // a diamond pack's, in the back atlas
  bool popular = false;

  int discount = 0;                                     // per cent
  const char *title = nullptr, *description = nullptr;  // text keys

  int diamonds() const { return diamondCount + extra; }
  double price() const;  // only shown: nothing is ever charged

  static std::string withoutSale(std::string product);  // a deal may name its pack with "_sale" added
};

// The three kinds of pack. A look-up gives the variant of this account; none for an id of another kind.

struct DiamondItemData {
  static constexpr const char *PACK_1_DEF = "qz7_pack1", *PACK_2_DEF = "qz7_pack2", *PACK_3_DEF = "qz7_pack3";
  static constexpr const char *PACK_4_DEF = "qz7_pack4", *PACK_5_DEF = "qz7_pack5", *PACK_6_DEF = "qz7_pack6";
  static const GoodsPack* getObjectData(std::string_view product);
};

// Limited packs, sold in push sales.
struct PushSalesDiamondItemData {
  static constexpr const char* PUSH_SALES_PACK_1_DEF = "qz7_starter";
  static constexpr const char* PUSH_SALES_PACK_2_DEF = "qz7_awesome";
  static constexpr const char* PUSH_SALES_PACK_3_DEF = "qz7_ultimate";
  static const GoodsPack* getObjectData(std::string_view product);
};

// Item packs, each on offer until it is bought.
struct PacksConfig {
  static constexpr const char *SILVER_PACK_NAME = "qz7_silver_pack", *GOLD_PACK_NAME = "qz7_gold_pack";
  static constexpr int FROM_LEVEL = 20;
  static const GoodsPack* getPack(std::string_view product);
  static std::vector<const GoodsPack*> onOffer(bool atAnyLevel = false);  // silver before gold
};
