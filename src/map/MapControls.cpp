/*
 * Lays the fixed controls over the map and reacts to taps on them. build() creates the parts, and
 * updateButtonsYPos() then gives them their heights, so it must come last and run again when the
 * banner changes. The sync sign comes and goes on its own: it is there from the start, is taken
 * away when the awaited data is in, and can be put back later. Home and the promotion are handled
 * here, while a tap on settings is only passed on through settingsEvent.
 */
#include "map/MapControls.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Banner.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "framework/LiveContent.h"
#include "framework/sound/SoundManager.h"
#include "map/MainMenu.h"
#include "map/MapArt.h"
#include "map/StarsCountMenu.h"
#include "rules/player/AppData.h"
#include "services/KVMobileUtils.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"

namespace {
// Design units; heights above the lower edge, or above the banner.
constexpr int HOME_X = 32, SETTINGS_X = 216, BUTTONS_ABOVE = 172, SYNC_ABOVE = 148;
constexpr double BUTTON_SCALE = 0.76;
constexpr Point STARS{32, 40};
constexpr int PROMO_SIZE = 380, PROMO_RIGHT = 80, PROMO_ABOVE = 32;
}  // namespace

void MapControls::build() {
  createContent(layer_);
  // Added before the buttons, so this first sign lies beneath them.
  createCloudElements();
  homebutton_ = createButton(ButtonUtil::ICON_TONE_HOME, HOME_X, bind(this, &MapControls::onHome));
  settingsButton_ =
      createButton(ButtonUtil::ICON_TONE_OPTIONS, SETTINGS_X, bind(this, &MapControls::onSettings));
  starsCountShower_ = make<StarsCountMenu>();
  createMeshCont(starsCountShower_->content, content, Point{adaptSize(STARS.x), adaptSize(STARS.y)});
  // The promotion needs a store to lead to, and createCrossPromoImage() may still add nothing.
  if (KVMobileUtils::hasStore()) createCrossPromoImage();
  updateButtonsYPos();
}

Ref<TouchButton> MapControls::createButton(const char* icon, int x, Callback onTap) {
  const auto button =
      ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_BLUE, icon, std::nullopt, std::move(onTap));
  // Only scale and x are set here; the height depends on the banner and is left to
  // updateButtonsYPos().
  button->setScale(BUTTON_SCALE);
  button->setX(adaptSize(x));
  content->addChild(button);
  return button;
}

void MapControls::createCloudElements() {
  // An earlier sign is removed first, so a call while one is showing does not leave two.
  removeMapSync();
  mapSyncEvent_ = ImageUtil::createLoopPlayMovie("loadUserIcon", MapArt::of(0).library);
  mapSyncEvent_->setPosition(Main::stageWidth / 2,
                             Main::stageHeight - adaptSize(SYNC_ABOVE) - bannerHeight());
  content->addChild(mapSyncEvent_);
  clock_->add(mapSyncEvent_);
}

// May be called with no sign: createCloudElements() does so during build(), when the pointer is
// still null.
void MapControls::removeMapSync() { freeMovieOC(std::exchange(mapSyncEvent_, nullptr)); }

void MapControls::updateStars() { starsCountShower_->updateCurrencyText(StarsCountMenu::total()); }

void MapControls::createCrossPromoImage() {
  const auto texture = KVMobileUtils::getPromoImage();
  if (!texture) return;
  const auto image = ImageUtil::createSpecImage(texture);
  ImageUtil::scaleImage(*image, PROMO_SIZE);
  const auto button =
      ButtonUtil::createButton("blackBack", "", std::nullopt, bind(this, &MapControls::onPromo));
  // The button is invisible and lies over the picture at the same size: it takes the taps, the
  // picture is what is seen. The sizes are read after scaling, so the two match.
  button->setAlpha(0);
  button->setWidth(image->width());
  button->setHeight(image->height());
  promo_ = make<Container>();
  // With both pivots aligned, picture and button share the container's origin, which is why the
  // positions below allow for half the width and half the height.
  for (const Ref<Node>& part : {Ref<Node>(image), Ref<Node>(button)}) promo_->addChild(part)->alignPivot();
  promo_->setX(Main::stageWidth - image->width() / 2 - adaptSize(PROMO_RIGHT));
  // Kept for updateButtonsYPos(), which needs it whenever the banner changes.
  promoHeight_ = image->height();
  content->addChild(promo_);
  liveDisplayObjects_.push_back(make<LiveContent>(image));
}

void MapControls::updateButtonsYPos() {
  // If adaptSize() left numbers unchanged, a stage 2048 high with a banner of 100 would put bottom
  // at 1948, the buttons at 1948 - 172 = 1776 and a picture 380 high at 1948 - 190 - 32 = 1726.
  const double bottom = Main::stageHeight - bannerHeight();
  // The sign and the promotion may be absent; the two buttons are used unchecked and must exist.
  if (mapSyncEvent_) mapSyncEvent_->setY(bottom - adaptSize(SYNC_ABOVE));
  homebutton_->setY(bottom - adaptSize(BUTTONS_ABOVE));
  settingsButton_->setY(homebutton_->y());
  if (promo_) promo_->setY(bottom - promoHeight_ / 2 - adaptSize(PROMO_ABOVE));
}

void MapControls::onHome() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  app()->changeScreen(make<MainMenu>());
}

void MapControls::onSettings() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  settingsEvent.dispatch();
}

void MapControls::onPromo() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  KVMobileUtils::showPromoGame();
  KVMobileUtils::logEvent("newCrossPromoClicked",
                          Value::object({{"maxDonelevel", appData()->maxDoneLevel()}}));
}

void MapControls::destroy() {
  // Listeners go first, so none of them hears from controls that are being taken apart.
  settingsEvent.destroy();
  starsCountShower_->destroy();
  removeMapSync();
  View::destroy();
}
