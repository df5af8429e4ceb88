/*
 * Turns table packs and remote records into the texts and counts that a card shows, and starts the
 * purchase. Push sales and deals find their pack by the product name without its sale part. A deal
 * brings its prices as text, while for the other packs the old price is worked out from the
 * discount.
 */
#include "shop/offers/Offer.h"

#include <cmath>

#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "platform/data/Calendar.h"
#include "platform/data/Numbers.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"

namespace {

constexpr const char* CURRENCY = "$";
constexpr double REST_AFTER_PURCHASE = KVMobileUtils::DAY;

// Zero in the record means that it says nothing, so an empty record shows the table's counts.
int countOr(const Value& own, int fromTable) { return own.toInt() != 0 ? own.toInt() : fromTable; }

const GoodsPack& required(const GoodsPack* pack, const SuperDealData& record) {
  if (!pack) throw Error("No such offer '" + Offer::productOf(record) + "'");
  return *pack;
}

}  // namespace

Offer Offer::ofPack(const GoodsPack& pack, const SuperDealData& record) {
  std::vector<OnePackItem> items;
  for (std::size_t i = 0; i < pack.boosters.size(); ++i)
    if (const int count = countOr(record[GoodsPack::BOOSTERS[i].field], pack.boosters[i]); count > 0)
      items.push_back({GoodsPack::BOOSTERS[i].kind, count});

  // A record's discount counts only strictly between 0 and 100, so it can't make the divisor below
  // zero or negative.
  const double own = record["discount"].toNumber();
  const double discount = own > 0 && own < 100 ? own : pack.discount;
  // Cents divided by the percentage still paid give the old price in whole currency: 499 cents at
  // 50 percent off are 499 / 50 = 9.98 before rounding.
  const double cents = std::round(pack.price() * 100);
  return {.product = pack.product,
          .title = pack.title,
          .description = Language::getText(pack.description),
          .diamonds = countOr(record["diamondCount"], pack.diamonds()),
          .items = items,
          .newPrice = priceText(pack.price()),
          .oldPrice = priceText(roundHalfUp(cents / (100 - discount)))};
}

Offer Offer::ofPushSale(const SuperDealData& record) {
  const auto* pack = PushSalesDiamondItemData::getObjectData(GoodsPack::withoutSale(productOf(record)));
  return ofPack(required(pack, record), record);
}

Offer Offer::ofDeal(const SuperDealData& record) {
  const auto* pack = DiamondItemData::getObjectData(GoodsPack::withoutSale(productOf(record)));
  // The name keeps its sale part here; Application::itemPurchased() takes it off before the grant.
  return {.product = productOf(record),
          .title = Language::TITLE_AwesomeDeal,
          .description = record["text1"].toText().value_or(""),
          .diamonds = required(pack, record).diamonds(),
          .items = {},
          .newPrice = CURRENCY + record["newprice"].toText().value_or(""),
          .oldPrice = CURRENCY + record["oldprice"].toText().value_or("")};
}

std::string Offer::productOf(const SuperDealData& record) { return record.text("product").value_or(""); }

double Offer::minutesLeft(const std::optional<SuperDealData>& record) {
  const double minutes = record ? record->number("timeremaining").value_or(0) : 0;
  return minutes != 0 ? minutes : DEFAULT_MINUTES;
}

std::string Offer::priceText(double price) { return CURRENCY + shortest(price); }

std::string Offer::note(const char* adsText) {
  if (!KVMobileUtils::hasAds()) return Language::getText(Language::TXT_NothingCharged);
  return VornCloud::instance()->wasAnyPurchase() ? "" : Language::getText(adsText);
}

Offer Offer::withNote() const {
  Offer noted = *this;
  const std::string line = note(Language::EXTRA_AWESOME_DEAL_TXT);
  // An empty note must not leave a blank last line, which would shift the centred description.
  if (!line.empty()) noted.description += "\n" + line;
  return noted;
}

void Offer::take() const {
  const auto app = Application::instance();
  KVMobileUtils::logEvent("buySaleClicked", Value::object({{"product", product}}));
  // Stores a moment ahead of the present, so the wait for the next offer is counted from there.
  app->data->setLastSaleShown(now() + REST_AFTER_PURCHASE);
  app->itemPurchased(product);
}
