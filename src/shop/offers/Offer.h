#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/data/Value.h"
#include "shop/packs/GoodsPack.h"

// A timed offer as the remote configuration writes it: "product", "level", "timeremaining" (minutes); a
// deal's "text1", "oldprice" and "newprice"; a push sale's "discount", "diamondCount" and booster counts.
using SuperDealData = Value;

struct OnePackItem {
  Goods::Kind kind;
  int count;
  bool operator==(const OnePackItem&) const = default;
};

// What a card or the deal dialog shows. A record's own counts change only this: the grant goes by the tables.
struct Offer {
  static constexpr double DEFAULT_MINUTES = 5;  // of a record that does not say how long it runs

  static Offer ofPack(const GoodsPack& pack,
                      const SuperDealData& record = {});  // an item pack or a limited one
  static Offer ofPushSale(const SuperDealData& record);
  static Offer ofDeal(const SuperDealData& record);

  static std::string productOf(const SuperDealData& record);  // empty when it names none
  static double minutesLeft(const std::optional<SuperDealData>& record);
  static std::string priceText(double price);
  // That text about the ads, until the first purchase has removed them; empty afterwards. On a device
  // without ads, always the words that nothing is charged.
  static std::string note(const char* adsText);

  Offer withNote() const;  // as the last line of its description
  void take() const;       // logs the press, holds further offers off, and has the pack granted

  std::string product;
  const char* title;  // text key
  std::string description;
  int diamonds;
  std::vector<OnePackItem> items;
  std::string newPrice, oldPrice;
};
