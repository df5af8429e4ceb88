/*
 * Builds the card of one offer from its Offer and Look, and sells it on a press. A timed card also
 * gets a red band with a SuperTimer, whose end covers the card and blocks the button. Two flags
 * guard the sale: isExpired_ is final, while isPressed_ can be released through setIsPressed().
 * The purchase itself runs through Offer::take().
 */
#include "shop/offers/SpecialOfferPackBase.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "rules/player/Language.h"
#include "shop/ArtButton.h"
#include "shop/DialogCounter.h"
#include "shop/offers/OfferArt.h"
#include "shop/offers/SuperTimer.h"
#include "shop/packs/CheaterDialog.h"
#include "ui/buttons/TouchButton.h"

namespace {

// Design units.
constexpr double MIDDLE = SpecialOfferPackBase::WIDTH / 2;
constexpr Point RIBBON{58, -18}, TITLE{MIDDLE, 48};
constexpr int TITLE_SIZE = 72, TITLE_WIDTH = 508;
// Each slot gives the icon's place and then the count's, which is above it and to the left. The
// slots are about 150 units apart.
constexpr std::array<OfferArt::Slot, 4> SLOTS = {
    {{{110, 298}, {58, 189}}, {{260, 298}, {208, 189}}, {{410, 298}, {360, 189}}, {{560, 298}, {506, 189}}}};
constexpr Point DIAMONDS{328, 507};
constexpr Point DESCRIPTION{MIDDLE, 668};
constexpr int DESCRIPTION_HEIGHT = 177, DESCRIPTION_SIZE = 44, DESCRIPTION_WIDTH = 500;
constexpr Point PRICE_WORDS{166, 880}, OLD_PRICE{166, 975}, BUY{302, 877};
constexpr double BUY_SCALE = 0.814;
// Left, top, width and height. The band is centred on the card: 66 + 532 / 2 = 332, which is
// MIDDLE.
constexpr Rect TIME_BAND{66, 1048, 532, 119};
constexpr Point TIME{MIDDLE, 1060}, EXPIRED{MIDDLE, 363}, EXPIRED_TIME{MIDDLE, 421};
constexpr int EXPIRED_SIZE = 72, EXPIRED_TIME_SIZE = 50;
constexpr Colour TIME_BAND_COLOUR = 0xFF002B, EXPIRED_COLOUR = 0xFF3300;

}  // namespace

void SpecialOfferPackBase::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie(look_.back, app()->menuAnimLib));
  content->addChild(ImageUtil::createStaticMovie(look_.ribbon, app()->menuAnimLib, RIBBON));
  content->addChild(
      TextUtil::createLabel(TITLE, Language::getText(offer.title), TITLE_SIZE, TITLE_WIDTH, look_.title));
  OfferArt::addItems(*content, offer, SLOTS);
  OfferArt::addDiamonds(*content, DIAMONDS, offer.diamonds);
  OfferArt::addOldPrice(*content, PRICE_WORDS, OLD_PRICE, offer.oldPrice);

  const auto description =
      TextUtil::createLabel(DESCRIPTION, offer.description, DESCRIPTION_SIZE, DESCRIPTION_WIDTH);
  // Texts differ in length, so the finished label is centred in the band of 177 units that begins
  // at DESCRIPTION.
  TextUtil::centreInBand(*description, DESCRIPTION_HEIGHT);
  content->addChild(description);
  content->addChild(
      BUY_BUTTON.create(offer.newPrice, BUY, BUY_SCALE, bind(this, &SpecialOfferPackBase::onYes)));
  // Asks whether a time was given, not whether it is above zero; item packs give none.
  if (minutes_) createTimeText();
}

void SpecialOfferPackBase::createTimeText() {
  const auto band =
      ImageUtil::createSquare("boxBg_e2", TIME_BAND.left, TIME_BAND.top, TIME_BAND.width, TIME_BAND.height);
  band->setColour(TIME_BAND_COLOUR);
  // Goes in before the timer is started, so that the texts, which share this container, are not
  // hidden by the band.
  content->addChild(band);
  timer_ = make<SuperTimer>(content, TIME, *minutes_);
  // Connected before start(), whose first tick can already report the end.
  timer_->Event_Timer_EXPIRED.addListener(bind(this, &SpecialOfferPackBase::onExpired));
  timer_->start();
}

void SpecialOfferPackBase::onExpired() {
  isExpired_ = true;
  // Added last and thus above everything built so far, including the button and the running time.
  // The two texts follow so that they stay readable on it.
  content->addChild(ImageUtil::createStaticMovie("greyPanel", app()->animLib));
  content->addChild(TextUtil::createLabel(EXPIRED, Language::getText(Language::TIME_EXPIRED), EXPIRED_SIZE,
                                          DESCRIPTION_WIDTH, EXPIRED_COLOUR));
  content->addChild(TextUtil::createLabel(EXPIRED_TIME, "00:00:00", EXPIRED_TIME_SIZE, -1, EXPIRED_COLOUR));
}

void SpecialOfferPackBase::onYes() {
  if (CheaterDialog::refuses() || isExpired_ || isPressed_) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  // The counter has to know where the diamonds are before take(), since the grant it asks for
  // calls DialogCounter::countUp().
  DialogCounter::prepareFlight(*content, DIAMONDS);
  offer.take();
  isPressed_ = true;
}

void SpecialOfferPackBase::destroy() {
  if (timer_) std::exchange(timer_, nullptr)->destroy();
  View::destroy();
}
