/*
 * Lays a tick image over a box button and keeps the ticked state in that image's visibility alone,
 * so isSelected() may be asked only after build() has made the image.
 */
#include "cloud/dialogs/CheckBox2.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"

namespace {
constexpr Point TICK{8, 0};  // design units
constexpr Colour TICK_COLOUR = 0x4CB82C;
}  // namespace

void CheckBox2::build() {
  createContent(nullptr, Point{adaptSize(position_.x), adaptSize(position_.y)});
  const auto box = ImageUtil::createOnePlayMovie("boxShowBtnMc", app()->menuAnimLib, std::nullopt, true);
  content->addChild(
      ButtonUtil::createDisplayObjectsButton(box, nullptr, std::nullopt, bind(this, &CheckBox2::onTouched)));
  tick_ =
      ImageUtil::createImage(app()->menuAtlas, ButtonUtil::ICON_TONE_OK, TICK, 1, 1, 0, false, TICK_COLOUR);
  // Starts unticked; onTouched() just flips what it finds.
  tick_->setVisible(false);
  content->addChild(tick_);
}
