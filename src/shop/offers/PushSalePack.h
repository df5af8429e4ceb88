#pragma once
#include "shop/offers/SpecialOfferPackBase.h"

// The card of a push sale: a limited pack, for a time.
class PushSalePack : public SpecialOfferPackBase {
 public:
  explicit PushSalePack(const SuperDealData& record)
      : SpecialOfferPackBase(Offer::ofPushSale(record).withNote(), {"pack_stat_back01", "name_packMc"},
                             Offer::minutesLeft(record)) {}
};
