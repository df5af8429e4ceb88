/*
 * Puts the sale button on the level map and, while a timed offer runs, a clock under its caption.
 * The minutes are taken from the records once, at construction, and build() goes by them when it
 * places the caption and decides whether a clock is needed. Countdown then feeds TimerContainer,
 * and its end leaves through saleHasExpired. A press opens the special offers, and their closing
 * has the map check whether the icon should stay.
 */
#include "shop/offers/AwesomeIcon.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "map/LevelPackCloud.h"
#include "rules/player/Language.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOffersDialog.h"
#include "shop/offers/TimerContainer.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"

namespace {

// Design units.
constexpr Point BUTTON{-298, 40}, SIGN{50, -109};  // the sign is a part of the button
constexpr Point TEXT_ALONE{-133, 131}, TEXT_OVER_TIME{-133, 108}, TIME{-141, 156};
constexpr int TEXT_SIZE = 40, TEXT_WIDTH = 170;

}  // namespace

bool AwesomeIcon::isAvailable() {
  return AwesomeDealDialog::currentDeal() || AwesomeDealDialog::currentPushSale() ||
         !PacksConfig::onOffer().empty();
}

Ref<AwesomeIcon> AwesomeIcon::forCurrentOffers() {
  if (!isAvailable()) return nullptr;
  return make<AwesomeIcon>(AwesomeDealDialog::currentDeal(), AwesomeDealDialog::currentPushSale());
}

// The shorter time wins: 90 and 30 minutes give 30. With only item packs on offer both records are
// empty, and minutes_ stays 0.
AwesomeIcon::AwesomeIcon(const std::optional<Value>& deal, const std::optional<Value>& pushSale) {
  const auto minutes = [](const Value& record) { return record["timeremaining"].toInt(); };
  if (deal && pushSale)
    minutes_ = std::min(minutes(*deal), minutes(*pushSale));
  else if (deal || pushSale)
    minutes_ = minutes(deal ? *deal : *pushSale);
}

void AwesomeIcon::build() {
  createContent();
  const auto box = ImageUtil::createStaticMovie("sale_iconBg", app()->menuAnimLib, std::nullopt, true);
  const auto button = ButtonUtil::createDisplObjButton(box, "", BUTTON, bind(this, &AwesomeIcon::onPressed));
  button->addChild(ImageUtil::createStaticMovie("L_OIcon", app()->menuAnimLib, SIGN, true));
  content->addChild(button);
  updateTexts();
  if (minutes_ == 0) return;

  time_ = make<TimerContainer>();
  time_->content->setPosition(adaptSize(TIME.x), adaptSize(TIME.y));
  content->addChild(time_->content);
  // The ticks go straight to the container in time_, which is why destroy() ends the countdown
  // before it destroys that container.
  countdown_ = make<Countdown>(minutes_, bind(time_.get(), &TimerContainer::updateTimer),
                               bind(this, &AwesomeIcon::onExpired));
  countdown_->start();
}

void AwesomeIcon::updateTexts() {
  if (isDisposed()) return;
  // On the call from build() there is no earlier label to free; on later calls the old one must
  // go, or two captions would overlap.
  freeImgOC(saleText_);
  saleText_ = TextUtil::createLabel(minutes_ != 0 ? TEXT_OVER_TIME : TEXT_ALONE,
                                    Language::getText(Language::TXT_SALE), TEXT_SIZE, TEXT_WIDTH, 0xFFFFFF);
  content->addChild(saleText_);
}

void AwesomeIcon::onPressed() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  const auto offers = make<SpecialOffersDialog>();
  offers->removeEvent.addListener(bind(this, &AwesomeIcon::onOffersClosed));
  currentScreen()->addDialog(offers);
}

void AwesomeIcon::onOffersClosed() {
  // The dialog can close after the icon has been disposed of, and on a screen that is not the map;
  // the cast below then gives null.
  if (isDisposed()) return;
  if (const auto map = std::dynamic_pointer_cast<LevelPackCloud>(currentScreen()))
    map->checkToHideAwesomeIcon();
}

void AwesomeIcon::destroy() {
  if (countdown_) std::exchange(countdown_, nullptr)->dispose();
  if (time_) std::exchange(time_, nullptr)->destroy();
  View::destroy();
}
