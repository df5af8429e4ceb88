/*
 * Stacks the pictures, the frame, the badge and the number in one container, in that order, so
 * that each covers what was added before it.
 */
#include "cloud/dialogs/Portrait.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/Controller.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

namespace {
// Design units.
constexpr int FRAME = 132, BADGE = 60;
constexpr Point BADGE_MIDDLE{-6, 22};
}  // namespace

Ref<Container> Portrait::create(std::initializer_list<Ref<Texture>> pictures, int number, const Look& look) {
  const auto portrait = make<Container>();
  for (const auto& texture : pictures) {
    if (!texture) continue;
    const auto picture = ImageUtil::createSpecImage(texture);
    picture->setWidth(DeviceAdapt::adaptSize(look.size));
    picture->setHeight(DeviceAdapt::adaptSize(look.size));
    portrait->addChild(picture);
  }
  // Takes the middle of the art and works out its top left from the scaled size. With a picture of
  // 101 and a frame scale of 0.8, the frame starts at 50.5 - 132 * 0.8 / 2 = -2.3, so it juts out
  // evenly on all sides.
  const auto addArt = [&](const char* name, Point middle, int size, double scale) {
    const auto art =
        ImageUtil::createStaticMovie(name, Controller::app()->menuAnimLib,
                                     Point{middle.x - size * scale / 2, middle.y - size * scale / 2});
    art->setScale(scale);
    portrait->addChild(art);
  };
  addArt(look.isOwn ? "iconUserG" : "iconUserY", {look.size / 2.0, look.size / 2.0}, FRAME, look.frameScale);
  addArt("CounterUser_resMc", BADGE_MIDDLE, BADGE, look.badgeScale);
  const auto digits = TextUtil::createTxtCentred(BADGE_MIDDLE, std::to_string(number),
                                                 TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_40);
  digits->setY(digits->y() - digits->height() / 2);
  portrait->addChild(digits);
  return portrait;
}
