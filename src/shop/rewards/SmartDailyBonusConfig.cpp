/*
 * Draws the prize of a day by listing its nonzero counts and picking one of them at random.
 */
#include "shop/rewards/SmartDailyBonusConfig.h"

#include "basics/MMath.h"

PrizeObject SmartDailyBonusConfig::draw(int day) {
  // at() throws for a day outside 1 to 7.
  const auto& counts = CONFIG.at(day - 1);
  std::vector<PrizeObject> prizes;
  for (std::size_t kind = 0; kind < counts.size(); ++kind)
    if (counts[kind] > 0) prizes.push_back({static_cast<Goods::Kind>(kind), counts[kind]});
  return prizes[prizes.size() == 1 ? 0 : MMath::randomInt(0, prizes.size() - 1)];
}
