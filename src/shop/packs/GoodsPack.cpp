/*
 * Holds the tables of what each product id grants and costs, and answers look-ups in them. Each
 * table row has a normal and a cheap variant, and `find` picks one by the account's `isCheapIAP`
 * flag. The three public look-ups differ only in the table they search, while `price` uses a
 * separate list shared by both variants. `onOffer` builds the list of item packs from the player's
 * progress and past purchases.
 */
#include "shop/packs/GoodsPack.h"

#include <algorithm>
#include <span>

#include "framework/Controller.h"

namespace {

using D = DiamondItemData;
constexpr const char* STARTER = PushSalesDiamondItemData::PUSH_SALES_PACK_1_DEF;
constexpr const char* AWESOME = PushSalesDiamondItemData::PUSH_SALES_PACK_2_DEF;
constexpr const char* ULTIMATE = PushSalesDiamondItemData::PUSH_SALES_PACK_3_DEF;
constexpr const char *SILVER = PacksConfig::SILVER_PACK_NAME, *GOLD = PacksConfig::GOLD_PACK_NAME;

// A pack in its two variants; the cheap one holds more for the same price.
struct Row {
  GoodsPack normal, cheap;
};

struct Contents {
  int diamonds;
  decltype(GoodsPack::boosters) boosters;
};

// The variants differ in the diamond count alone. Boosters stay at zero, and the title and
// discount keep their defaults.
constexpr Row diamondPack(const char* product, int normal, int cheap, const char* picture,
                          bool popular = false) {
  const auto pack = [&](int count) {
    return GoodsPack{.product = product, .diamondCount = count, .picture = picture, .popular = popular};
  };
  return {pack(normal), pack(cheap)};
}

// Here the variants differ in diamonds and boosters, while the discount and texts are shared. No
// picture is set, so it stays null.
constexpr Row mixedPack(const char* product, int discount, const char* title, const char* description,
                        Contents normal, Contents cheap) {
  const auto pack = [&](const Contents& contents) {
    return GoodsPack{.product = product,
                     .diamondCount = contents.diamonds,
                     .boosters = contents.boosters,
                     .discount = discount,
                     .title = title,
                     .description = description};
  };
  return {pack(normal), pack(cheap)};
}

// clang-format off
constexpr std::pair<const char*, double> PRICES[] = {
    {D::PACK_1_DEF, 1.99},  {D::PACK_2_DEF, 4.99},  {D::PACK_3_DEF, 9.99},
    {D::PACK_4_DEF, 19.99}, {D::PACK_5_DEF, 39.99}, {D::PACK_6_DEF, 74.99},
    {STARTER, 1.99},        {AWESOME, 2.99},        {ULTIMATE, 4.99},
    {SILVER, 3.99},         {GOLD, 14.99},
};

constexpr Row DIAMOND_PACKS[] = {
    diamondPack(D::PACK_1_DEF,   20,   27, "coinsIconS1"),
    diamondPack(D::PACK_2_DEF,   55,   70, "coinsIconS2"),
    diamondPack(D::PACK_3_DEF,  115,  150, "coinsIconS3"),
    diamondPack(D::PACK_4_DEF,  240,  310, "coinsIconS4", true),
    diamondPack(D::PACK_5_DEF,  500,  625, "coinsIconS5"),
    diamondPack(D::PACK_6_DEF, 1000, 1250, "coinsIconS6"),
};

// Diamonds, then designer, colour, painter, ice cream; pop, arrow, cross and colour bomb.
constexpr Row LIMITED_PACKS[] = {
    mixedPack(STARTER, 70, TextKeys::STARTER_PACK, TextKeys::STARTER_PACK_DESC,
              { 30, {2, 1, 0, 0,  3, 0, 3, 0}},
              { 40, {2, 2, 0, 0,  4, 0, 4, 0}}),
    mixedPack(AWESOME, 80, TextKeys::AWESOME_PACK, TextKeys::AWESOME_PACK_DESC,
              { 20, {0, 0, 3, 0,  3, 3, 3, 0}},
              { 27, {0, 0, 4, 0,  4, 4, 4, 0}}),
    mixedPack(ULTIMATE, 90, TextKeys::ULTIMATE_PACK, TextKeys::ULTIMATE_PACK_DESC,
              { 10, {0, 0, 0, 3,  4, 5, 0, 3}},
              { 20, {0, 0, 0, 4,  5, 5, 0, 4}}),
};

// Boosters follow the order of GoodsPack::BOOSTERS. The normal silver pack thus reads as 40
// diamonds, 1 designer, 2 painter, 3 pop and 3 arrow.
constexpr Row ITEM_PACKS[] = {
    mixedPack(SILVER, 60, TextKeys::SILVER_PACK, TextKeys::SILVER_PACK_DESC,
              { 40, {1, 0, 2, 0,  3, 3, 0, 0}},
              { 55, {2, 0, 2, 0,  4, 4, 0, 0}}),
    mixedPack(GOLD, 50, TextKeys::GOLD_PACK, TextKeys::GOLD_PACK_DESC,
              {150, {0, 4, 0, 3,  0, 0, 5, 4}},
              {200, {0, 5, 0, 4,  0, 0, 6, 6}}),
};
// clang-format on

const GoodsPack* find(std::span<const Row> table, std::string_view product) {
  // Both variants carry the same id, so testing the normal one is enough. The first diamond pack
  // gives 27 diamonds to a cheap account and 20 to others. The pointer leads into a static table
  // and may be kept, but it does not follow a later change of the flag.
  for (const Row& row : table)
    if (row.normal.product == product) return Controller::appData()->isCheapIAP ? &row.cheap : &row.normal;
  return nullptr;
}

}  // namespace

double GoodsPack::price() const {
  // Compares the text of the ids, not their addresses. A new pack needs an entry in PRICES too, or
  // showing its price throws.
  for (const auto& [id, price] : PRICES)
    if (std::string_view(id) == product) return price;
  throw Error("No price for '" + std::string(product) + "'");
}

std::string GoodsPack::withoutSale(std::string product) {
  constexpr std::string_view SALE = "_sale";
  // Cuts the first "_sale" only: "qz7_gold_pack_sale" becomes "qz7_gold_pack", and an id without
  // it comes back unchanged.
  if (const auto place = product.find(SALE); place != product.npos) product.erase(place, SALE.size());
  return product;
}

const GoodsPack* DiamondItemData::getObjectData(std::string_view product) {
  return find(DIAMOND_PACKS, product);
}

const GoodsPack* PushSalesDiamondItemData::getObjectData(std::string_view product) {
  return find(LIMITED_PACKS, product);
}

const GoodsPack* PacksConfig::getPack(std::string_view product) { return find(ITEM_PACKS, product); }

std::vector<const GoodsPack*> PacksConfig::onOffer(bool atAnyLevel) {
  const auto data = Controller::appData();
  std::vector<const GoodsPack*> packs;
  // With 19 levels done the list is empty, with 20 it can hold packs. atAnyLevel lifts this limit
  // only; packs already bought are still left out.
  if (!atAnyLevel && data->maxDoneLevel() < FROM_LEVEL) return packs;
  if (!data->boughtSilverPack) packs.push_back(getPack(SILVER));
  if (!data->boughtGoldenPack) packs.push_back(getPack(GOLD));
  return packs;
}
