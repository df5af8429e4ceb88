/*
 * Lays out a shop card from the data of one pack: a card-sized button at the back, then picture,
 * count, title, description and a buy button with the price. The pack is held by reference and has
 * to outlive the card.
 */
#include "flow/parts/BoosterItem.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "flow/parts/CoinsShopLiveObj.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "shop/Goods.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/faces/BuyButton.h"

namespace {

constexpr const char* CARDS[] = {"Shop_BtnBgM", "Shop_BtnBgY", "Shop_BtnBgB", "ShopBoosters_BtnBg"};
// Design units.
constexpr Point TITLE{430, 44}, PICTURE{430, 258}, COUNT{690, 270}, TEXT{430, 396}, BUY{120, 578};
constexpr int TEXT_WIDTH = 760, TEXT_BAND = 196;

}  // namespace

void BoosterItem::build() {
  createContent();
  const auto library = app()->menuAnimLib;
  // Pack ids run from 1 to 4 here, as they pick the card picture: id 1 takes the first, and an id
  // outside that range would read past the table.
  content->addChild(ButtonUtil::createDisplObjButton(
      ImageUtil::createStaticMovie(CARDS[pack_.id - 1], library, std::nullopt, true), "", std::nullopt,
      onBuy_));
  content->addChild(ImageUtil::createStaticMovie(pack_.images, library, PICTURE));
  content->addChild(TextUtil::createTxtCentred(COUNT, "+" + std::to_string(pack_.count),
                                               TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_108));
  content->addChild(TextUtil::createLabel(TITLE, Language::getText(Goods::KINDS[pack_.kind].name),
                                          TextUtil::TXT_70, TEXT_WIDTH, GamePlayConfig::TITLE_TEXT_COLOR));
  const auto text = TextUtil::createLabel(TEXT, Language::getText(pack_.descr), TextUtil::TXT_48, TEXT_WIDTH);
  TextUtil::centreInBand(*content->addChild(text), TEXT_BAND);

  // Calls the same handler as the card behind it, so both ways to buy end in one place.
  const auto buy = content->addChild(make<BuyButton>(pack_.price)->createButton(BUY, onBuy_));
  // The live object puts its movie on the main clock as soon as it is made, so the button moves
  // without a further call.
  liveDisplayObjects_.push_back(make<CoinsShopLiveObj>(buy, content));
}
