/*
 * Builds one shop cell from a diamond pack: the plate, the picture, the number of diamonds and a
 * buy button with the price. The plate and the buy button share the handler `press`, which passes
 * the cell itself to the owner's callback, so the owner can read the pack from it.
 */
#include "shop/packs/DiamondItem.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "shop/ArtButton.h"
#include "shop/offers/Offer.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"

namespace {

// Design units.
constexpr Point PLATE{233, -205}, COUNT{233, -235}, BUY{80, 72};
constexpr int COUNT_SIZE = 55;
constexpr double BUY_SCALE = 0.85;

}  // namespace

void DiamondItem::build() {
  const auto app = Application::instance();
  const auto back = ImageUtil::createStaticMovie(pack.popular ? "Shop_SaleBtnBg" : "Shop_BtnBg",
                                                 app->menuAnimLib, std::nullopt, true);
  addChild(ButtonUtil::createDisplObjButton(back, "", std::nullopt, bind(this, &DiamondItem::press)));

  // The pivot goes to the middle so that PICTURE means the centre, the same point DiamondsDialog
  // gives to the flight of diamonds.
  const auto picture = ImageUtil::createImage(app->backAtlas, pack.picture, PICTURE);
  picture->alignPivot();
  addChild(picture);
  addChild(ImageUtil::createStaticMovie("ShopPriceCountBg2Mc", app->menuAnimLib, PLATE));
  addChild(TextUtil::createLabel(COUNT, std::to_string(pack.diamonds()), COUNT_SIZE, -1, 0xFFFFFF));
  addChild(
      BUY_BUTTON.create(Offer::priceText(pack.price()), BUY, BUY_SCALE, bind(this, &DiamondItem::press)));
}
