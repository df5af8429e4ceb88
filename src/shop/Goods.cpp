/*
 * Maps item names to kinds and kinds to the player's stocks by way of KINDS, refreshes the level's
 * tools and logs rewards.
 */
#include "shop/Goods.h"

#include <algorithm>

#include "cloud/VornCloud.h"
#include "framework/Controller.h"
#include "hud/BottomPanel.h"
#include "hud/tools/BonusIcon.h"
#include "play/GameLocation.h"

Goods::Kind Goods::kindOf(std::string_view item) {
  // The index is the kind, so KINDS must keep the order of the enum: an item found at index 2 is
  // arrowBomb.
  const auto found = std::ranges::find(KINDS, item, &Info::item);
  return found == KINDS.end() ? diamonds : static_cast<Kind>(found - KINDS.begin());
}

// Not for diamonds: their stock pointer is null and must not be followed.
int& Goods::stockOf(Kind booster) { return *Controller::appData().*KINDS[booster].stock; }

void Goods::showStocks() {
  if (const auto level = Controller::loc(); level && level->bottomPanel)
    for (const auto& tool : level->bottomPanel->boosters()) tool->updateTextField();
}

void Goods::logReward(const char* product, int count, const char* type) {
  const auto data = Controller::appData();
  VornCloud::logFreeBooster(Value::object({{"levelNum", data->levelNum},
                                           {"product", product},
                                           {"count", count},
                                           {"maxDoneLevel", data->maxDoneLevel()},
                                           {"type", type}}));
}
