// What every buy button ends in: the pack is granted at once. Nothing is charged.
#include "app/Application.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "framework/sound/SoundManager.h"
#include "platform/device/Program.h"
#include "play/GameLocation.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/DialogCounter.h"
#include "shop/packs/GoodsPack.h"
#include "ui/dialogs/OkInformationDialog.h"

namespace {

// The pack is marked as bought in the same write that stores its boosters.
void addBoosters(const GoodsPack& pack, AppData& data) {
  const std::string_view product = pack.product;
  // Or-assignment keeps a flag that is already set: buying the gold pack later doesn't clear
  // boughtSilverPack.
  data.boughtSilverPack |= product == PacksConfig::SILVER_PACK_NAME;
  data.boughtGoldenPack |= product == PacksConfig::GOLD_PACK_NAME;
  // Counts and kinds are paired by index, so a pack's boosters must follow the order of
  // GoodsPack::BOOSTERS.
  for (std::size_t i = 0; i < pack.boosters.size(); ++i)
    Goods::stockOf(GoodsPack::BOOSTERS[i].kind) += pack.boosters[i];
  data.write();

  // Sent after the write, so listeners find the flags and the stocks already up to date.
  data.specialPackBoughtEvent.dispatch();
  Goods::showStocks();
}

// Runs for a player without an earlier purchase. The ads are turned off and stored in any case;
// the message about it needs a current screen and a device that has ads.
void welcomePayingPlayer(Application& app) {
  app.disableAds();
  app.data->write();
  VornCloud::instance()->updatePlayer(Value::object({{"isPaid", true}}));
  KVMobileUtils::logEvent("payingUser");
  if (const auto screen = Controller::currentScreen(); screen && KVMobileUtils::hasAds())
    screen->addDialog(make<OkInformationDialog>(Language::getText(Language::TITLE_CONGRATS),
                                                Language::getText(Language::TXT_ADS_REMOVED)));
}

}  // namespace

void Application::itemPurchased(const std::string& product) {
  // The grant may have to wait until the program is active, by which time the card that asked for
  // it can be gone. The callback therefore holds the application and its own copy of the name,
  // without the sale part.
  program().whenActive(
      [self = shared(this), id = GoodsPack::withoutSale(product)] { self->itemPurchasedMethod(id); });
}

void Application::itemPurchasedMethod(const std::string& product) {
  snd->playSound(SoundManager::SND_BuyS);
  // Comes before the lookup, so the block is lifted even when the product turns out to be unknown.
  gameBlocker->destroyBlock();

  // Item packs are tried first, then limited packs, then plain diamond packs. mixed stays null for
  // the last kind, which is how the code below knows that there are no boosters to add.
  const GoodsPack* mixed = PacksConfig::getPack(product);
  if (!mixed) mixed = PushSalesDiamondItemData::getObjectData(product);
  const GoodsPack* pack = mixed ? mixed : DiamondItemData::getObjectData(product);
  // An unknown product ends here, before anything is granted or logged.
  if (!pack) return;

  const auto cloud = VornCloud::instance();
  DialogCounter::countUp(pack->diamonds());
  cloud->addRealDiamondsToUser(pack->diamonds());
  if (mixed) addBoosters(*mixed, *data);
  // An open SpecialOffersDialog listens to this and closes.
  data->AnySpecialOfferBoughtEvent.dispatch();
  data->write();
  if (!cloud->wasAnyPurchase()) welcomePayingPlayer(*this);

  KVMobileUtils::logEvent("itemPurchased", Value::object({{"product", product}, {"level", data->levelNum}}));
  if (const auto screen = Controller::currentScreen()) screen->onAnyBuyHandler();
  // Outside a level levelNum is logged as null, whereas the event above carries the stored number
  // in either case.
  VornCloud::logIAP(Value::object({{"levelNum", Controller::loc() ? Value(data->levelNum) : Value(nullptr)},
                                   {"product", product},
                                   {"location", defineIAPLocation()},
                                   {"isCheap", data->isCheapIAP},
                                   {"maxDoneLevel", data->maxDoneLevel()}}));
}

std::string Application::defineIAPLocation() const {
  // The first match wins: a purchase during the promo is logged as IAPPromo even inside a level. A
  // place that fits none of the cases gives an empty text.
  if (isIAPPromoActive) return "IAPPromo";
  if (const auto level = Controller::loc()) return level->isPreDefeated ? "preDefeat" : "inLevel";
  return DialogCounter::isOnMap() ? "levelMap" : "";
}
