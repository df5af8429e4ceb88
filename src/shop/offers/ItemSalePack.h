/*
 * Makes an untimed card from a pack of the tables, with one look for the gold product and the
 * other for any other.
 */
#pragma once
#include "shop/offers/SpecialOfferPackBase.h"

// The card of the silver or the gold pack.
class ItemSalePack : public SpecialOfferPackBase {
 public:
  explicit ItemSalePack(const GoodsPack& pack)
      : SpecialOfferPackBase(Offer::ofPack(pack),
                             pack.product == std::string_view(PacksConfig::GOLD_PACK_NAME) ? GOLD : SILVER) {}

 private:
  static constexpr Look GOLD{"pack_stat_back02", "name_pack2Mc", 0xFFFFFF},
      SILVER{"pack_stat_back03", "name_pack3Mc", 0};
};
