#pragma once
#include "shop/offers/SpecialOfferPackBase.h"

// The card of a deal: a diamond pack at a lower price, for a time.
class AwesomeDealPack : public SpecialOfferPackBase {
 public:
  explicit AwesomeDealPack(const SuperDealData& record)
      : SpecialOfferPackBase(Offer::ofDeal(record).withNote(), {"pack_stat_back05", "name_packMc"},
                             Offer::minutesLeft(record)) {}
};
