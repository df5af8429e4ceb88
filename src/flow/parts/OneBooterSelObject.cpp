/*
 * Assembles a booster slot from a button, a selection mark, the booster's picture and a stock
 * badge, and turns a tap into one of two events. The stock is read from Goods for each tap and
 * each badge update and is not kept here. The badge therefore shows a new stock only after
 * updateBoosterCount().
 */
#include "flow/parts/OneBooterSelObject.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "board/ObjectsCreator.h"
#include "flow/parts/StartBooster.h"
#include "flow/parts/StockBadge.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoDisplaysButton.h"

namespace {
// Design units.
constexpr double PICTURE_SIZE = 132, BADGE_OFFSET = 66;
}  // namespace

void OneBooterSelObject::build() {
  createContent();
  _btn = ButtonUtil::createDisplayTextButton(
      ImageUtil::createStaticMovie("PreLevelBtnBg", app()->menuAnimLib, std::nullopt, true), "", std::nullopt,
      bind(this, &OneBooterSelObject::onTouched));
  _selImage = ImageUtil::createStaticMovie("ActivBoombIcon", app()->animLib);
  _selImage->setVisible(false);
  const auto picture = ObjectsCreator::create(_currType);
  ImageUtil::scaleImage(*picture, PICTURE_SIZE);
  // Children are drawn in the order they are added, so the mark lies over the button but under the
  // picture.
  for (const auto& part : std::initializer_list<Ref<Node>>{_btn, _selImage, picture})
    content->addChild(part)->alignPivot();

  badge_ = make<StockBadge>();
  content->addChild(badge_)->setPosition(adaptSize(BADGE_OFFSET), adaptSize(BADGE_OFFSET));
  updateBoosterCount();
}

int OneBooterSelObject::boosterCount() const {
  const StartBooster* kind = StartBooster::of(_currType);
  // A tile type that is no start booster gives -1, which the badge and the tap treat like an empty
  // stock.
  return kind ? Goods::stockOf(kind->goods) : -1;
}

void OneBooterSelObject::setEnabled(bool enabled) { _btn->setIsEnabled(enabled); }

void OneBooterSelObject::updateBoosterCount() {
  if (boosterCount() > 0)
    badge_->showCount(boosterCount());
  else
    badge_->showPlus();
}

void OneBooterSelObject::onTouched() {
  if (CheaterDialog::refuses()) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  if (boosterCount() <= 0) {
    onNeedByBooster.dispatch(_currType);
    return;
  }
  // The state changes before the event goes out, so a listener that asks isSelected() gets the new
  // choice.
  _selected = !_selected;
  _selImage->setVisible(_selected);
  onSelectBooster.dispatch();
}
